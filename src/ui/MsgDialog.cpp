#include "ui/MsgDialog.h"

void MsgDialog::create() { PENDING("MsgDialog.create"); }

void MsgDialog::setinfo(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose, int8_t type) {
    PENDING("MsgDialog.setinfo");
}

void MsgDialog::setinfoDownload(const std::string& info, const std::string& link) {
    PENDING("MsgDialog.setinfoDownload");
}

void MsgDialog::setinfoNew(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose,
                           const std::string& nameDia) {
    PENDING("MsgDialog.setinfoNew");
}

void MsgDialog::setinfoItem(const std::string& info, const Ref<mVector<MainItem>>& vecitem,
                            const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose) {
    PENDING("MsgDialog.setinfoItem");
}

void MsgDialog::setWaitinginfo(const std::string& info, const Ref<mVector<iCommand>>& vecCmd, bool isCmdClose,
                               int8_t type, int time) {
    PENDING("MsgDialog.setWaitinginfo");
}

void MsgDialog::setinfoQuest(const Ref<MainQuest>& quest, bool isNew) { PENDING("MsgDialog.setinfoQuest"); }

void MsgDialog::setNhanTraQuest(const Ref<MainQuest>& quest, const Ref<iCommand>& cmd) {
    PENDING("MsgDialog.setNhanTraQuest");
}

void MsgDialog::setinfoSkillInfo(const Ref<Skill_Info>& skill) { PENDING("MsgDialog.setinfoSkillInfo"); }

void MsgDialog::setinfoParty(const Ref<mVector<MainItem>>& att) { PENDING("MsgDialog.setinfoParty"); }

void MsgDialog::setinfoClan(const Ref<MainClan>& clan) { PENDING("MsgDialog.setinfoClan"); }

void MsgDialog::paint(mGraphics& g) { PENDING("MsgDialog.paint"); }

void MsgDialog::update() { PENDING("MsgDialog.update"); }

void MsgDialog::commandPointer(int index, int subIndex) { PENDING("MsgDialog.commandPointer"); }

void MsgDialog::updatekey() { PENDING("MsgDialog.updatekey"); }

void MsgDialog::updatePointer() { PENDING("MsgDialog.updatePointer"); }

void MsgDialog::updatekeyCMD() { PENDING("MsgDialog.updatekeyCMD"); }

void MsgDialog::beginDia() { PENDING("MsgDialog.beginDia"); }

void MsgDialog::setPosCmdNew(int yplus, bool isLast) { PENDING("MsgDialog.setPosCmdNew"); }

void MsgDialog::updateOpen() { PENDING("MsgDialog.updateOpen"); }

void MsgDialog::updateClose() { PENDING("MsgDialog.updateClose"); }

void MsgDialog::closeDialog() { PENDING("MsgDialog.closeDialog"); }

void MsgDialog::setInfoHelp(const std::string& str) { PENDING("MsgDialog.setInfoHelp"); }

void MsgDialog::updateInfoHelp() { PENDING("MsgDialog.updateInfoHelp"); }

void MsgDialog::paintInfoHelp(mGraphics& g) { PENDING("MsgDialog.paintInfoHelp"); }

void MsgDialog::addEff(const Ref<MainEffect>& eff) { PENDING("MsgDialog.addEff"); }
