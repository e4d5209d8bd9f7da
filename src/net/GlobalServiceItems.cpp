#include "game/GameScreen.h"
#include "net/GlobalService.h"
#include "platform/mSystem.h"
#include "readers/ReadMessenge.h"
#include "world/Player.h"

// Requests about items, shops, chests, the market and pets.

void GlobalService::Use_Potion(int16_t id) { send(USE_POTION, id); }

void GlobalService::Buy_Item_Potion(int8_t TypeShop, int16_t ID, int16_t value, int8_t cat) {
    mSystem::outz("Buy_Item_Potion " + std::to_string(ID));
    // The server expects the category only in requests to these two shops.
    if (TypeShop == ReadMessenge::SHOP_EVENT || TypeShop == ReadMessenge::DIEM_TICH_LUY)
        send(BUY_ITEM_POTION, TypeShop, ID, value, cat);
    else
        send(BUY_ITEM_POTION, TypeShop, ID, value);
}

// Asks an NPC for his shop or a talk. The server is told first where the hero stands.
void GlobalService::shop_NPC(int16_t idNPC) {
    if (const auto& hero = GameScreen::player) hero->moves.sendPlace(hero->x, hero->y);
    send(SHOP_NPC, idNPC);
}

void GlobalService::Sell_Item(int8_t type, int16_t idItem, int8_t cat, int16_t num) {
    send(SELL_ITEM, type, idItem, cat, num);
}

void GlobalService::Use_Item(int16_t idItem, int8_t cat) { send(USE_ITEM, idItem, cat); }

void GlobalService::Chest(int8_t action, int16_t Id, int8_t cat, int32_t num) {
    mSystem::outz("chestList " + std::to_string(action) + " " + std::to_string(Id) + " " + std::to_string(cat) + " " +
                  std::to_string(num));
    send(CHEST, action, Id, cat, num);
}

void GlobalService::Ship(int8_t action) { send(SHIP, action); }

// The server can turn the hero into a ghost. Then the player must press certain hot keys to make him human again.
// This sends the number of one key that the player has pressed.
void GlobalService::ghost(int8_t hotKey) { send(GHOST, hotKey); }

void GlobalService::Use_Item_Shop(int16_t id, int8_t typeShop) { send(BUY_ITEM_SHOP, id, typeShop); }  // not used

void GlobalService::Send_Pet(int8_t action, int8_t type, int16_t id) {
    mSystem::outz("Send_Pet>>>>>>>>>>> goilen=" + std::to_string(action) + " type = " + std::to_string(type) +
                  " id = " + std::to_string(id));
    send(PET, action, type, id);
}

void GlobalService::Send_Pet(int8_t action) {
    mSystem::outz("Send_Pet>>>>>>>>>>> goilen=" + std::to_string(action));
    send(PET, action);
}

// Throws a catching net, which is the potion `ID`, at the monster `IDMon`.
void GlobalService::Use_Catch(int16_t ID, int16_t IDMon) { send(EVENT_CATCH, ID, IDMon); }

void GlobalService::Huy_hieu(int8_t action, int8_t type, int16_t id) {
    mSystem::outz("QUAY_HUY_HIEU>>>>>>>>>>> goilen=" + std::to_string(action) + " type = " + std::to_string(type) +
                  " id = " + std::to_string(id));
    send(HUY_HIEU_CLAN_VIP, action, type, id);
}

// Always sends the action NPC_EVENT_CHOOSE, whatever `type` is.
void GlobalService::EventMoon(int16_t id, int8_t type) { send(TYPE_NPC_EVENT, id, NPC_EVENT_CHOOSE); }

void GlobalService::Market(int8_t type, int8_t indexMarket, int16_t ID, int8_t cat, int16_t value) {
    send(MARKET, type, indexMarket, ID, cat, value);
}

void GlobalService::get_Info_Clan_Dao() { send(GET_INFO_CLAN_DAO); }

void GlobalService::Use_Item_BOX_CHOICE(int16_t idItem, int8_t cat, int8_t select) {
    send(USE_ITEM_SELECT_ONE_ON_MORE, idItem, cat, select);
}
