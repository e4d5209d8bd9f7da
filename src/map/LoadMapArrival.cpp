// What happens when the hero has reached a map: landing, the ship's weapon, music, and a tip for new players.
#include <algorithm>
#include <array>
#include <initializer_list>

#include "character/MainSkill.h"
#include "character/Skill_Info.h"
#include "game/GameScreen.h"
#include "game/Hotkey.h"
#include "game/SaveRms.h"
#include "map/LoadMap.h"
#include "map/LoadMapScreen.h"
#include "net/GlobalService.h"
#include "platform/mSound.h"
#include "platform/mSystem.h"
#include "platform/Sound_Key.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"
#include "world/Player.h"

namespace {

int tuneOf(int map) {
    const auto isOneOf = [map](std::initializer_list<int> maps) { return std::ranges::count(maps, map) > 0; };
    if (isOneOf({33, 41, 49, 66, 83, 113})) return Sound_Key::MUSIC_LANG_2;
    if (isOneOf({69})) return Sound_Key::MUSIC_1;
    if (isOneOf({1, 9, 17, 25, 79, 107})) return Sound_Key::MUSIC_LANG;
    if (isOneOf({0,  3,  4,  5,  6,  8,  14, 16, 22, 24, 30, 34, 35, 36, 37,
                 38, 40, 46, 48, 54, 70, 71, 72, 73, 74, 75, 76, 80, 81}))
        return Sound_Key::MUSIC_GIO_NHE;
    if (isOneOf({7, 15, 23, 31, 39, 47, 63, 64, 68, 78, 84, 85, 86, 87, 88, 89, 90})) return Sound_Key::MUSIC_GIO_MANH;
    return Sound_Key::MUSIC_THIEN_NHIEN;
}

struct Tip {
    int map, mostLevel;
};
// Villages with a tip, in the order of the journey. A player who has seen a later tip no longer gets the earlier ones.
constexpr Tip tips[] = {{9, 19}, {17, 29}, {25, 39}, {33, 49}, {41, 49}, {49, 49}};

void clear(const Ref<Hotkey>& slot) {
    slot->itemcur = nullptr;
    slot->skill = nullptr;
}

}  // namespace

void LoadMapScreen::setMapSea() {
    // A hero who appears by teleport has not come by ship, wherever he was before.
    if (GameScreen::typeViewPlayer != GameScreen::VIEW_NORMAL || typeChangeMap == appears) return;
    const auto& map = GameCanvas::loadmap;
    for (const auto& route : LoadMap::mSea)
        if (route[LoadMap::mapOfQuay] == map->idMap && route[LoadMap::mapBehindSea] == map->idLastMap)
            return GameScreen::player->setActionSea(int8_t(route[LoadMap::howToLand]), route[LoadMap::xOfQuay],
                                                    route[LoadMap::yOfQuay]);
}

void LoadMapScreen::goToMapSea() {
    Ref<Skill_Info> found;
    for (int i = 0; !found && i < Player::vecListSkill->size(); i++)
        if (const auto& info = Player::vecListSkill->elementAt(i); info->typeSkill == Skill_Info::SKILL_ACTIVE_SEA)
            found = info;
    for (const auto& row : Player::hotkeyPlayer) {
        if (!found) {
            for (const auto& slot : row) clear(slot);
            continue;
        }
        const auto cannon = make<MainSkill>(found->ID, found->typeEffSkill);
        cannon->indexHotKey = found->indexHotKey;
        cannon->idIcon = found->idIcon;
        bool isSet = false;
        for (int i = 0; i < row.size(); i++) {
            // The ship's weapon takes the place of one attack, if possible that of the main attack in the third slot.
            // The other attacks are removed.
            const auto& slot = row[i < 3 ? 2 - i : i];
            if (!slot->skill || slot->skill->typeBuff != MainSkill::BUFF_NULL) continue;
            if (isSet)
                clear(slot);
            else
                slot->setSkill(cannon, cannon->idIcon);
            isSet = true;
        }
    }
}

void LoadMapScreen::PlayMusicLang() {
    const int tune = tuneOf(GameCanvas::loadmap->idMap);
    const bool isPlaying = guarded("music", [&] {
        mSound::stopSoundAll();
        mSound::playMus(tune, mSound::volumeMusic, true);
    });
    if (!isPlaying) mSystem::outloi("load bat am thanh");
}

void LoadMapScreen::CheckHuongDanVaoLang() {
    auto& seen = GameScreen::indexHDVaoLang;
    // While `seen` is below 0, the server has not told which tips the player has seen. Its answer calls this function
    // again.
    if (seen < 0) return;
    const auto& texts = T::mHuongdanVaoLang;
    for (int i = 0; i < int(std::size(tips)); i++) {
        if (tips[i].map != GameCanvas::loadmap->idMap) continue;
        if (GameScreen::player->Lv > tips[i].mostLevel || seen > i || seen >= int(texts.size())) return;
        seen = i + 1;
        if (seen > int(texts.size())) return;
        GameCanvas::Start_Normal_Only_CmdClose_DiaLog(texts[i]);
        GlobalService::gI()->Save_RMS_Server(GlobalService::RMS_STORE, SaveRms::RMS_SER_INDEX_LANG,
                                             Bytes{int8_t(seen)});
    }
}
