#include "server/net/Requests.h"

#include <algorithm>
#include <stdexcept>

namespace server {

namespace {

// What clients send, field by field. B, S, I: a number of 1, 2, 4 bytes; U: a text; D: a short length and that many
// bytes. A name with ! is a secret. "[type=1|6: ...]" is there only for these values, "[more: ...]" only when bytes are
// left, "n{...}" comes n times, "*{...}" until the end.
struct Layout {
    const char* name;
    const char* fields;
};
const std::map<int, Layout> layouts = {
    {-108,
     {"SUDO",
      "B type, [type=15|16: U text, B rank], [type=18|20: U text, I id], [type=10|12|19: I id], "
      "[type=6: B rank, B id], [type=14: S id, B rank], [more: U text, B rank]"}},
    {-107, {"DATA_LIST_SERVER", "B kind"}},
    {-105, {"GET_DATA_INFO_POTION", "S index"}},
    {-103, {"REGISTER_NEW", "*{U !text}"}},
    {-102, {"CHECK_AFK", ""}},
    {-97, {"TICH_LUY_CONG_DON", "B type, S cost"}},
    {-96, {"TICH_TIEU", "B type, B id"}},
    {-95, {"HUY_HIEU_CLAN_VIP", "B action, [more: B type, S id]"}},
    {-94, {"UPGRADE_DIAL", "B type, S item, B money, B num"}},
    {-92, {"LOAD_IMAGE_NEW", "B type, S id"}},
    {-91, {"DAU_GIA", "B type, [more: B id]"}},
    {-90, {"TICH_LUY_NAP_THE", "B type, B id"}},
    {-89, {"LENH_TRUY_NA", "B type, S id, [more: B action]"}},
    {-87, {"EVENT_CATCH", "S id, S monster"}},
    {-86, {"CHEST_WANTED", "B action, S id"}},
    {-85, {"ROOM_WANTED", "B action"}},
    {-84, {"DISCONNECT_WHY", ""}},
    {-82, {"GET_DATA_PART", "S index"}},
    {-80, {"PET", "B action, [more: B type, S id]"}},
    {-77, {"CHUYEN_HOA", "B type, S left, [type=2|3: S right]"}},
    {-74, {"CHECK_LIST_PHO_BANG", "B type, S dialog"}},
    {-72, {"STRAIT", "B type, B key"}},
    {-71, {"AUTO_REVICE", "B type"}},
    {-70, {"NUM_PLAYER_MAP", ""}},
    {-68, {"BUY_GEM", "U !serial, U !code"}},
    {-67, {"REBUILD_ITEM", "B type, B action, S item, B cat, S num, S charm"}},
    {-65, {"BEGIN_GAME", ""}},
    {-63, {"PVP", "B action"}},
    {-62, {"UPDATE_PART_BOAT", ""}},
    {-60, {"BUY_ITEM_SHOP", "S id, B shop"}},
    {-58, {"INPUT_SERVER", "S id, B n, n{U !text}"}},
    {-57, {"FRIST_LOGIN", "U !name"}},
    {-55, {"GHOST", "B id"}},
    {-53, {"SHIP", "B action"}},
    {-52,
     {"CLAN",
      "B type, [type=0|1|2|3|5: U text, B rank], [type=6: B rank, B id], [type=7|16: U text, I id], "
      "[type=10|11|12: I id], [type=14: S id, B rank]"}},
    {-51, {"LOAD_IMAGE", "S id"}},
    {-50, {"SPLIT_ITEM", "B type, B action, S item, B cat, S num"}},
    {-49, {"TRADE", "B action, [action=1|6: S id, B cat, I num], [action=2: U text]"}},
    {-48, {"UPGRADE_ITEM", "B type, S item, B money"}},
    {-46, {"WORLD_CHANEL", "B type, U text"}},
    {-45, {"UPDATE_PK_POINT", ""}},
    {-44, {"EFF_AUTO", "S id"}},
    {-43, {"EXIT_VIEW", ""}},
    {-42, {"SHOW_PLAYER_INFO", "U name"}},
    {-38, {"REQUEST_IMAGE_ANDROID", "B zoom"}},
    {-37, {"DEL_CHAR", "B type, S id"}},
    {-36, {"MOVE_TO_PLAYER", "I id"}},
    {-35, {"FIGHT", "B type, S id, B kind"}},
    {-33, {"SAVE_RMS", "B type, B id, [more: D data]"}},
    {-32, {"CHEST", "B action, S id, B cat, I num"}},
    {-30, {"LIST_FROM_SERVER", "B type, B list, B page"}},
    {-29, {"FRIEND", "B type, I id"}},
    {-28, {"LEARN_SKILL", "B type, S index"}},
    {-26, {"REGISTER", "U !name, U !pass"}},
    {-25, {"PARTY", "B type, [type=0|2|4|6: S id]"}},
    {-24, {"GET_INFO_NPC", "S id"}},
    {-23, {"QUEST", "B action, S id"}},
    {-22, {"USE_ITEM", "S id, B cat"}},
    {-21, {"SELL_ITEM", "B type, S id, B cat, S num"}},
    {-20, {"DYNAMIC_MENU", "S npc, B menu, B index"}},
    {-19, {"SHOP_NPC", "S npc"}},
    {-18, {"BUY_ITEM_POTION", "B shop, S id, S num, [shop=116|118: B cat]"}},
    {-17, {"ADD_POINT_SKILL", "S id, S points"}},
    {-16, {"ADD_POINT_ATTRIBUTE", "B id, S points"}},
    {-13, {"USE_POTION", "S id"}},
    {-11, {"DIALOG_SERVER", "S id, B value"}},
    {-9, {"SELECT_CHAR", "S id, B type, S support"}},
    {-8, {"CREATE_CHAR", "U name, B class, S head, S hair"}},
    {-7, {"GET_DATA", "B kind"}},
    {-6, {"CHECK_DATA_VERSION", ""}},
    {-5, {"CHAR_INFO", "S id"}},
    {-2, {"LOGIN", "B type, U !user, U !pass, B zoom, U version, B device, B index, U extra, U !tag"}},
    {0, {"CHANGE_MAP", "S map, B action"}},
    {1, {"OBJ_MOVE", "S x, S y"}},
    {2, {"PLAYER_FIRE", "S skill, B cat, B n, n{S id}"}},
    {4, {"MONSTER_INFO", "S id"}},
    {6, {"PLAYER_REVICE", "B type"}},
    {9, {"GET_XP_MAP_TRAIN", "B type"}},
    {12, {"GET_ITEM_MAP", "S id, B cat"}},
    {14, {"PK", "B type, B action"}},
    {17, {"CHAT_POPUP", "U text"}},
    {18, {"CHAT_TAB", "U name, U text"}},
    {20, {"BUFF", "S skill, B cat, B n, n{S id}"}},
    {22, {"SKILL_PLAYER_MAP_TRAIN", "S id"}},
    {23, {"STATUS_AREA", "B type, B area"}},
    {30, {"OK_CHANGE_MAP_LINK", ""}},
    {34, {"NEXT_MAP", "S map"}},
    {37, {"ARCHI_DAILY", "B type, B index"}},
    {41, {"TYPE_NPC_EVENT", "S id, B type"}},
    {43, {"PAINT_CLIENT", "B type, B value"}},
    {44, {"MARKET", "B type, B tab, S id, B cat, S num"}},
    {45, {"RELIC_UPGRADE", "B action, S item, B cat, S num"}},
    {46, {"CHECK_PLAYER_IN_MAP", "*{S id}"}},
    {47, {"CMD_EVENT", "B action"}},
    {48, {"CMD_GET_TEMPLATE", "B type, S id"}},
    {49, {"ONE_POINT_MAX_LEVEL", "B action, S id"}},
    {51, {"UPDATE_TOWER", "B action, B index, B captain, U name"}},
    {52, {"QUICK_CHAT", "B index"}},
    {54, {"QUAY_SO", "B action"}},
    {59, {"GIAOTIEP_FORMSERVER", "B action, S id, B cat"}},
    {60, {"DAILY_LOGIN", "B action"}},
    {61, {"GPS_GIFTCODE", "U !long, U !lat"}},
    {63, {"GET_INFO_CLAN_DAO", ""}},
    {66, {"UPGRADE_SUPER_ITEM", "B type, S item, B money, B num"}},
    {68, {"CHANGE_HAIR", ""}},
    {69, {"USE_ITEM_SELECT_ONE_ON_MORE", "S id, B cat, B select"}},
    {74, {"GET_BYTE_DATA_EFF", "B type, S id"}},
    {75, {"TRANG_TRI", "B type, B action"}},
    {77, {"QUAY_OC_SEN", "B action"}},
    {79, {"HANH_TRINH", "B action, S item"}},
    {80, {"EVENT", "B type, B action, [type=0: [more: I stake, B side, B all]], [type=1: B status]"}},
    {81,
     {"UPGRADE_SKIN",
      "B type, [type=1: B cat, S item, B pos, B in], [type=2: B n, n{S id, B cat}], "
      "[type=4: S item], [type=6: S item, B n, n{S id}]"}},
    {82, {"QUAY_WC", "B action"}},
    {99, {"STORE_CMD", "U id, U !token"}},
    {101, {"CLAN_FIGHT", "B action, [action=6: B n, n{S id}], [action=0|1|2|3|4|5: S clan, B kind]"}},
};

// Walks one row of the table along a payload.
class Walk {
public:
    Walk(std::string_view layout, Request& request) : layout(layout), request(request), in(request.payload) {}

    void run() {
        try {
            list(true);
            if (in.available() > 0) request.fault = std::to_string(in.available()) + " bytes too many";
        } catch (const std::exception&) {
            request.fault = "ends inside " + last;
        }
    }

private:
    bool eat(char c) {
        if (at < layout.size() && layout[at] == c) return ++at, true;
        return false;
    }
    std::string_view word(const char* ends) {
        const auto end = std::min(layout.find_first_of(ends, at), layout.size());
        const auto found = layout.substr(at, end - at);
        at = end;
        return found;
    }

    void list(bool here) {
        while (at < layout.size() && layout[at] != ']' && layout[at] != '}') {
            if (eat(',') || eat(' ')) continue;
            if (eat('[')) {
                const auto condition = word(":");
                eat(':');
                list(here && holds(condition));
                eat(']');
            } else if (const auto brace = layout.find_first_of("{ ", at); layout[brace] == '{') {
                const auto count = word("{");
                repeat(here, count);
            } else {
                const char kind = layout[at];
                at += 2;
                const bool secret = eat('!');
                const std::string name(word(",]}"));
                if (here) read(kind, name, secret);
            }
        }
    }

    bool holds(std::string_view condition) {
        if (condition == "more") return in.available() > 0;
        const auto is = condition.find('=');
        const auto value = std::to_string(request.number(condition.substr(0, is)));
        return ("|" + std::string(condition.substr(is + 1)) + "|").find("|" + value + "|") != std::string::npos;
    }

    void repeat(bool here, std::string_view count) {
        const auto start = ++at;
        const auto times = here && count != "*" ? request.number(count) : 0;
        for (int i = 0; here && (count == "*" ? in.available() > 0 : i < times); i++) {
            at = start;
            list(true);
        }
        at = start;
        list(false);
        eat('}');
    }

    void read(char kind, const std::string& name, bool secret) {
        last = name;
        Request::Field field{name, 0, "", kind, secret};
        if (kind == 'B') field.number = in.readByte();
        if (kind == 'S') field.number = in.readShort();
        if (kind == 'I') field.number = in.readInt();
        if (kind == 'U') field.text = in.readUTF();
        if (kind == 'D') {
            const auto length = in.readShort();
            const auto data = in.readBytes(length);
            field.text.assign(data.begin(), data.end());
        }
        request.fields.push_back(std::move(field));
    }

    std::string_view layout;
    size_t at = 0;
    Request& request;
    myReader in;
    std::string last;
};

}  // namespace

Request decode(int opcode, Bytes payload) {
    Request request;
    request.opcode = opcode;
    request.payload = std::move(payload);
    if (const auto row = layouts.find(opcode); row != layouts.end()) {
        request.name = row->second.name;
        Walk(row->second.fields, request).run();
    } else {
        request.fault = "no client sends this";
    }
    return request;
}

int64_t Request::number(std::string_view field) const {
    for (const auto& f : fields)
        if (f.name == field) return f.number;
    return 0;
}

std::string Request::text(std::string_view field) const {
    for (const auto& f : fields)
        if (f.name == field) return f.text;
    return "";
}

std::vector<int> Request::numbers(std::string_view field) const {
    std::vector<int> found;
    for (const auto& f : fields)
        if (f.name == field) found.push_back(int(f.number));
    return found;
}

std::vector<std::string> Request::texts(std::string_view field) const {
    std::vector<std::string> found;
    for (const auto& f : fields)
        if (f.name == field) found.push_back(f.text);
    return found;
}

std::string Request::line() const {
    std::string line = name.empty() ? "opcode " + std::to_string(opcode) : name;
    for (const auto& f : fields) {
        line += " " + f.name + "=";
        if (f.secret)
            line += f.text.empty() ? "\"\"" : "***";
        else if (f.kind == 'U')
            line += '"' + f.text + '"';
        else if (f.kind == 'D')
            line += std::to_string(f.text.size()) + " bytes";
        else
            line += std::to_string(f.number);
    }
    return fault.empty() ? line : line + "  [" + fault + "]";
}

}  // namespace server
