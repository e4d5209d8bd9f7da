// What the hero learns, mastery beyond the highest level, and a look at another player.
#include "character/MainSkill.h"
#include "character/MaxLevelAttribute.h"
#include "character/MsgOtherCharInfo.h"
#include "character/ScreenMaxLevel.h"
#include "character/Skill_Info.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "net/Message.h"
#include "platform/FrameImage.h"
#include "platform/lists.h"
#include "platform/MainImage.h"
#include "readers/ReadMessenge.h"
#include "social/MainClan.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "ui/TabScreen.h"
#include "world/Player.h"

namespace {

// Takes the first slot of the current tab that has neither a skill nor an item. With a skill in
// slot 0 and an item in slot 1, it is slot 2. When the tab is full nothing happens, and other tabs
// are not tried.
void putOnFreeKey(const Skill_Info& skill) {
    const auto& row = Player::hotkeyPlayer[Player::currentTab];
    for (int slot = 0; slot < row.size(); slot++)
        if (!row[slot]->skill && !row[slot]->itemcur)
            return GameScreen::player->setHotKey(slot, skill.forHotKey(), nullptr);
}

void showLevelUp(const Skill_Info& skill) {
    constexpr int8_t whiteText = 2;
    const auto& hero = *GameScreen::player;
    const auto icon = Skill_Info::getImage(skill.idIcon);
    // The picture may be absent. The text is then shown without an icon.
    const auto sheet = icon && icon->img ? make<FrameImage>(icon->img, 1) : nullptr;
    GameScreen::addEffectNumImage(T::lvUp, hero.x, hero.y - hero.hOne, whiteText, sheet, 0);
}

// A skill that is already known is replaced at its place in the list and keeps its indexHotKey,
// which must be copied before the old record goes. Only a new skill takes the next number from the
// counter.
void learn(const Ref<Skill_Info>& skill) {
    const auto& skills = Player::vecListSkill;
    if (const auto old = Skill_Info::getSkillFromID(skill->ID)) {
        skill->indexHotKey = old->indexHotKey;
        skills->set(skills->indexOf(old), skill);
    } else {
        constexpr int mostSkills = 200;
        skill->indexHotKey = ReadMessenge::indexHotKeySkill++;
        addWithin(mostSkills, skills, skill);
    }
    MainItem::SortVecItem(skills);
    TabScreen::isRefresh = true;
    // The level in the record decides what follows for an active skill. Level 1 puts it on a free
    // key, level 2 or more shows the text over the hero, and level 0 does neither.
    if (skill->typeSkill == Skill_Info::SKILL_ACTIVE && skill->Lv_RQ == 1) putOnFreeKey(*skill);
    if (skill->typeSkill == Skill_Info::SKILL_ACTIVE && skill->Lv_RQ > 1) showLevelUp(*skill);
    GameScreen::player->setHotKeyBuff();
}

// The keys of every tab are searched, not just those of the current one, so that no key keeps a
// skill that has left the list.
void forget(int16_t id) {
    for (const auto& row : Player::hotkeyPlayer)
        for (const auto& hot : row)
            if (hot->skill && hot->skill->ID == id) hot->skill = nullptr;
    Player::vecListSkill->removeElement(Skill_Info::getSkillFromID(id));
    TabScreen::isRefresh = true;
    GameScreen::player->setHotKeyBuff();
}

Ref<mVector<MaxLevelAttribute>> readMastery(myReader& in) {
    const auto all = make<mVector<MaxLevelAttribute>>();
    for (int n = in.readByte(); n > 0; n--) {
        // The four reads are separate statements to keep their order, which C++ does not promise
        // for the arguments of one call.
        const auto id = in.readShort();
        const auto name = in.text();
        const auto value = in.readShort();
        const auto most = in.readShort();
        all->addElement(make<MaxLevelAttribute>(id, name, value, most));
    }
    return all;
}

}  // namespace

void ReadMessenge::Learn_Skill(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    // Progress and removal return early, so they leave Player::isSkillready as it was.
    if (action == SKILL_UPDATE_XP) {
        if (const auto skill = Skill_Info::getSkillFromID(in.readShort())) skill->percentLv = in.readShort();
        return;
    }
    if (action == SKILL_DEL) return forget(in.readShort());
    // Only these two actions carry a whole skill. SKILL_ADD puts it in the list, while SKILL_LEARN
    // just shows it in a dialog.
    const auto skill = action == SKILL_ADD || action == SKILL_LEARN ? readSkillInfo(msg) : nullptr;
    if (!skill) return;
    if (action == SKILL_ADD) {
        learn(skill);
    } else {
        const auto dialog = make<MsgDialog>();
        dialog->setinfoSkillInfo(skill);
        GameCanvas::Start_Current_Dialog(dialog);
    }
    // If the flag was up, this change may have ended the reason for it, so all skills are checked
    // again. If it was down, only the skill that has just come is checked.
    Player::isSkillready = Player::isSkillready ? Skill_Info::canLearnAny() : skill->canBeLearnt();
}

void ReadMessenge::Max_Level(const Ref<Message>& msg) {
    auto& in = msg->reader();
    const auto action = in.readByte();
    // The points come right after the action, whatever the action is, so they are read before the
    // cases part.
    Player::pointMaxLevelAttri = in.readShort();
    const auto known = Player::vecMaxLevelAttri;
    if (action == MAX_UPDATE_ALL) {
        if (known) known->removeAllElements();
        Player::vecMaxLevelAttri = readMastery(in);
    } else if (action == MAX_UPDATE_ONE) {
        const auto id = in.readShort();
        // The list may not exist yet, and then nothing is updated. The value is read at the moment
        // the Id matches, which relies on each Id being in the list once.
        for (int i = 0; known && i < known->size(); i++)
            if (known->elementAt(i)->Id == id) known->elementAt(i)->value = in.readShort();
    } else if (action == MAX_OPEN) {
        ScreenMaxLevel::gI()->setData();
        ScreenMaxLevel::gI()->Show(GameCanvas::gameScr);
    }
}

void ReadMessenge::ShowInfoPlayer(const Ref<Message>& msg) {
    auto& in = msg->reader();
    // This object serves only the dialog. It is not put among the objects of the game screen here.
    const auto other = make<MainObject>();
    other->name = in.text();
    other->maxHp = in.readInt();
    other->maxMp = in.readInt();
    other->Hp = in.readInt();
    other->Mp = in.readInt();
    other->Lv = in.readShort();
    other->percentLv = in.readShort();
    other->sethead(in.readShort());
    other->sethair(in.readShort());
    // A negative id means no clan, and then no icon and name follow. After -1 the next byte is
    // already the number of slots.
    if (const auto clan = in.readShort(); clan >= 0) {
        other->clan = make<MainClan>();
        other->clan->ID = clan;
        other->clan->idIcon = in.readShort();
        other->clan->name = in.text();
    }
    // A slot keeps -1 unless the message brings something for it.
    Array<int16_t> parts(in.checkedCount(in.readByte()), -1);
    for (int slot = 0; slot < parts.size(); slot++) {
        // A slot that is not 1 consists of this byte alone. A slot with 1, an item and part 12,
        // followed by a slot with 0, gives the parts 12 and -1.
        if (in.readByte() != 1) continue;
        other->hashEquip->put(slot, readUpdateItem(msg, false));
        parts[slot] = in.readShort();
    }
    other->setWearing(parts);
    const bool isHidden = in.readByte() != 0;
    // The weapon is in the message even when it is hidden. It must be read either way, or
    // indexFullSet would be taken from the wrong byte.
    const auto outfitWeapon = in.readShort();
    if (!isHidden) other->weaponFashion = outfitWeapon;
    other->indexFullSet = in.readByte();
    GameCanvas::Start_Current_Dialog(make<MsgOtherCharInfo>(other));
}
