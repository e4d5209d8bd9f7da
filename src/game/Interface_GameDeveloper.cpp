// For developers: gives the hero's skills the looks of the next class or the next power, or shows a window of gifts.
#include "character/Skill_Info.h"
#include "events/MsgGiftLogin.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Item_Drop.h"
#include "world/Player.h"

// Lets a developer step through looks without changing class or gear by hand: each call of the two
// skill methods takes the next entry of a fixed list, starts again after the last, and has the
// hero name it in chat. The counters outlive the call. The gift window is filled with items made
// on the spot.
void Interface_Game::setskillClass() {
    constexpr int16_t msetweapon[] = {-1, 687, 688, 689, 690};
    const int i = indexsetClass++ % int(std::size(msetweapon));
    GameScreen::player->weapon = msetweapon[i];
    GameScreen::player->addChat(T::mClazz[i + 1], true);
    GameCanvas::readMess->setEffSkill20(i);
}

void Interface_Game::setSkillRelic() {
    constexpr const char* msetSkillRelic[] = {"stretch 1", "lửa 1",  "lửa 2", "băng 1",       "băng 2",       "khói 1",
                                              "khói 2",    "cát 1",  "cát 2", "sét 1",        "sét 2",        "nham 1",
                                              "nham 2",    "chim 1", "báo 1", "chấn thiên 1", "chấn thiên 2", "dao 1",
                                              "dao 2",     "sáp 2",  "sáp 1", "kilo 1"};
    const int k = indexsetSkill++ % int(std::size(msetSkillRelic));
    GameScreen::player->addChat(msetSkillRelic[k], true);
    // Gives the same look to the first three skills and skips empty places. The numbers have gaps,
    // so the offset depends on k: 0 to 5 give 227 to 232, 6 to 16 give 234 to 244, and 17 to 21
    // give 251 to 255.
    for (int i = 0; i < 3; i++)
        if (const auto& skill = Player::vecListSkill->elementAt(i))
            skill->typeEffSkill = int16_t(k + (k <= 5 ? 227 : k <= 16 ? 228 : 234));
}

void Interface_Game::addInfo() {
    Array<Ref<Item_Drop>> gifts(21);
    // Index 0 stands for day 1, so both the label and the amount are i + 1.
    for (int16_t i = 0; i < gifts.size(); i++) {
        gifts[i] = make<Item_Drop>(i, MainObject::CAT_POTION, "ngày " + std::to_string(i + 1), 0, 0, i, int8_t(0));
        gifts[i]->num = i + 1;
    }
    const auto dialog = make<MsgGiftLogin>();
    dialog->setinfoShow_GiftLogin(MsgGiftLogin::TYPE_DAILY_GIFT, "Đổi quà", "", gifts, 0, "Chọn", nullptr);
    GameCanvas::Start_Sub_Dialog(dialog);
}
