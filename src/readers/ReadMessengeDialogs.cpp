#include "readers/ReadMessenge.h"

void ReadMessenge::CMD_test(const Ref<Message>& msg) { PENDING("raw bytes of a test"); }

void ReadMessenge::GiaoTiep_FormServer(const Ref<Message>& msg) { PENDING("an entry of the menu over another player"); }

void ReadMessenge::Dialog_More_server(const Ref<Message>& msg) { PENDING("a dialog of the server"); }

void ReadMessenge::Dynamic_Menu(const Ref<Message>& msg) { PENDING("a menu of the server"); }

void ReadMessenge::List_Quest(const Ref<Message>& msg) { PENDING("quests"); }

void ReadMessenge::get_Info_NPC(const Ref<Message>& msg) { PENDING("what a person of the map says"); }

void ReadMessenge::Notify_Server(const Ref<Message>& msg) { PENDING("notices"); }

void ReadMessenge::NumItemQuest(const Ref<Message>& msg) { PENDING("how far a quest is"); }

void ReadMessenge::Help_From_Server(const Ref<Message>& msg) { PENDING("help pages"); }

void ReadMessenge::Input_server(const Ref<Message>& msg) { PENDING("an input form of the server"); }

void ReadMessenge::Diaolog_time(const Ref<Message>& msg) { PENDING("a dialog that closes in time"); }

void ReadMessenge::NewDialog(const Ref<Message>& msg) { PENDING("a dialog with rows"); }

Ref<MainQuest> ReadMessenge::QuestAdd(const Ref<Message>& msg) {
    PENDING("a quest that can be taken");
    return {};
}

Ref<MainQuest> ReadMessenge::QuestCurrent(const Ref<Message>& msg) {
    PENDING("a quest under way");
    return {};
}

Ref<MainQuest> ReadMessenge::QuestFinish(const Ref<Message>& msg) {
    PENDING("a quest that is done");
    return {};
}

Ref<iCommand> ReadMessenge::setImgCmdNew(const Ref<iCommand>& cmd, int16_t idImage) {
    PENDING("the picture of a dialog button");
    return {};
}

Ref<iCommand> ReadMessenge::setfraIComment(int8_t kind, int16_t idImage, const Ref<iCommand>& cmd) {
    PENDING("the check mark of a menu entry");
    return {};
}
