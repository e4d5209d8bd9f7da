/*
 * Reports what the hero does in the world and asks for data about maps, players, monsters and
 * quests. Most methods just pass their arguments on, and nothing here changes the hero or the map;
 * that is left to other code. Three methods also touch shared state: `changeMapOk` reads its
 * values from it, `Select_Area` opens a waiting dialog, and `Fight` restarts the idle counter.
 */
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "readers/ReadMessenge.h"
#include "ui/GameCanvas.h"
#include "ui/T.h"

// Requests about moves and maps, figures on the map, NPCs and quests, fights and points.

void GlobalService::Obj_Move(int16_t x, int16_t y) { send(OBJ_MOVE, x, y); }

// Takes no arguments: the map comes from `GameCanvas::loadmap` and the action from `ReadMessenge`
// as they are at this moment. Both must therefore be up to date before the call, and `loadmap`
// must not be null.
void GlobalService::changeMapOk() {
    writeAndSend(CHANGE_MAP, [&](myWriter& out) {
        // The map's number is written as a short and the action after it as a byte. Swapping them
        // would shift the bytes and give the reader two wrong values.
        out.writeShort(GameCanvas::loadmap->idMap);
        out.writeByte(ReadMessenge::actionChangeMap);
    });
}

void GlobalService::OkChangeMapLink() { send(OK_CHANGE_MAP_LINK); }

void GlobalService::NextMap(int16_t idMap) { send(NEXT_MAP, idMap); }

void GlobalService::Update_Num_Player_Map() { send(NUM_PLAYER_MAP); }

void GlobalService::Select_Area(int8_t type, int8_t select) {
    send(STATUS_AREA, type, select);
    // The dialog is opened here for each `type` and `select`, but nothing in this method closes it
    // again.
    GameCanvas::Start_Waiting_DiaLog(T::pleaseWaiting, true);
}

void GlobalService::Update_Part_Boat() { send(UPDATE_PART_BOAT); }

void GlobalService::Strait(int8_t type, int8_t key) { send(STRAIT, type, key); }

void GlobalService::Get_Xp_Map_Train(int8_t type) { send(GET_XP_MAP_TRAIN, type); }

void GlobalService::List_Skill_Map_Train(int16_t Id) { send(SKILL_PLAYER_MAP_TRAIN, Id); }

void GlobalService::char_info(int16_t id) { send(CHAR_INFO, id); }

void GlobalService::monster_info(int16_t id) { send(MONSTER_INFO, id); }

void GlobalService::Show_Player_Info(const std::string& name) { send(SHOW_PLAYER_INFO, name); }

void GlobalService::Exit_View() { send(EXIT_VIEW); }

// `type` is not sent, as the server does not expect it.
void GlobalService::Move_To_Player(int8_t type, int32_t ID) { send(MOVE_TO_PLAYER, ID); }

void GlobalService::Paint_Client(int8_t type, int8_t value) { send(PAINT_CLIENT, type, value); }

void GlobalService::Dynamic_Menu(int16_t idNPC, int8_t idMenu, int8_t index) {
    send(DYNAMIC_MENU, idNPC, idMenu, index);
}

void GlobalService::Choice_Dialog_server(int16_t id, int8_t value) { send(DIALOG_SERVER, id, value); }

void GlobalService::quest(int8_t action, int16_t id) { send(QUEST, action, id); }

void GlobalService::Get_Info_NPC(int16_t id) { send(GET_INFO_NPC, id); }

void GlobalService::Fight(int8_t type, int16_t Id, int8_t typeFight) {
    send(FIGHT, type, Id, typeFight);
    // A player who asks for a duel or accepts one is not idle. As after a key press, he counts as idle only when he
    // does nothing for 4500 ticks.
    GameCanvas::tickAction = 4500;
}

void GlobalService::Set_PK(int8_t type, int8_t action) { send(PK, type, action); }

void GlobalService::Update_Pk_Point() { send(UPDATE_PK_POINT); }

void GlobalService::Player_Revice(int8_t type) { send(PLAYER_REVICE, type); }

void GlobalService::Auto_revice(int8_t type) { send(AUTO_REVICE, type); }

// `cat` travels with `id`, as in the requests about items, so a caller must pass the pair that
// belongs to the same item.
void GlobalService::Get_Item_Map(int16_t id, int8_t cat) { send(GET_ITEM_MAP, id, cat); }

void GlobalService::Learn_Skill(int8_t typeAction, int16_t Index) { send(LEARN_SKILL, typeAction, Index); }

// The points are not added to the hero here; the call only asks for it. `index` is an int8_t,
// while `Add_Point_Skill` takes its `ID` as an int16_t.
void GlobalService::Add_Point_Attribute(int8_t index, int16_t value) { send(ADD_POINT_ATTRIBUTE, index, value); }

void GlobalService::Add_Point_Skill(int16_t ID, int16_t value) { send(ADD_POINT_SKILL, ID, value); }
