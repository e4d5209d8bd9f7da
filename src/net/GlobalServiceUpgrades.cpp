/*
 * Builds the messages for changing items, trading and mastery, each from the arguments alone and
 * without keeping any state. Where a message has several forms, the action or type decides which
 * values follow, or the caller picks an overload. The values must keep their order and their
 * integer types, since a reader has to take them apart in the same way.
 */
#include "net/GlobalService.h"
#include "readers/ReadMessenge.h"

// Requests of the workshops and of trades between players, and the one that spends a mastery point.

void GlobalService::Upgrade_Item(int8_t type, int16_t idItem, int8_t peso_gem) {
    send(UPGRADE_ITEM, type, idItem, peso_gem);
}

void GlobalService::Upgrade_Super_Item(int8_t type, int16_t idItem, int8_t peso_gem, int8_t num) {
    send(UPGRADE_SUPER_ITEM, type, idItem, peso_gem, num);
}

void GlobalService::Upgrade_Dial(int8_t type, int16_t idItem, int8_t peso_gem, int8_t num) {
    send(UPGRADE_DIAL, type, idItem, peso_gem, num);
}

void GlobalService::Upgrade_Skin(int8_t type, int8_t cat, int16_t idItem, int8_t posItem, int8_t bovao) {
    send(UPGRADE_SKIN, type, cat, idItem, posItem, bovao);
}

// Shares UPGRADE_SKIN with the form above but sends two values instead of five, so `type` has to
// tell the reader which form it has.
void GlobalService::Upgrade_Skin(int8_t type, int16_t idItem) { send(UPGRADE_SKIN, type, idItem); }

void GlobalService::rebuild_Item(int8_t type, int8_t action, int16_t idItem, int8_t cat, int16_t num) {
    // The -1 fills the place of `idBua` and selects the overload with six parameters, so
    // REBUILD_ITEM has six values from either form.
    rebuild_Item(type, action, idItem, cat, num, -1);
}

void GlobalService::rebuild_Item(int8_t type, int8_t action, int16_t idItem, int8_t cat, int16_t num, int16_t idBua) {
    send(REBUILD_ITEM, type, action, idItem, cat, num, idBua);
}

void GlobalService::rebuild_Item_DIAL(int8_t type, int8_t action, int16_t idItem, int8_t cat, int16_t num,
                                      int16_t hammer) {
    // `hammer` takes the sixth place, where `rebuild_Item` puts `idBua`; the message is otherwise
    // the same.
    send(REBUILD_ITEM, type, action, idItem, cat, num, hammer);
}

void GlobalService::Split_Item(int8_t type, int8_t action, int16_t idItem, int8_t cat, int16_t num) {
    send(SPLIT_ITEM, type, action, idItem, cat, num);
}

void GlobalService::Relic_Upgrade(int8_t action, int16_t idItem, int8_t cat, int16_t num) {
    send(RELIC_UPGRADE, action, idItem, cat, num);
}

// The second item is sent only to ask for the price, and for the transfer itself.
void GlobalService::ChuyenHoa(int8_t type, int16_t idLeft, int16_t idRight) {
    if (type == ReadMessenge::CHUYENHOA_UPDATE_PRICE || type == ReadMessenge::CHUYENHOA_END)
        send(CHUYEN_HOA, type, idLeft, idRight);
    else
        send(CHUYEN_HOA, type, idLeft);
}

void GlobalService::Hanh_Trinh(int8_t action, int16_t idItem) { send(HANH_TRINH, action, idItem); }

void GlobalService::One_Point_Max_Level(int8_t action, int16_t id) { send(ONE_POINT_MAX_LEVEL, action, id); }

void GlobalService::Trade(int8_t action, int16_t Id, int8_t cat, int32_t num, const std::string& str) {
    // Arguments that an action does not need are dropped: `str` goes out only with TRADE_CHAT, and
    // `Id`, `cat` and `num` only when an item is set or a player invited. With other actions the
    // message holds the action alone.
    switch (action) {
        case ReadMessenge::TRADE_SET_ITEM:
        case ReadMessenge::TRADE_INVITE:
            return send(TRADE, action, Id, cat, num);
        case ReadMessenge::TRADE_CHAT:
            return send(TRADE, action, str);
        default:
            return send(TRADE, action);
    }
}
