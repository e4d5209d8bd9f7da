// What the server says in words: dialogs, menus, forms, notices.
#include "events/MsgShowGift.h"
#include "game/InfoShowNotify.h"
#include "game/Interface_Game.h"
#include "game/UpdateImageScreen.h"
#include "items/MainMaterial.h"
#include "items/Potion.h"
#include "items/TabInventory.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "net/OnePress.h"
#include "platform/mFont.h"
#include "platform/mSystem.h"
#include "platform/MyHashTable.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "readers/ReadMessengeCommands.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/Menu.h"
#include "ui/MsgDialog.h"
#include "ui/screens.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Item_Drop.h"

namespace {

// The first byte of the message that NewDialog reads, so each number must match the server's.
// NewDialog shows nothing for another value.
enum NewDialogKind { SELL_MANY = 0, WITH_ITEMS = 1, IN_THE_WORLD = 2 };

constexpr int leftRows = 4;  // the `pos` of a menu whose rows stand at the left, behind their check marks

// Reads a count, then five fields for each gift. A gift's place in the message becomes its id, and
// its position stays 0, 0 because it is shown in a dialog and does not lie on the map.
MsgShowGift::Gifts readGifts(myReader& in) {
    MsgShowGift::Gifts gifts(in.checkedCount(in.readByte()));
    for (int i = 0; i < gifts.size(); i++) {
        // Keep each read in a statement of its own. C++ leaves the order in which arguments are
        // evaluated open, so reads placed inside the call below could take the fields from the
        // stream in the wrong order.
        const auto category = in.readByte();
        const auto name = in.text();
        const auto icon = in.readShort();
        const auto amount = in.readInt();
        const auto colour = in.readByte();
        gifts[i] = make<Item_Drop>(int16_t(i), category, name, 0, 0, icon, colour);
        gifts[i]->num = amount;
    }
    return gifts;
}

// Builds the list for a WITH_ITEMS dialog. The place in the message serves as the id, and the name
// is set afterwards because this constructor takes none. A count of zero gives an empty list, not
// null.
Ref<mVector<MainItem>> readNamedItems(myReader& in) {
    const auto items = make<mVector<MainItem>>();
    for (int i = 0, n = in.readByte(); i < n; i++) {
        const auto category = in.readByte();
        const auto name = in.text();
        const auto icon = in.readShort();
        items->addElement(make<MainItem>(category, int16_t(i), icon, int16_t(0), int8_t(0), int8_t(0)));
        items->lastElement()->name = name;
    }
    return items;
}

// Returns the template of a potion or material. Returns nothing for other things, or when the game does not know the
// template yet.
Ref<MainItem> templateOf(int8_t category, int16_t id) {
    if (category == MainObject::CAT_POTION_MATERIAL) return MainItem::hashMaterialTem->get(id);
    if (category != MainObject::CAT_POTION) return {};
    const auto potion = Potion::getTemplatePotion(id);
    // A potion's template can exist before its data has arrived. isUpdateTem tells the two apart,
    // so a menu row never takes its icon from a template that is not filled yet.
    return potion->isUpdateTem ? potion : Ref<Potion>();
}

// Reads one row of a menu. The caption comes first for every kind, and the kind decides what
// follows: MENU_ITEM, for instance, has a short and a byte, MENU_IMAGE two bytes. Each branch must
// read exactly its own fields, or all later rows are read from the wrong place.
Ref<iCommand> readMenuEntry(ReadMessenge& reader, myReader& in, int8_t kind, int index) {
    using R = ReadMessenge;
    const auto entry = make<iCommand>(in.text(), Ref<IAction>());
    if (kind == R::MENU_IMAGE) {
        reader.setfraIComment(kind, in.readByte(), entry);
    } else if (kind == R::MENU_ITEM) {
        const auto id = in.readShort();
        const auto category = in.readByte();
        // The id and the category have been read by now, so an unknown template only costs the row
        // its picture and the next row still starts at the right byte.
        if (const auto known = templateOf(category, id)) entry->setItem(make<MainItem>(category, known->idIcon, id));
    } else if (kind == R::MENU_SKILL || kind == R::MENU_IMAGE_NEW || kind == R::MENU_IMAGE_COLOR) {
        const auto category = kind == R::MENU_SKILL ? MainObject::CAT_ITEM_SKILL : MainObject::CAT_IMAGE_OTHER;
        entry->setItem(make<MainItem>(category, in.readShort(), int16_t(index)));
    }
    // The colour stands after the picture in the stream, so this must stay below the branches
    // above. MENU_IMAGE_COLOR passes through both: a short for the picture there, a byte for the
    // colour here.
    if (kind == R::MENU_IMAGE || kind == R::MENU_IMAGE_COLOR) entry->setFont(AvMain::setTextColorName(in.readByte()));
    return entry;
}

}  // namespace

// Keeps whatever is left of the message in `mtest` as raw bytes, without reading any meaning into
// them.
void ReadMessenge::CMD_test(const Ref<Message>& msg) {
    auto& in = msg->reader();
    mtest = in.readBytes(in.available());
}

// Tells the server if the player has done nothing for a long time. Only a test calls this.
void ReadMessenge::check_AFK(const Ref<Message>&) {
    if (GameCanvas::tickAction < 1) GlobalService::gI()->Check_AFK();
}

// Only stores the two values. Nothing opens here, and the next such message overwrites them.
void ReadMessenge::GiaoTiep_FormServer(const Ref<Message>& msg) {
    auto& in = msg->reader();
    ID_GiaoTiep_Server = in.readByte();
    Str_GiaoTiep_Server = in.readUTF();
}

// Reads the part that all kinds share (number, kind, link, text, buttons) and then opens the
// dialog for the kind. Two kinds have more data behind the buttons: DIALOG_TIME its seconds,
// DIALOG_RUBY its gifts. That is why the buttons are read before the kind is looked at.
void ReadMessenge::Dialog_More_server(const Ref<Message>& msg) {
    mSystem::outz("Dialog server tra kq");
    // While the start-up pictures are being downloaded, the game only closes the dialog that is open.
    if (UpdateImageScreen::isShown()) return GameCanvas::end_Dialog();
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto kind = in.readByte();
    const auto link = in.readUTF();
    const auto text = in.readUTF();
    const auto buttons = make<mVector<iCommand>>();
    for (int n = in.readByte(); n > 0; n--) {
        const auto caption = in.text();
        const auto answer = in.readByte();
        const auto picture = in.readByte();
        // Each button carries its own answer byte and sends it through this reader. A negative
        // picture number means a button without a picture.
        buttons->addElement(make<iCommand>(caption, answering::CMD_ANSWER_DIALOG, answer, self(this)));
        if (picture >= 0) setImgCmdNew(buttons->lastElement(), picture);
    }
    const bool isQuestion = buttons->size() > 0;
    // This must come before IdDialog changes, so that a dropped question leaves the number of the
    // earlier dialog alone. A dialog without buttons asks nothing and is shown in any case.
    if (isQuestion && OnePress::isAnswerTooLate()) return;  // the player has closed the window that it belongs to
    // A kind added after DIALOG_RUBY needs this range widened too. Otherwise its buttons would
    // send the number of an earlier dialog.
    const bool isKnownKind = kind >= DIALOG_CLOSE && kind <= DIALOG_RUBY;
    if (isKnownKind) IdDialog = id;  // the buttons of the new dialog send this number
    if (kind == DIALOG_CLOSE) {
        GameCanvas::Start_Normal_DiaLog(text, buttons, GameCanvas::withCloseButton);
    } else if (kind == DIALOG_DOWNLOAD) {
        const auto dialog = make<MsgDialog>();
        dialog->setinfoDownload(text, link);
        GameCanvas::Start_Current_Dialog(dialog);
    } else if (kind == DIALOG_NORMAL) {
        GameCanvas::Start_Normal_DiaLog(text, buttons, GameCanvas::withoutCloseButton);
    } else if (kind == DIALOG_TIME) {
        const auto seconds = in.readInt();
        // The player may close the dialog only when there is nothing to answer. With one button or
        // more, isCmdClose is false.
        GameCanvas::Start_Time_DiaLog(text, !isQuestion /* isCmdClose */, seconds, buttons);
    } else if (kind == DIALOG_RUBY) {
        const auto gifts = readGifts(in);
        const auto dialog = make<MsgShowGift>();
        dialog->setinfoShow_Gift(MsgShowGift::OPEN_BOX, link, text, gifts, -1 /* no chest */);
        // Without buttons from the server the dialog keeps its own.
        if (isQuestion) dialog->setCmdList(buttons);
        GameCanvas::Start_Current_Dialog(dialog);
    }
}

// Reads a heading and its rows, then opens one of two menus: MENU_NPC shows the rows beside a
// person, and the other kinds open a plain menu with a title. The title is read for MENU_NPC as
// well, although it is not shown, because the rows stand behind it.
void ReadMessenge::Dynamic_Menu(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto kind = in.readByte();
    const auto npc = in.readShort();
    const auto id = in.readByte();
    const auto title = in.text();
    const auto entries = make<mVector<iCommand>>();
    for (int i = 0, n = in.checkedCount(in.readByte()); i < n; i++)
        entries->addElement(readMenuEntry(*this, in, kind, i));
    const auto& menu = GameCanvas::menu;
    if (kind != MENU_NPC)
        return menu->setinfoDynamic(entries, kind == MENU_IMAGE ? leftRows : Menu::CENTRED, id, npc, title);
    menu->startAt_NPC(entries, "", npc, MainObject::CAT_NPC, false /* isHelp */, mFont::LEFT, true /* isDynamic */);
    // startAt_NPC takes no menu number, so it is stored here, whereas setinfoDynamic gets it as an
    // argument.
    menu->IdMenu = id;
}

// Updates a person who is already known. The data is not kept for later: when the id is not found,
// the message has no effect.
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

void ReadMessenge::Notify_Server(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto kind = in.readByte();
    const auto text = in.readUTF();
    const auto colour = in.readByte();
    const auto notice = make<InfoShowNotify>(text, kind);
    // The colour byte is looked up in one of two tables, depending on the kind: setTextColor for
    // INFO_NOR, setTextColorName for INFO_IMP. Any other kind gets an empty font reference.
    notice->setFont(kind == InfoShowNotify::INFO_NOR   ? setTextColor(colour)
                    : kind == InfoShowNotify::INFO_IMP ? setTextColorName(colour)
                                                       : Ref<mFont>());
    // The clan's icon is optional and stands at the end. A short takes two bytes, so with fewer
    // left the notice keeps its default.
    if (in.available() >= 2) notice->iconClan = in.readShort();
    Interface_Game::addInfoServer(notice);
}

// Shows what a person on the map has to say, page by page.
void ReadMessenge::Help_From_Server(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto text = in.readUTF();
    if (!MainObject::get_Object(id, MainObject::CAT_NPC)) return;
    // The pages are separated by a backspace character: "Hello\bBye" gives two pages, of which the
    // first is shown now and the other waits behind the button. This comes after the check for the
    // person, so a dropped message does not disturb the pages already stored.
    MainObject::strHelp = Util::split(text, "\b");
    MainObject::StepHelp = 0;
    const auto buttons = make<mVector<iCommand>>();
    if (MainObject::strHelp.size() > 1)
        buttons->addElement(make<iCommand>(T::next, answering::CMD_NEXT_HELP, int(id), self(this)));
    GameCanvas::menu->startAt_NPC(buttons, MainObject::strHelp[0], id, MainObject::CAT_NPC, true /* isHelp */,
                                  mFont::CENTER, false /* isDynamic */);
}

// Opens a form with one input for each caption. The id goes into the form, so IdDialog is not
// touched.
void ReadMessenge::Input_server(const Ref<Message>& msg) {
    if (OnePress::isAnswerTooLate()) return;
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto title = in.readUTF();
    Array<std::string> captions(in.checkedCount(in.readByte(), 2));
    for (auto& caption : captions) caption = in.text();
    GameCanvas::Start_Sub_Dialog(GameCanvas::Start_Input_Dialog_Server(captions, title, id));
}

// Unlike DIALOG_TIME, this message has its seconds as a short and brings no buttons, so the dialog
// can always be closed and IdDialog stays as it is.
void ReadMessenge::Diaolog_time(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto text = in.readUTF();
    const auto seconds = in.readShort();
    GameCanvas::Start_Time_DiaLog(text, GameCanvas::withCloseButton, seconds, nullptr);
}

void ReadMessenge::NewDialog(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto kind = in.readByte();
    const auto text = in.readUTF();
    if (kind == SELL_MANY) {
        // These are the bag's own commands, not answers to the server's question, so no dialog
        // number has to be stored.
        const auto buttons = commandList({TabInventory::cmdSellWhite, TabInventory::cmdSell_W_G});
        GameCanvas::Start_Normal_DiaLog(text, buttons, GameCanvas::withCloseButton);
    } else if (kind == WITH_ITEMS) {
        const auto items = readNamedItems(in);
        const auto dialog = make<MsgDialog>();
        dialog->setinfoItem(text, items, nullptr, GameCanvas::withCloseButton);
        GameCanvas::Start_Current_Dialog(dialog);
    } else if (kind == IN_THE_WORLD) {
        // The change of screen comes first, so that the text opens over the world.
        screens::backToWorld();
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog(text);
    }
}

// Changes the given command and returns the same one, so a caller may ignore the result. It does
// not test for a negative picture; Dialog_More_server does that before the call.
Ref<iCommand> ReadMessenge::setImgCmdNew(const Ref<iCommand>& cmd, int16_t idImage) {
    cmd->setItem(make<MainItem>(MainObject::CAT_IMAGE_OTHER, idImage, int16_t(0)));
    return cmd;
}

// Returns the same command, changed only when the kind is MENU_IMAGE and the frame is not
// negative. A negative frame therefore means a row without a check mark.
Ref<iCommand> ReadMessenge::setfraIComment(int8_t kind, int16_t idImage, const Ref<iCommand>& cmd) {
    if (kind == MENU_IMAGE && idImage >= 0) cmd->setFraCaption(fraCheck, 1, idImage, 0);  // shows frame `idImage`
    return cmd;
}
