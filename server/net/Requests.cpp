/*
 * Takes the payload of a client's message apart into named fields, and finds these fields again
 * for whoever answers the request. decode() looks up the opcode's layout, and a FieldReader goes
 * through layout and payload side by side, appending each field to the request. Conditions and
 * counts in a layout look up fields that have been read before, so the order within a layout
 * matters. A payload that does not fit throws nothing out of decode(): it leaves a description in
 * Request::fault, which Server::Impl::received checks before the game gets the request.
 */
#include "server/net/Requests.h"

#include <algorithm>
#include <cctype>
#include <stdexcept>

#include "server/net/Opcodes.h"

namespace server {

namespace {

// The fields of each request, such as "B type, [type=1|6: S id], [more: U text]": a letter and a name for each field.
//   B, S, I           a number of 1, 2 or 4 bytes
//   U                 a text
//   D                 bytes, after their count in 2 bytes
//   !name             the log hides this text
//   [type=1|6: ...]   fields that are sent only when the field `type` is 1 or 6
//   [more: ...]       fields at the end, which may be missing
//   n{...}            fields that are repeated as often as the field `n` says
//   *{...}            fields that are repeated until the end
struct Layout {
    const char* name;
    const char* fields;
};
// #opcode makes a text of the constant's name, which becomes Request::name. The table can hold
// plain pointers, as both texts are literals.
#define LAYOUT(opcode, fields) std::pair(opcode, Layout{#opcode, fields})
// A field that a condition or a count names must stand before it. The names are also what number()
// and text() are asked for, and they appear in Request::line(), so renaming a field affects both.
// An empty layout means that the request has no payload, and any byte in it is a fault. For TRADE,
// action 1 makes a payload of 1 + 2 + 1 + 4 = 8 bytes. If an opcode stood here twice, the map
// would silently keep the first row.
const std::map<int, Layout> layouts = {
    LAYOUT(SUDO,
           "B type, [type=15|16: U text, B rank], [type=18|20: U text, I id], [type=10|12|19: I id], "
           "[type=6: B rank, B id], [type=14: S id, B rank], [more: U text, B rank]"),
    LAYOUT(DATA_LIST_SERVER, "B kind"),
    LAYOUT(GET_DATA_INFO_POTION, "S index"),
    LAYOUT(REGISTER_NEW, "*{U !text}"),
    LAYOUT(CHECK_AFK, ""),
    LAYOUT(TICH_LUY_CONG_DON, "B type, S cost"),
    LAYOUT(TICH_TIEU, "B type, B id"),
    LAYOUT(HUY_HIEU_CLAN_VIP, "B action, [more: B type, S id]"),
    LAYOUT(UPGRADE_DIAL, "B type, S item, B money, B num"),
    LAYOUT(LOAD_IMAGE_NEW, "B type, S id"),
    LAYOUT(DAU_GIA, "B type, [more: B id]"),
    LAYOUT(TICH_LUY_NAP_THE, "B type, B id"),
    LAYOUT(LENH_TRUY_NA, "B type, S id, [more: B action]"),
    LAYOUT(EVENT_CATCH, "S id, S monster"),
    LAYOUT(CHEST_WANTED, "B action, S id"),
    LAYOUT(ROOM_WANTED, "B action"),
    LAYOUT(DISCONNECT_WHY, ""),
    LAYOUT(GET_DATA_PART, "S index"),
    LAYOUT(PET, "B action, [more: B type, S id]"),
    LAYOUT(CHUYEN_HOA, "B type, S left, [type=2|3: S right]"),
    LAYOUT(CHECK_LIST_PHO_BANG, "B type, S dialog"),
    LAYOUT(STRAIT, "B type, B key"),
    LAYOUT(AUTO_REVICE, "B type"),
    LAYOUT(NUM_PLAYER_MAP, ""),
    LAYOUT(BUY_GEM, "U !serial, U !code"),
    LAYOUT(REBUILD_ITEM, "B type, B action, S item, B cat, S num, S charm"),
    LAYOUT(BEGIN_GAME, ""),
    LAYOUT(PVP, "B action"),
    LAYOUT(UPDATE_PART_BOAT, ""),
    LAYOUT(BUY_ITEM_SHOP, "S id, B shop"),
    LAYOUT(INPUT_SERVER, "S id, B n, n{U !text}"),
    LAYOUT(FRIST_LOGIN, "U !name"),
    LAYOUT(GHOST, "B id"),
    LAYOUT(SHIP, "B action"),
    LAYOUT(CLAN,
           "B type, [type=0|1|2|3|5: U text, B rank], [type=6: B rank, B id], [type=7|16: U text, I id], "
           "[type=10|11|12: I id], [type=14: S id, B rank]"),
    LAYOUT(LOAD_IMAGE, "S id"),
    LAYOUT(SPLIT_ITEM, "B type, B action, S item, B cat, S num"),
    LAYOUT(TRADE, "B action, [action=1|6: S id, B cat, I num], [action=2: U text]"),
    LAYOUT(UPGRADE_ITEM, "B type, S item, B money"),
    LAYOUT(WORLD_CHANEL, "B type, U text"),
    LAYOUT(UPDATE_PK_POINT, ""),
    LAYOUT(EFF_AUTO, "S id"),
    LAYOUT(EXIT_VIEW, ""),
    LAYOUT(SHOW_PLAYER_INFO, "U name"),
    LAYOUT(REQUEST_IMAGE_ANDROID, "B zoom"),
    LAYOUT(DEL_CHAR, "B type, S id"),
    LAYOUT(MOVE_TO_PLAYER, "I id"),
    LAYOUT(FIGHT, "B type, S id, B kind"),
    LAYOUT(SAVE_RMS, "B type, B id, [more: D data]"),
    LAYOUT(CHEST, "B action, S id, B cat, I num"),
    LAYOUT(LIST_FROM_SERVER, "B type, B list, B page"),
    LAYOUT(FRIEND, "B type, I id"),
    LAYOUT(LEARN_SKILL, "B type, S index"),
    LAYOUT(REGISTER, "U !name, U !pass"),
    LAYOUT(PARTY, "B type, [type=0|2|4|6: S id]"),
    LAYOUT(GET_INFO_NPC, "S id"),
    LAYOUT(QUEST, "B action, S id"),
    LAYOUT(USE_ITEM, "S id, B cat"),
    LAYOUT(SELL_ITEM, "B type, S id, B cat, S num"),
    LAYOUT(DYNAMIC_MENU, "S npc, B menu, B index"),
    LAYOUT(SHOP_NPC, "S npc"),
    LAYOUT(BUY_ITEM_POTION, "B shop, S id, S num, [shop=116|118: B cat]"),
    LAYOUT(ADD_POINT_SKILL, "S id, S points"),
    LAYOUT(ADD_POINT_ATTRIBUTE, "B id, S points"),
    LAYOUT(USE_POTION, "S id"),
    LAYOUT(DIALOG_SERVER, "S id, B value"),
    LAYOUT(SELECT_CHAR, "S id, B type, S support"),
    LAYOUT(CREATE_CHAR, "U name, B class, S head, S hair"),
    LAYOUT(GET_DATA, "B kind"),
    LAYOUT(CHECK_DATA_VERSION, ""),
    LAYOUT(CHAR_INFO, "S id"),
    LAYOUT(LOGIN, "B type, U !user, U !pass, B zoom, U version, B device, B index, U extra, U !tag"),
    LAYOUT(CHANGE_MAP, "S map, B action"),
    LAYOUT(OBJ_MOVE, "S x, S y"),
    LAYOUT(PLAYER_FIRE, "S skill, B cat, B n, n{S id}"),
    LAYOUT(MONSTER_INFO, "S id"),
    LAYOUT(PLAYER_REVICE, "B type"),
    LAYOUT(GET_XP_MAP_TRAIN, "B type"),
    LAYOUT(GET_ITEM_MAP, "S id, B cat"),
    LAYOUT(PK, "B type, B action"),
    LAYOUT(CHAT_POPUP, "U text"),
    LAYOUT(CHAT_TAB, "U name, U text"),
    LAYOUT(BUFF, "S skill, B cat, B n, n{S id}"),
    LAYOUT(SKILL_PLAYER_MAP_TRAIN, "S id"),
    LAYOUT(STATUS_AREA, "B type, B area"),
    LAYOUT(OK_CHANGE_MAP_LINK, ""),
    LAYOUT(NEXT_MAP, "S map"),
    LAYOUT(ARCHI_DAILY, "B type, B index"),
    LAYOUT(TYPE_NPC_EVENT, "S id, B type"),
    LAYOUT(PAINT_CLIENT, "B type, B value"),
    LAYOUT(MARKET, "B type, B tab, S id, B cat, S num"),
    LAYOUT(RELIC_UPGRADE, "B action, S item, B cat, S num"),
    LAYOUT(CHECK_PLAYER_IN_MAP, "*{S id}"),
    LAYOUT(CMD_EVENT, "B action"),
    LAYOUT(CMD_GET_TEMPLATE, "B type, S id"),
    LAYOUT(ONE_POINT_MAX_LEVEL, "B action, S id"),
    LAYOUT(UPDATE_TOWER, "B action, B index, B captain, U name"),
    LAYOUT(QUICK_CHAT, "B index"),
    LAYOUT(QUAY_SO, "B action"),
    LAYOUT(GIAOTIEP_FORMSERVER, "B action, S id, B cat"),
    LAYOUT(DAILY_LOGIN, "B action"),
    LAYOUT(GPS_GIFTCODE, "U !long, U !lat"),
    LAYOUT(GET_INFO_CLAN_DAO, ""),
    LAYOUT(UPGRADE_SUPER_ITEM, "B type, S item, B money, B num"),
    LAYOUT(CHANGE_HAIR, ""),
    LAYOUT(USE_ITEM_SELECT_ONE_ON_MORE, "S id, B cat, B select"),
    LAYOUT(GET_BYTE_DATA_EFF, "B type, S id"),
    LAYOUT(TRANG_TRI, "B type, B action"),
    LAYOUT(QUAY_OC_SEN, "B action"),
    LAYOUT(HANH_TRINH, "B action, S item"),
    LAYOUT(EVENT, "B type, B action, [type=0: [more: I stake, B side, B all]], [type=1: B status]"),
    LAYOUT(UPGRADE_SKIN,
           "B type, [type=1: B cat, S item, B pos, B in], [type=2: B n, n{S id, B cat}], "
           "[type=4: S item], [type=6: S item, B n, n{S id}]"),
    LAYOUT(QUAY_WC, "B action"),
    LAYOUT(STORE_CMD, "U id, U !token"),
    LAYOUT(CLAN_FIGHT, "B action, [action=6: B n, n{S id}], [action=0|1|2|3|4|5: S clan, B kind]"),
};
#undef LAYOUT

// Reads the fields of a request's payload, as its row of the table says.
class FieldReader {
public:
    FieldReader(std::string_view layout, Request& request) : layout(layout), request(request), in(request.payload) {}

    // Fields that were read before a fault stay in the request, so the log can show them. With the
    // layout "B type, S id", a payload of 2 bytes gives "ends inside id", and one of 5 bytes gives
    // "2 bytes too many".
    void run() {
        try {
            readFields(true);
            if (in.available() > 0) request.fault = std::to_string(in.available()) + " bytes too many";
        } catch (const std::exception&) {
            request.fault = "ends inside " + lastField;
        }
    }

private:
    // Passes over `c` if it comes next. At the end of the layout this is false, so callers need
    // not check for the end.
    bool eat(char c) {
        if (at >= layout.size() || layout[at] != c) return false;
        at++;
        return true;
    }
    // Stops in front of the character that it finds, which the caller then eats. If there is none,
    // it takes the rest of the layout, as with the last field of a row: npos is greater than any
    // size, so std::min picks the size.
    std::string_view readUntil(const char* ends) {
        const auto end = std::min(layout.find_first_of(ends, at), layout.size());
        const auto found = layout.substr(at, end - at);
        at = end;
        return found;
    }

    // Reads the fields up to the layout's next closing bracket. Unless `isPresent`, the payload does not have these
    // fields, and only their layout is passed over.
    void readFields(bool isPresent) {
        // The closing bracket is left for the caller, which knows which kind it opened.
        while (at < layout.size() && layout[at] != ']' && layout[at] != '}') {
            if (eat(',') || eat(' ')) continue;
            if (eat('[')) {
                const auto condition = readUntil(":");
                eat(':');
                // holds() must not be asked inside a block that is absent. In EVENT with type 1,
                // the inner [more: ...] of the block for type 0 would otherwise find the status
                // byte unread and take it.
                readFields(isPresent && holds(condition));
                eat(']');
            } else if (const auto brace = layout.find_first_of("{ ", at); layout[brace] == '{') {
                // The first brace or space tells a list from a field: in "n{S id}" the brace comes
                // first, in "S id" the space after the letter.
                const auto count = readUntil("{");
                readList(isPresent, count);
            } else {
                const char kind = layout[at];
                // Passes over the letter and the one space after it.
                at += 2;
                const bool secret = eat('!');
                const std::string name(readUntil(",]}"));
                // An absent field has been passed over in the layout by now, and takes nothing
                // from the payload.
                if (isPresent) readField(kind, name, secret);
            }
        }
    }

    bool holds(std::string_view condition) {
        // One byte that is left is enough. If the block then needs more than there is, the request
        // gets a fault.
        if (condition == "more") return in.available() > 0;
        const auto equalsSign = condition.find('=');
        // A name that no earlier field has counts as 0, and would so fulfil a condition such as
        // "type=0".
        const auto value = std::to_string(request.number(condition.substr(0, equalsSign)));
        // The bars on both sides make only whole numbers match: for "type=15|16" the text is
        // "|15|16|", which contains "|16|" but not "|1|".
        return ("|" + std::string(condition.substr(equalsSign + 1)) + "|").find("|" + value + "|") != std::string::npos;
    }

    // Goes back to the start of the braces for each item, so the items' fields have the same
    // names. With n=2, "n{S id}" reads 4 bytes and adds two fields `id`. A count of 0 or less
    // reads none; one that is too big ends in a fault when the payload runs out. In a list with
    // "*", each round must read at least a byte, or the loop would not end.
    void readList(bool isPresent, std::string_view count) {
        const auto start = ++at;
        const auto times = isPresent && count != "*" ? request.number(count) : 0;
        for (int i = 0; isPresent && (count == "*" ? in.available() > 0 : i < times); i++) {
            at = start;
            readFields(true);
        }
        // Passes over the braces' content once more without reading. This finds the closing brace
        // even if the list was empty and the loop never ran.
        at = start;
        readFields(false);
        eat('}');
    }

    void readField(char kind, const std::string& name, bool secret) {
        // Must be set before anything is read, as run() names this field when the payload ends too
        // early.
        lastField = name;
        Request::Field field{name, 0, "", kind, secret};
        if (kind == 'B') field.number = in.readByte();
        if (kind == 'S') field.number = in.readShort();
        if (kind == 'I') field.number = in.readInt();
        if (kind == 'U') {
            // In the replacement below, the cast to uint8_t is needed: the bytes of letters
            // outside ASCII can be negative as a char, and std::iscntrl is undefined for those.
            field.text = in.readUTF();
            // A line break would begin a line of its own in the log, and in what other players read.
            std::ranges::replace_if(
                field.text, [](char c) { return std::iscntrl(uint8_t(c)); }, ' ');
        }
        if (kind == 'D') {
            const auto length = in.readShort();
            const auto data = in.readBytes(length);
            // These bytes keep their control characters, as line() prints only their count.
            field.text.assign(data.begin(), data.end());
        }
        // The field is added only once it is complete, and at once, since the next condition or
        // count may ask for it.
        request.fields.push_back(std::move(field));
    }

    std::string_view layout;
    size_t at = 0;  // how much of the layout has been used
    Request& request;
    myReader in;
    std::string lastField;
};

}  // namespace

// `connection` stays 0 here; received() sets it in the copy that it remembers.
Request decode(int opcode, Bytes payload) {
    Request request;
    request.opcode = opcode;
    // The payload must be in place before the FieldReader is made, which reads from it.
    request.payload = std::move(payload);
    if (const auto row = layouts.find(opcode); row != layouts.end()) {
        request.name = row->second.name;
        FieldReader(row->second.fields, request).run();
    } else {
        // The name stays empty, so isKnown() is false. received() logs such a request and then
        // throws, which closes the connection.
        request.fault = "no client sends this";
    }
    return request;
}

// The 0 for a missing field looks like a 0 that was sent. PARTY, for example, has no `id` when its
// type is 1. To tell the two apart, a caller can look at `type`, or at numbers(), which is empty
// for a missing field.
int64_t Request::number(std::string_view field) const {
    for (const auto& f : fields)
        if (f.name == field) return f.number;
    return 0;
}

// For a field of kind D this returns the raw bytes, and for a number an empty text.
std::string Request::text(std::string_view field) const {
    for (const auto& f : fields)
        if (f.name == field) return f.text;
    return "";
}

// Keeps the order of the payload, so lists from the same braces belong together: after "n{S id, B
// cat}", the entries of `id` and `cat` at the same place describe one item. The cast to int loses
// nothing, as a number has at most 4 bytes.
std::vector<int> Request::numbers(std::string_view field) const {
    std::vector<int> found;
    for (const auto& f : fields)
        if (f.name == field) found.push_back(int(f.number));
    return found;
}

// Empty texts are kept, so each text stays at the place that it had in the payload, as with the
// texts of a form in INPUT_SERVER.
std::vector<std::string> Request::texts(std::string_view field) const {
    std::vector<std::string> found;
    for (const auto& f : fields)
        if (f.name == field) found.push_back(f.text);
    return found;
}

// A secret shows only whether it is empty, as "" or ***. A change of this format also changes what
// is looked up in answers.json.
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
    // A fault follows in brackets, as in: DEL_CHAR type=1  [ends inside id]
    return fault.empty() ? line : line + "  [" + fault + "]";
}

}  // namespace server
