// What the server says in words: dialogs, menus, quests, notices.
#include "game/UpdateImageScreen.h"
#include "map/LoadMap.h"
#include "net/Message.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "world/MainObject.h"

void ReadMessenge::CMD_test(const Ref<Message>& msg) {
    auto& in = msg->reader();
    mtest = in.readBytes(in.available());
}

void ReadMessenge::GiaoTiep_FormServer(const Ref<Message>& msg) {
    auto& in = msg->reader();
    ID_GiaoTiep_Server = in.readByte();
    Str_GiaoTiep_Server = in.readUTF();
}

// The picture download has nothing to ask.
void ReadMessenge::Dialog_More_server(const Ref<Message>& msg) {
    const auto& download = GameCanvas::updateImageAndroidScr;
    if (download && GameCanvas::currentScreen == download) return GameCanvas::end_Dialog();
    auto& in = msg->reader();
    IdDialog = in.readShort();
    const auto kind = in.readByte();
    const auto link = in.readUTF();
    const auto text = in.readUTF();
    const auto buttons = make<mVector<iCommand>>();
    for (int n = in.readByte(); n > 0; n--) {
        const auto caption = in.readUTF();
        const auto answer = in.readByte();
        const auto picture = in.readByte();
        buttons->addElement(make<iCommand>(caption, 0, answer, self(this)));
        if (picture >= 0) setImgCmdNew(buttons->lastElement(), picture);
    }
    if (kind == DIALOG_CLOSE) {
        GameCanvas::Start_Normal_DiaLog(text, buttons, true);
    } else if (kind == DIALOG_DOWNLOAD) {
        const auto dialog = make<MsgDialog>();
        dialog->setinfoDownload(text, link);
        GameCanvas::Start_Current_Dialog(dialog);
    } else if (kind == DIALOG_NORMAL) {
        GameCanvas::Start_Normal_DiaLog(text, buttons, false);
    } else if (kind == DIALOG_TIME) {
        const auto seconds = in.readInt();
        GameCanvas::Start_Time_DiaLog(text, false, seconds, buttons);
    } else if (kind == DIALOG_RUBY) {
        PENDING("a dialog with gifts");
    }
}

void ReadMessenge::Dynamic_Menu(const Ref<Message>& msg) { PENDING("a menu of the server"); }

void ReadMessenge::List_Quest(const Ref<Message>& msg) { PENDING("quests"); }

void ReadMessenge::get_Info_NPC(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto icon = in.readShort();
    const auto talk = in.readUTF();
    const auto w = in.readByte();
    const auto h = in.readByte();
    const auto npc = MainObject::get_Object(id, MainObject::CAT_NPC);
    if (!npc) return;
    npc->IdIcon = icon;
    npc->nameGiaotiep = talk;
    GameCanvas::loadmap->setBlockNPC(npc->x, npc->y, w, h);
}

void ReadMessenge::Notify_Server(const Ref<Message>& msg) { PENDING("notices"); }

void ReadMessenge::NumItemQuest(const Ref<Message>& msg) { PENDING("how far a quest is"); }

// What somebody of the map has to say, page by page.
void ReadMessenge::Help_From_Server(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto text = in.readUTF();
    if (!MainObject::get_Object(id, MainObject::CAT_NPC)) return;
    MainObject::strHelp = Util::split(text, "\b");
    MainObject::StepHelp = 0;
    const auto buttons = make<mVector<iCommand>>();
    buttons->addElement(make<iCommand>(T::next, 3, int(id), self(this)));
    GameCanvas::menu->startAt_NPC(buttons, MainObject::strHelp[0], id, MainObject::CAT_NPC, true, 2, false);
}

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
