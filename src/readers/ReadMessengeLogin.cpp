// The way from the first connection to the list of heroes.
#include <algorithm>
#include <set>

#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "game/SaveRms.h"
#include "items/ItemQuickOpen.h"
#include "net/GlobalService.h"
#include "net/Message.h"
#include "platform/Util.h"
#include "readers/ReadMessenge.h"
#include "social/MainClan.h"
#include "ui/CreateChar_Screen.h"
#include "ui/FristLoginScreen.h"
#include "ui/FristLoginScreenCommands.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/InputDialog.h"
#include "ui/ListChar_Screen.h"
#include "ui/LoginScreen.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"
#include "ui/TField.h"
#include "world/Other_Player.h"
#include "world/Player.h"
#include "world/Wearing.h"

namespace {

// Reads a hero's state: 0 for an ordinary hero. After any other state follow the minutes until the hero is deleted or
// unlocked.
void readState(myReader& in, Other_Player& hero) {
    hero.typeSpecCharList = in.readByte();
    hero.timeDie = hero.typeSpecCharList != 0 ? in.readInt() : 0;
}

Ref<Other_Player> readHero(myReader& in) {
    const auto id = in.readShort();
    const auto name = in.text();
    const auto hero = make<Other_Player>(id, int8_t(0), name, 0, 0);
    hero->clazz = in.readByte();
    hero->Lv = in.readShort();
    const auto head = in.readShort();
    const auto hair = in.readShort();
    hero->sethead(head);
    hero->sethair(hair);
    if (const auto icon = in.readShort(); icon >= 0) {
        hero->clan = make<MainClan>();
        hero->clan->idIcon = icon;
        hero->clan->chucvu = 10;  // an ordinary member
    }
    hero->setWearing(readWearing(in));
    readState(in, *hero);
    return hero;
}

// Does a field's caption ask for the account's name? The word for this may begin with a capital letter or not, so its
// first letter is not compared.
bool asksForAccount(const std::string& caption) { return caption.find(T::username.substr(1)) != std::string::npos; }

}  // namespace

void ReadMessenge::ListChar(const Ref<Message>& msg) {
    GameCanvas::loginScr->saveAccount();
    const auto& heroes = ListChar_Screen::vecListChar;
    heroes->removeAllElements();
    auto& in = msg->reader();
    for (int n = in.readByte(); n > 0; n--) heroes->addElement(readHero(in));
    if (heroes->size() > 0) {
        ListChar_Screen::gI()->Show();
    } else {
        // A hero who is still in the world leaves it. Otherwise its windows could open over the next screen.
        GameScreen::forgetHero();
        // The new hero will be the first in the list.
        ListChar_Screen::gI()->selectChar = 0;
        CreateChar_Screen::gI()->Show(GameCanvas::loginScr);
    }
    GameCanvas::loginScr->warnAccountNotStored();
}

void ReadMessenge::login_Ok(const Ref<Message>& msg) {
    MsgDialog::isAuroReconect = false;
    // After a lost connection the game logs in with the last hero, and asks for his skills again.
    if (ListChar_Screen::IndexCharSelected >= 0) GlobalService::gI()->get_DATA(GlobalService::DATA_SKILL);
    GameMidlet::loginPlus();
    GameMidlet::loginOk();
}

// Reads that an account has been registered. A refusal comes as a dialog of the server.
void ReadMessenge::Register(const Ref<Message>& msg) {
    auto& in = msg->reader();
    if (in.readByte() != 0) return;
    const auto text = in.readUTF();
    GameCanvas::loginScr->type = LoginScreen::LOGIN;
    GameCanvas::loginScr->setCmd();
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog(text);
}

void ReadMessenge::registerNew(const Ref<Message>& msg) {
    const bool isFilled = msg->reader().readByte() == 1;
    FristLoginScreen::cmdRegister = make<iCommand>(T::register_, welcoming::CMD_REGISTER, GameCanvas::fristLoginScr);
    const auto form = make<InputDialog>();
    form->setinfo(T::registerNew, T::info, 0, FristLoginScreen::cmdRegister, T::registerCaution);
    if (isFilled) form->setNameDefaul(T::registerDefaul);
    FristLoginScreen::input = form;
    GameCanvas::Start_Sub_Dialog(form);
}

void ReadMessenge::Del_Char(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto& heroes = ListChar_Screen::vecListChar;
    for (int i = 0; i < heroes->size(); i++)
        if (const auto& hero = heroes->elementAt(i); hero->ID == id) return readState(in, *hero);
}

// Reads the name of a new quick account. The name alone opens this account, so it is saved.
void ReadMessenge::Frist_Login(const Ref<Message>& msg) {
    const auto name = msg->reader().readUTF();
    // quickAccount() is "" while the player waits for this name. Otherwise the name must not replace the saved one.
    if (name.empty() || GameCanvas::loginScr->quickAccount() != "") return;
    GameCanvas::loginScr->useAccount(name, "");
    SaveRms::saveQuickAccount(name);
    SaveRms::userLast.clear();
    // The first screen can now offer to go on with this account.
    GameCanvas::fristLoginScr->getVecBegin();
}

// Reads the name and the password that an account now has. With these the game logs in again after a lost connection.
void ReadMessenge::Update_User_Ok(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto user = in.readUTF();
    const auto pass = in.readUTF();
    // With only a name or only a password, the game would log in to another account, or to a new one.
    if (Util::trim(user).empty() || Util::trim(pass).empty()) return;
    const auto quick = GameCanvas::loginScr->quickAccount();
    if (SaveRms::saveUserPass(user, pass)) SaveRms::deleteQuickAccount(quick.value_or(""));
    GameCanvas::loginScr->useAccount(user, pass);
    GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::registerOk + "\n" + T::username + ": " + user);
}

void ReadMessenge::Input_password(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto id = in.readShort();
    const auto title = in.readUTF();
    Array<std::string> captions(in.checkedCount(in.readByte(), 2));
    for (auto& caption : captions) caption = in.text();
    const auto form = GameCanvas::Start_Input_Dialog_Server(captions, title, id);
    for (int i = 0; i < form->mtfInput.size(); i++)
        if (!asksForAccount(captions[i])) form->mtfInput[i]->setIputType(TField::INPUT_TYPE_PASSWORD);
    GameCanvas::Start_Current_Dialog(form);
}

void ReadMessenge::disconnect_Why(const Ref<Message>& msg) {
    GameCanvas::infoDisConnect = msg->reader().readUTF();
    GlobalService::gI()->reDisconectWhy();  // says that the reason has come
}

void ReadMessenge::DonotAutoReconnect(const Ref<Message>& msg) { Player::StepAutoRe = Player::AUTO_RE_DONOT_AUTO; }

// Reads which potions can be used many at a time, or which kinds of monsters are caught with a net. When a list comes
// again with a later login, its potions replace the old ones, but of its monsters only new ones are added.
void ReadMessenge::dataListServer(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto kind = in.readByte();
    const auto isItems = kind == GlobalService::DATA_LIST_POTION_OPEN;
    if (!isItems && kind != GlobalService::DATA_LIST_MONSTER_CRITTER) return;
    const auto& items = GameScreen::vecQuickOpenPotion;
    auto& monsters = GameScreen::listMonsterCritter;
    std::set<int16_t> known(monsters.begin(), monsters.end());
    const int n = in.readShort();
    if (isItems && n > 0) items->removeAllElements();
    for (int i = 0; i < n; i++) {
        const auto id = in.readShort();
        if (isItems)
            items->addElement(make<ItemQuickOpen>(id));
        else if (known.insert(id).second)
            monsters.push_back(id);
    }
}
