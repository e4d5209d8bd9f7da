// The bytes of every request. Opcodes and types are written as numbers, so that a wrong constant in the client shows.
#include <gtest/gtest.h>

#include "game/GameMidlet.h"
#include "game/GameScreen.h"
#include "map/LoadMap.h"
#include "net/GlobalService.h"
#include "platform/CRes.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "readers/ReadMessenge.h"
#include "server/net/Requests.h"
#include "social/ChatTabScreen.h"
#include "tests/support/Wire.h"
#include "ui/GameCanvas.h"
#include "ui/ListChar_Screen.h"
#include "ui/Menu.h"
#include "world/Player.h"

namespace {

// The fields as the server reads them: signed byte, short, int, text.
using Field = std::string;
// Keeps the low eight bits: -1 becomes 255, and 70,000 becomes 112. The braces make a text of one
// character, so B(0) is one zero byte and not an empty text.
Field B(int v) { return {char(v)}; }
// The high byte comes first: 301 is 1, 45. Larger numbers lose their upper bits, so 70,000 is
// written as 4464.
Field S(int v) { return {char(v >> 8), char(v)}; }
// Four bytes, the highest first: 70,000 is 0, 1, 17, 112.
Field I(int v) { return {char(v >> 24), char(v >> 16), char(v >> 8), char(v)}; }
// The length counts bytes, not characters: "Đảo" has three characters but is preceded by 6.
Field U(const std::string& v) { return S(int(v.size())) + v; }

struct Sent {
    int command;
    std::string payload;
    bool operator==(const Sent&) const = default;
};
// GoogleTest finds this by its name and calls it when a comparison fails. The payload is printed
// as numbers, since most of its bytes are not readable text.
void PrintTo(const Sent& s, std::ostream* out) {
    *out << s.command << ":";
    for (const char c : s.payload) *out << ' ' << int(c);
}

// Whatever is named in a request: a target, an item, a row of people.
struct Named : Object {
    // `make` passes its arguments on to this. `ID` holds only 16 bits, so 70,000 is 4464 there,
    // while `id` keeps the whole number.
    void create(int id_, int type = 0) {
        ID = int16_t(id_);
        id = id_;
        typeObject = int8_t(type);
    }
    int16_t ID = 0;
    int id = 0;
    int8_t typeObject = 0;
};

// Each pair is an id and a type, and the order of the entries is the order in the request.
Ref<mVector<Named>> list(std::initializer_list<std::pair<int, int>> entries) {
    const auto v = make<mVector<Named>>();
    for (const auto& [id, type] : entries) v->addElement(make<Named>(id, type));
    return v;
}

class Requests : public testing::Test {
protected:
    void SetUp() override {
        // Some requests tell the player to wait.
        mFont::loadmFont();
        GameCanvas::start();
        // Without a hero `shop_NPC` sends only its own message. With one it sends the position
        // first, so a hero left by another test would break the table.
        GameScreen::player = nullptr;
        // `Select_Char` sends nothing while this counts, and being static it would carry over from
        // test to test.
        GameCanvas::tickSelectChar = 0;
    }
    void TearDown() override { GameCanvas::stop(); }
    // Copies the recorded messages into a form that compares and prints well. The order of sending
    // is kept, so tests can check it too.
    std::vector<Sent> sent() const {
        std::vector<Sent> all;
        for (const auto& [command, payload] : outbox.sent) all.push_back({command, {payload.begin(), payload.end()}});
        return all;
    }
    Outbox outbox;
    // The service is one object for the whole program, so what it keeps in static fields has to be
    // reset in `SetUp`.
    GlobalService& service = *GlobalService::gI();
};

struct Row {
    const char* call;
    // Takes the service as a parameter, so the lambdas capture nothing and the table can be
    // written as plain data.
    std::function<void(GlobalService&)> send;
    Sent expected;
};
// Writes a call once and uses it twice: as text for the failure message and as code. Commas in a
// call or in its fields must stand within parentheses, or the preprocessor takes them for further
// arguments.
#define ROW(call, opcode, fields)                                    \
    Row {                                                            \
#call, [](GlobalService & s) { s.call; }, { opcode, fields } \
    }

TEST_F(Requests, EveryRequestHasItsLayout) {
    // Some requests take fields from the state of the game and not from their arguments. These
    // values differ from each other, so that a swapped field shows: 1234 and 7, for instance, come
    // back in `changeMapOk`.
    mGraphics::zoomLevel = 3;
    GameCanvas::isSuperLowGraphic = false;
    GameMidlet::DEVICE = 5;
    ListChar_Screen::IndexCharSelected = 2;
    GameCanvas::loadmap = make<LoadMap>();
    GameCanvas::loadmap->idMap = 1234;
    ReadMessenge::actionChangeMap = 7;
    // Comes back as the short in `Check_List_Pho_Bang`.
    ReadMessenge::IDDialogPhoBang = -1;
    const Field none;

    // Numbers such as 301 need two bytes, so a short written as a byte shows. Several rows exist
    // for one branch: `Buy_Item_Potion` sends the count only for types 116 and 118, `Party` sends
    // the id only for even types, `checkPlayInMap` passes over entries of type 1, and `load_image`
    // turns 10007 with 10000 into 26007, not 20007. `Archi_Daily` and `Thanh_Toan` write their
    // arguments in reverse order.
    const Row rows[] = {
        // Login, account and the list of heroes.
        ROW(Login("anna", "tarry", 1), -2,
            B(1) + U("anna") + U("tarry") + B(3) + U("1.2.9") + B(5) + B(2) + U("") + U(std::string(CRes::sign))),
        ROW(CheckVersion(), -6, none),
        ROW(Send_Data_List_Server(2), -107, B(2)),
        ROW(Register("anna", "tarry"), -26, U("anna") + U("tarry")),
        ROW(RegisterNew({"Anne", "", "Đảo"}), -103, U("Anne") + U("") + U("Đảo")),
        ROW(InputServer(-300, {"one", "two"}), -58, S(-300) + B(2) + U("one") + U("two")),
        ROW(InputServer(5, {}), -58, S(5) + B(0)),
        ROW(Select_Char(301, 1, 302), -9, S(301) + B(1) + S(302)),
        ROW(Del_Char(1, 301), -37, B(1) + S(301)),
        ROW(Create_Char("Anne", 5, 301, 302), -8, U("Anne") + B(5) + S(301) + S(302)),
        ROW(BeginGame(), -65, none),
        ROW(reDisconectWhy(), -84, none),
        ROW(send_GPS(), 61, U("") + U("")),
        ROW(Frist_Login("x"), -57, U("x")),
        ROW(Check_AFK(), -102, none),

        // Data tables, pictures and settings.
        ROW(get_DATA(31), -7, B(31)),
        ROW(GetTemplate(96, 301), 48, B(96) + S(301)),
        ROW(getDataPart(301), -82, S(301)),
        ROW(getDataInfoPotion(301), -105, S(301)),
        ROW(getDataEffAuto(301), -44, S(301)),
        ROW(getDataSkillEFf(0, 301), 74, B(0) + S(301)),
        ROW(load_image(5, 3000), -51, S(3005)),
        ROW(load_image(5, 10000), -51, S(10005)),
        ROW(load_image(10007, 10000), -51, S(26007)),
        ROW(Load_Image_New(4, 301), -92, B(4) + S(301)),
        ROW(Request_Image_Android(), -38, B(3)),
        ROW(Save_RMS_Server(0, 0), -33, B(0) + B(0)),
        ROW(Save_RMS_Server(1, 4, Bytes()), -33, B(1) + B(4) + S(0)),
        ROW(Save_RMS_Server(1, 4, Bytes({9, -8})), -33, B(1) + B(4) + S(2) + B(9) + B(-8)),
        ROW(Send_Type(-91, 3), -91, B(3)),
        ROW(Send_Type_ID(-91, 3, 4), -91, B(3) + B(4)),

        // Moves and maps.
        ROW(Obj_Move(301, -302), 1, S(301) + S(-302)),
        ROW(changeMapOk(), 0, S(1234) + B(7)),
        ROW(OkChangeMapLink(), 30, none),
        ROW(NextMap(301), 34, S(301)),
        ROW(Update_Num_Player_Map(), -70, none),
        ROW(Select_Area(0, 12), 23, B(0) + B(12)),
        ROW(checkPlayInMap(list({{301, 0}, {302, 1}, {303, 0}})), 46, S(301) + S(303)),
        ROW(Update_Part_Boat(), -62, none),
        ROW(Strait(3, 10), -72, B(3) + B(10)),
        ROW(Get_Xp_Map_Train(1), 9, B(1)),
        ROW(List_Skill_Map_Train(301), 22, S(301)),

        // Others on the map.
        ROW(char_info(301), -5, S(301)),
        ROW(monster_info(301), 4, S(301)),
        ROW(Show_Player_Info("Anne"), -42, U("Anne")),
        ROW(Exit_View(), -43, none),
        ROW(Move_To_Player(5, 70'000), -36, I(70'000)),
        ROW(Paint_Client(1, 0), 43, B(1) + B(0)),

        // People of the map, dialogs and quests.
        ROW(Dynamic_Menu(-301, 2, 3), -20, S(-301) + B(2) + B(3)),
        ROW(Choice_Dialog_server(-21, 1), -11, S(-21) + B(1)),
        ROW(quest(4, 301), -23, B(4) + S(301)),
        ROW(Get_Info_NPC(-301), -24, S(-301)),

        // Fights, points and drops.
        ROW(Player_Fire(301, 1, list({{302, 1}, {303, 1}})), 2, S(301) + B(1) + B(2) + S(302) + S(303)),
        ROW(Buff(301, 0, list({{302, 0}})), 20, S(301) + B(0) + B(1) + S(302)),
        ROW(Buff(301, 0, list({})), 20, S(301) + B(0) + B(0)),
        ROW(Fight(1, 301, 2), -35, B(1) + S(301) + B(2)),
        ROW(Set_PK(-1, 1), 14, B(-1) + B(1)),
        ROW(Update_Pk_Point(), -45, none),
        ROW(Player_Revice(1), 6, B(1)),
        ROW(Auto_revice(1), -71, B(1)),
        ROW(Get_Item_Map(301, 4), 12, S(301) + B(4)),
        ROW(Learn_Skill(0, 301), -28, B(0) + S(301)),
        ROW(Add_Point_Attribute(3, 301), -16, B(3) + S(301)),
        ROW(Add_Point_Skill(301, 302), -17, S(301) + S(302)),

        // Items, shops, chests, market and pets.
        ROW(Use_Potion(301), -13, S(301)),
        ROW(Buy_Item_Potion(5, 301, 302, 4), -18, B(5) + S(301) + S(302)),
        ROW(Buy_Item_Potion(116, 301, 302, 4), -18, B(116) + S(301) + S(302) + B(4)),
        ROW(Buy_Item_Potion(118, 301, 302, 4), -18, B(118) + S(301) + S(302) + B(4)),
        ROW(shop_NPC(-301), -19, S(-301)),
        ROW(Sell_Item(1, 301, 4, 302), -21, B(1) + S(301) + B(4) + S(302)),
        ROW(Use_Item(301, 3), -22, S(301) + B(3)),
        ROW(Chest(2, 301, 4, 70'000), -32, B(2) + S(301) + B(4) + I(70'000)),
        ROW(Ship(1), -53, B(1)),
        ROW(ghost(4), -55, B(4)),
        ROW(Use_Item_Shop(301, 4), -60, S(301) + B(4)),
        ROW(Send_Pet(4, 1, 301), -80, B(4) + B(1) + S(301)),
        ROW(Send_Pet(3), -80, B(3)),
        ROW(Use_Catch(301, 302), -87, S(301) + S(302)),
        ROW(Huy_hieu(3, 1, 301), -95, B(3) + B(1) + S(301)),
        ROW(EventMoon(301, 5), 41, S(301) + B(2)),
        ROW(Market(1, -1, 301, 4, 302), 44, B(1) + B(-1) + S(301) + B(4) + S(302)),
        ROW(get_Info_Clan_Dao(), 63, none),
        ROW(Use_Item_BOX_CHOICE(301, 4, 2), 69, S(301) + B(4) + B(2)),

        // Upgrades, splits and trade.
        ROW(Upgrade_Item(2, 301, 1), -48, B(2) + S(301) + B(1)),
        ROW(Upgrade_Super_Item(6, 301, 1, 9), 66, B(6) + S(301) + B(1) + B(9)),
        ROW(Upgrade_Dial(14, 301, 1, 9), -94, B(14) + S(301) + B(1) + B(9)),
        ROW(Upgrade_Skin(1, 105, 301, 2, 3), 81, B(1) + B(105) + S(301) + B(2) + B(3)),
        ROW(Upgrade_Skin(4, 301), 81, B(4) + S(301)),
        ROW(Upgrade_Skin(2, list({{301, 105}, {302, 7}})), 81, B(2) + B(2) + S(301) + B(105) + S(302) + B(7)),
        ROW(Upgrade_Skin(2, list({})), 81, B(2) + B(0)),
        ROW(Upgrade_Skin(6, 300, list({{301, 7}, {302, 7}})), 81, B(6) + S(300) + B(2) + S(301) + S(302)),
        ROW(rebuild_Item(4, 5, 301, 3, 302), -67, B(4) + B(5) + S(301) + B(3) + S(302) + S(-1)),
        ROW(rebuild_Item(4, 7, 301, 3, 302, 303), -67, B(4) + B(7) + S(301) + B(3) + S(302) + S(303)),
        ROW(rebuild_Item_DIAL(4, 7, 301, 3, 302, 303), -67, B(4) + B(7) + S(301) + B(3) + S(302) + S(303)),
        ROW(Split_Item(1, 0, 301, 3, 302), -50, B(1) + B(0) + S(301) + B(3) + S(302)),
        ROW(Relic_Upgrade(9, 301, 104, 302), 45, B(9) + S(301) + B(104) + S(302)),
        ROW(ChuyenHoa(1, 301, 302), -77, B(1) + S(301)),
        ROW(ChuyenHoa(2, 301, 302), -77, B(2) + S(301) + S(302)),
        ROW(ChuyenHoa(3, 301, 302), -77, B(3) + S(301) + S(302)),
        ROW(Hanh_Trinh(2, 301), 79, B(2) + S(301)),
        ROW(One_Point_Max_Level(0, 301), 49, B(0) + S(301)),
        ROW(Trade(1, 301, 6, 70'000, "x"), -49, B(1) + S(301) + B(6) + I(70'000)),
        ROW(Trade(2, 0, 0, 1, "hello"), -49, B(2) + U("hello")),
        ROW(Trade(3, 301, 6, 1, "x"), -49, B(3)),
        ROW(Trade(6, 301, 0, 1, "x"), -49, B(6) + S(301) + B(0) + I(1)),

        // Chat, friends, party, clan and crew.
        ROW(chatTab("Anne", "ahoy"), 18, U("Anne") + U("ahoy")),
        ROW(World_Chanel(1, "ahoy"), -46, B(1) + U("ahoy")),
        ROW(Friend(2, 70'000), -29, B(2) + I(70'000)),
        ROW(Party(0, 301), -25, B(0) + S(301)),
        ROW(Party(1, 301), -25, B(1)),
        ROW(Party(2, 301), -25, B(2) + S(301)),
        ROW(Party(3, 301), -25, B(3)),
        ROW(Party(4, 301), -25, B(4) + S(301)),
        ROW(Party(5, 301), -25, B(5)),
        ROW(Party(6, 301), -25, B(6) + S(301)),
        ROW(ListFromServer(3, 2, 1), -30, B(3) + B(2) + B(1)),
        ROW(Send_Sudo(3), -108, B(3)),
        ROW(Clan_Fight(1, 301, 2), 101, B(1) + S(301) + B(2)),
        ROW(Clan_Fight_List_Mem(6, list({{301, 0}, {70'000, 0}, {303, 0}})), 101,
            B(6) + B(3) + S(301) + S(70'000) + S(303)),
        ROW(Quick_Chat_Tower(2, 5, 4, "Anne"), 51, B(2) + B(5) + B(4) + U("Anne")),
        ROW(Quick_Chat_Game(5), 52, B(5)),
        ROW(Giaotiep_FormServer(2, 301, 0), 59, B(2) + S(301) + B(0)),

        // Events, wheels, rewards, top-up, arena and bounties.
        ROW(Archi_Daily(5, 1), 37, B(1) + B(5)),
        ROW(cmd_Event(1), 47, B(1)),
        ROW(Quayso(3), 54, B(3)),
        ROW(Daily_Login(2), 60, B(2)),
        ROW(cmd_TrangTri(4, 1), 75, B(4) + B(1)),
        ROW(Quay_oc_sen(4), 77, B(4)),
        ROW(TaiXiu(0, 1, 500'000, 2, 3), 80, B(0) + B(1) + I(500'000) + B(2) + B(3)),
        ROW(TaiXiu(0, 3), 80, B(0) + B(3)),
        ROW(VotBanhChung(1, 2, 3), 80, B(1) + B(2) + B(3)),
        ROW(QuayWC(4), 82, B(4)),
        ROW(Thanh_Toan("token", "id"), 99, U("id") + U("token")),
        ROW(PvP(5), -63, B(5)),
        ROW(Buy_Gem("serial", "code"), -68, U("serial") + U("code")),
        ROW(Check_List_Pho_Bang(1), -74, B(1) + S(-1)),
        ROW(Room_Wanted(-1), -85, B(-1)),
        ROW(Chest_Wanted(0, 301), -86, B(0) + S(301)),
        ROW(Send_Wanted_Poster(3, -1), -89, B(3) + S(-1)),
        ROW(Send_Wanted_Poster_Action(5, 301, 3), -89, B(5) + S(301) + B(3)),
        ROW(Send_Nhan_NapTheScr(1, 9), -90, B(1) + B(9)),
        ROW(Send_Nhan_TichTieuScr(1, 9), -96, B(1) + B(9)),
        ROW(Send_Nhan_TichLuyCongDon(1, 301), -97, B(1) + S(301)),
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.call);
        // Emptied before each row, so the comparison also fails if a call sends nothing or sends
        // two messages.
        outbox.sent.clear();
        row.send(service);
        EXPECT_EQ(sent(), std::vector{row.expected});
        // The local server has a table of the layouts of its own, by which it must understand the request.
        const auto& payload = row.expected.payload;
        // An empty fault means that the server could read the expected bytes. This tests the table
        // above against the server's, independently of what the client sent.
        EXPECT_EQ(server::decode(row.expected.command, {payload.begin(), payload.end()}).fault, "");
    }

    GameCanvas::isSuperLowGraphic = true;
    outbox.sent.clear();
    service.Login("", "", 0);
    // The first six bytes are the type, two empty texts of two bytes each, and the byte that was 3
    // in the table above. With super low graphics it is 0.
    EXPECT_EQ(sent().at(0).payload.substr(0, 6), B(0) + U("") + U("") + B(0));
    GameCanvas::isSuperLowGraphic = false;
}

// The requests of clans and crews begin with their type, which decides on the other fields.
TEST_F(Requests, TheTypeOfAClanOrCrewRequestDecidesOnItsFields) {
    // The same arguments are cut to different widths: 70,000 stays whole as an int, becomes 4464
    // as the short of a potion and 112 as the byte of a point.
    const Field text = U("Anne") + B(5), person = U("Anne") + I(70'000), id = I(70'000), point = B(5) + B(70'000),
                potion = S(70'000) + B(5);
    // Types that are not listed, such as 4, 8 and 9, send their type byte and nothing else.
    const std::map<int, Field> clan = {{0, text},   {1, text}, {2, text}, {3, text}, {5, text},    {6, point},
                                       {7, person}, {10, id},  {11, id},  {12, id},  {14, potion}, {16, person}};
    // One number can mean different fields for a clan and for a crew: 16 carries a name and an int
    // there, but a name and a byte here. The tables cannot be merged.
    const std::map<int, Field> crew = {{2, text},    {3, text},  {5, text},  {6, point},   {10, id}, {12, id},
                                       {14, potion}, {15, text}, {16, text}, {18, person}, {19, id}, {20, person}};
    // Gives no fields for a type that is not listed, where `at` alone would throw.
    const auto after = [](const std::map<int, Field>& fields, int type) {
        return fields.contains(type) ? fields.at(type) : Field();
    };
    // Goes past both ends of the tables, whose types run from 0 to 20, so that unknown types are
    // covered too.
    for (int type = -1; type <= 21; type++) {
        outbox.sent.clear();
        service.Clan_CMD(int8_t(type), "Anne", 70'000, 5);
        service.Sudo_CMD(int8_t(type), "Anne", 70'000, 5);
        EXPECT_EQ(sent(), (std::vector<Sent>{{-52, B(type) + after(clan, type)}, {-108, B(type) + after(crew, type)}}));
    }
}

TEST_F(Requests, SomeRequestsAreNotSentAndOthersOnlyOnce) {
    // An attack on nobody is dropped, unlike a `Buff` with an empty list, which the table above
    // expects with a count of 0.
    service.Player_Fire(301, 1, list({}));
    EXPECT_TRUE(sent().empty());

    // The first call sets the counter to 100, and the second is refused because of it. No tick
    // passes between them, so the counter still stands at 100 below.
    service.Select_Char(1, 0, 0);
    service.Select_Char(2, 0, 0);
    EXPECT_EQ(sent().size(), 1u);
    EXPECT_EQ(GameCanvas::tickSelectChar, 100);

    // Starts at a value other than the expected one, so that the change must come from `Fight`.
    GameCanvas::tickAction = 1;
    service.Fight(0, 1, 0);
    EXPECT_EQ(GameCanvas::tickAction, 4500);
}

TEST_F(Requests, AFailureKeepsWhatWasWritten) {
    const auto gap = make<mVector<Named>>();
    gap->addElement(make<Named>(301));
    // Writing fails at this entry. What came before it is still sent, so the server gets 301,
    // while 303 behind the gap is missing.
    gap->addElement(nullptr);
    gap->addElement(make<Named>(303));
    service.checkPlayInMap(gap);
    // Here the failure comes at the list itself, after the type was written, so the message holds
    // the type alone.
    service.Upgrade_Skin(2, Ref<mVector<Named>>());
    EXPECT_EQ(sent(), (std::vector<Sent>{{46, S(301)}, {81, B(2)}}));

    // A request is not sent when a list or a text in it is too long for its count.
    outbox.sent.clear();
    const auto crowd = make<mVector<Named>>();
    // The count is a signed byte, so 127 entries are the most it can carry, and 128 are one too
    // many.
    for (int i = 0; i < 128; i++) crowd->addElement(make<Named>(i));
    service.Buff(1, 0, crowd);
    // One byte more than the 32,767 that a signed short can give as length.
    service.chatTab("Anne", std::string(32'768, 'x'));
    EXPECT_TRUE(sent().empty());
    // With one entry less the same list goes through, which shows the exact limit.
    crowd->removeElementAt(0);
    service.Buff(1, 0, crowd);
    // Four bytes come first: the skill as a short, a byte and the count. Then follow two bytes for
    // each of the 127 targets, 258 in all.
    EXPECT_EQ(sent().at(0).payload.size(), 4u + 2 * 127);
}

TEST_F(Requests, AShopHearsWhereTheHeroIs) {
    GameScreen::player = make<Player>();
    // Does not fit in a short, so the low 16 bits are sent: 70,001 arrives as 4465.
    GameScreen::player->x = 70'001;
    GameScreen::player->y = 302;
    service.shop_NPC(-5);
    // The order matters: the position goes out as a move, opcode 1, before the shop is asked for.
    EXPECT_EQ(sent(), (std::vector<Sent>{{1, S(70'001) + S(302)}, {-19, S(-5)}}));
}

TEST_F(Requests, PublicChatAndTheDevelopersWords) {
    GameScreen::player = make<Player>();
    GameCanvas::chatTabScr = make<ChatTabScreen>();
    service.chatPopup("ahoy");
    EXPECT_EQ(sent(), (std::vector<Sent>{{17, U("ahoy")}}));
#ifdef DEVELOPER_TOOLS
    // 772 and 774 bring one more message before the chat text. Their neighbours 771 and 775 show
    // that other numbers do not.
    for (const int hair : {771, 772, 774, 775}) {
        outbox.sent.clear();
        GameScreen::player->hair = int16_t(hair);
        service.chatPopup("super");
        EXPECT_EQ(sent().size(), hair == 772 || hair == 774 ? 2u : 1u) << hair;
        // The text itself is sent in every case, and as the last message.
        EXPECT_EQ(sent().back(), (Sent{17, U("super")}));
    }
    outbox.sent.clear();
    // This word stays in the client and does not reach the server as chat.
    service.chatPopup("test");
    EXPECT_TRUE(sent().empty());
#endif
}

TEST(Chat, ATextMayBeAnEmoticon) {
    // The result is 20 plus the number after "et", which must open the text in small letters. Two
    // digits count up to 14, so "et14 xyz" gives 34. For 15 and above only the first digit counts,
    // so "et15" and "et19" both give 21. Whatever follows the digits is ignored, and -1 means that
    // the text is no emoticon.
    const std::pair<const char*, int> cases[] = {
        {"et0", 20},   {"et1", 21}, {"et9!", 29}, {"et10", 30}, {"et14 xyz", 34}, {"et15", 21}, {"et19", 21},
        {"et3ab", 23}, {"et", -1},  {"", -1},     {"eta", -1},  {"Et1", -1},      {"xet1", -1}, {"età", -1},
    };
    for (const auto& [text, number] : cases) EXPECT_EQ(GlobalService::CheckEmotion(text), number) << text;
}

}  // namespace
