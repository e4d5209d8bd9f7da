#include "ui/iCommand.h"

void iCommand::create(const std::string& caption, const Ref<IAction>& action) { PENDING("iCommand.create"); }

void iCommand::create(const std::string& caption, int type) { PENDING("iCommand.create"); }

void iCommand::create(const std::string& caption, int type, const Ref<AvMain>& pointer) { PENDING("iCommand.create"); }

void iCommand::create(const std::string& caption, int type, int subIndex) { PENDING("iCommand.create"); }

void iCommand::create(const std::string& caption, int type, int subType, const Ref<AvMain>& pointer) {
    PENDING("iCommand.create");
}

void iCommand::setTypeSpec() { PENDING("iCommand.setTypeSpec"); }

void iCommand::setTypeNone(int x, int y, int w, int h) { PENDING("iCommand.setTypeNone"); }

void iCommand::setTime(int time) { PENDING("iCommand.setTime"); }

void iCommand::setIdIconClan(int16_t IdIconClan) { PENDING("iCommand.setIdIconClan"); }

void iCommand::setItem(const Ref<MainItem>& item) { PENDING("iCommand.setItem"); }

void iCommand::setFraCaption(const Ref<FrameImage>& fra) { PENDING("iCommand.setFraCaption"); }

void iCommand::setFraCaption(const Ref<FrameImage>& fra, int nframe, int beginframe, int lech) {
    PENDING("iCommand.setFraCaption");
}

void iCommand::setFraCaption(const Ref<mImage>& img) { PENDING("iCommand.setFraCaption"); }

void iCommand::setPos(int x, int y, const Ref<FrameImage>& fra, const std::string& caption) {
    PENDING("iCommand.setPos");
}

void iCommand::setPos(int x, int y, const Ref<mImage>& img, const std::string& caption, int nframe) {
    PENDING("iCommand.setPos");
}

void iCommand::setPos_ShowName(int x, int y, const Ref<FrameImage>& fra, const std::string& clickcaption, int xdich,
                               int ydich) {
    PENDING("iCommand.setPos_ShowName");
}

void iCommand::setPosXY(int x, int y) { PENDING("iCommand.setPosXY"); }

void iCommand::perform() { PENDING("iCommand.perform"); }

void iCommand::paint(mGraphics& g, int x, int y) { PENDING("iCommand.paint"); }

void iCommand::paintXY(mGraphics& g, int x, int y) { PENDING("iCommand.paintXY"); }

void iCommand::paintCmd1Frame(mGraphics& g, int x, int y) { PENDING("iCommand.paintCmd1Frame"); }

void iCommand::paintbuttonCmd1Frame(mGraphics& g, int x, int y) { PENDING("iCommand.paintbuttonCmd1Frame"); }

void iCommand::paintbutton(mGraphics& g, int x, int y) { PENDING("iCommand.paintbutton"); }

void iCommand::paintCaptionImage(mGraphics& g, int x, int y, int pos) { PENDING("iCommand.paintCaptionImage"); }

void iCommand::paintOnlyCaption(mGraphics& g, int x, int y) { PENDING("iCommand.paintOnlyCaption"); }

void iCommand::paintCaptionImageMenu(mGraphics& g, int x, int y, int pos, bool is3D) {
    PENDING("iCommand.paintCaptionImageMenu");
}

void iCommand::paintOnlyImage(mGraphics& g, int x, int y, int8_t focus) { PENDING("iCommand.paintOnlyImage"); }

void iCommand::updatePointer() { PENDING("iCommand.updatePointer"); }

void iCommand::updatePointerInList(int yList) { PENDING("iCommand.updatePointerInList"); }

void iCommand::updatePointerNapThe(int xBtn, int yBtn) { PENDING("iCommand.updatePointerNapThe"); }

void iCommand::updatePointerCameraScreen(const Ref<Camera>& cam) { PENDING("iCommand.updatePointerCameraScreen"); }

void iCommand::updatePointerShow(int cmx, int cmy) { PENDING("iCommand.updatePointerShow"); }

void iCommand::begin(const std::string& caption) { PENDING("iCommand.begin"); }

void iCommand::measureCaption() { PENDING("iCommand.measureCaption"); }

int iCommand::colorSet() const {
    PENDING("iCommand.colorSet");
    return {};
}

int iCommand::frameNow() const {
    PENDING("iCommand.frameNow");
    return {};
}

void iCommand::performOnTap(int x, int y, int w, int h) { PENDING("iCommand.performOnTap"); }
