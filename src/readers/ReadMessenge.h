#pragma once
#include <array>

#include "platform/handles.h"
#include "platform/myReader.h"
#include "ui/AvMain.h"

class InfoMemList;
class Item;
class ItemBoat;
class ItemFashion;
class ItemHair;
class MainItem;
class MainMaterial;
class MainObject;
class MainQuest;
class Message;
class Potion;
class Quest_Potion;
class Skill_Info;
class iCommand;
class mImage;

// Reads the messages of the server and changes the game accordingly. Each message has a method of its own. When a
// message is too short, its method stops at the end of the bytes; what it has already changed stays changed.
//
// The reader also owns the commands that may outlive their screen: answers to dialogs, confirmations, help pages.
class ReadMessenge : public AvMain {
public:
    void commandPointer(int index, int subIndex) override;

    // Login and the list of heroes.
    void ListChar(const Ref<Message>& msg);
    void login_Ok(const Ref<Message>& msg);
    void Register(const Ref<Message>& msg);
    void registerNew(const Ref<Message>& msg);
    void Del_Char(const Ref<Message>& msg);
    void Frist_Login(const Ref<Message>& msg);
    void Update_User_Ok(const Ref<Message>& msg);
    void Input_password(const Ref<Message>& msg);
    void disconnect_Why(const Ref<Message>& msg);
    void DonotAutoReconnect(const Ref<Message>& msg);
    void dataListServer(const Ref<Message>& msg);

    // Data tables, versions and settings.
    void getData(const Ref<Message>& msg);
    void Check_Data_Ver(const Ref<Message>& msg);
    void Save_RMS_Server(const Ref<Message>& msg);
    void getTemplate(const Ref<Message>& msg);
    void getDataInfoPotion(const Ref<Message>& msg);
    void infoFashion(const Ref<Message>& msg);
    void Get_Monster_Tem(const Ref<Message>& msg);
    void Get_Potion_Tem(const Ref<Message>& msg, int8_t type);
    void Update_Potion_Tem(const Ref<Message>& msg, int8_t type);
    void Get_Name_Attributes(const Ref<Message>& msg);
    void Get_Data_Char_Part(const Ref<Message>& msg);
    void Get_Data_Name_Map(const Ref<Message>& msg);
    void Get_Data_Name_Potion_Quest(const Ref<Message>& msg);
    void Get_Data_Item_Map(const Ref<Message>& msg);
    void Get_Data_Upgrade(const Ref<Message>& msg);
    void Get_Skill_Player(const Ref<Message>& msg);
    Ref<Skill_Info> readSkillInfo(const Ref<Message>& msg);

    // Pictures and effect data.
    void loadImage(const Ref<Message>& msg);
    void LoadImageNew(const Ref<Message>& msg);
    void SaveImageAndroid(const Ref<Message>& msg);
    void resetValueUpdateImage(const Ref<Message>& msg);
    void LoadImageAndroidOk(const Ref<Message>& msg);
    void loadDataEff(const Ref<Message>& msg);
    void getDataEff(const Ref<Message>& msg);
    void ReadPartNew(const Ref<Message>& msg);

    // Skills, levels and other players.
    void Learn_Skill(const Ref<Message>& msg);
    void Max_Level(const Ref<Message>& msg);
    void ShowInfoPlayer(const Ref<Message>& msg);

    // Maps and crossings.
    void ChangeMap(const Ref<Message>& msg);
    void ChangeMapNonData(const Ref<Message>& msg);
    void Strait(const Ref<Message>& msg);
    void Ok_Change_Map_Link(const Ref<Message>& msg);
    void ChangeArea(const Ref<Message>& msg);
    void AreaStatus(const Ref<Message>& msg);
    void updateNumPlayerMap(const Ref<Message>& msg);
    void setWeather(const Ref<Message>& msg);
    void readChangeMapNew(const Ref<Message>& msg, int16_t idmap);
    void readChangeMapNonData(const Ref<Message>& msg, int16_t idmap);
    bool setMapSea(int id);          // returns whether the map lies behind a sea; if so, the hero boards a ship
    bool check_IDMap_PVP();          // whether this map begins a duel with a countdown
    void LoadStrait(bool isFinish);  // lays out the strait for a crossing, or the last part of it

    // Who is on the map.
    void ObjectMove(const Ref<Message>& msg);
    void char_info(const Ref<Message>& msg);
    void remove_Char(const Ref<Message>& msg);
    void monsterInfo(const Ref<Message>& msg);
    void List_NPC(const Ref<Message>& msg);
    void charWearing(const Ref<Message>& msg);
    void Boat_In_Map(const Ref<Message>& msg);
    void update_Part_Boat(const Ref<Message>& msg);
    void UpdateNameNPC(const Ref<Message>& msg);
    void TypeNpcEvent(const Ref<Message>& msg);
    void Weapon_fashion(const Ref<Message>& msg);
    void Pet(const Ref<Message>& msg);
    void updateIndexView();  // numbers the players of each team, for the places of their bars on a spectator's screen
    // Reads the last fields of a message: the numbers of a figure's animated parts, or -1 for those that are missing.
    static void readAnimatedParts(myReader& in, MainObject& obj);

    // What lies on the map.
    void Item_Drop(const Ref<Message>& msg);
    void GetItemMap(const Ref<Message>& msg);
    void GetItemMapGlade(const Ref<Message>& msg);
    void remove_Obj(const Ref<Message>& msg);
    void TimeItemDrop(const Ref<Message>& msg);

    // The hero.
    void Main_char_Info(const Ref<Message>& msg);
    void readAttribute(const Ref<Message>& msg);
    void UpdateInfoMaincharInfo(const Ref<Message>& msg);
    void resetPlayer();   // makes the hero, and asks the server for his settings
    void getInfoEquip();  // writes the attributes on the equipment page anew
    // Called when the hero gains a level:
    void setHelp();  // shows the hint for this level
    void setUpLv();  // turns the required level from orange to blue on equipment that he may wear from now on

    // Fights.
    void Fire_Object(const Ref<Message>& msg);
    void Fire_Object_NEW(const Ref<Message>& msg);
    void MonsterNoneFocus(const Ref<Message>& msg);
    void diePlayer(const Ref<Message>& msg);
    void Revice_Player(const Ref<Message>& msg);
    void Set_XP(const Ref<Message>& msg);
    void Set_XP_Skill(const Ref<Message>& msg);
    void Get_Xp_Map_Train(const Ref<Message>& msg);
    void update_MP_HP(const Ref<Message>& msg);
    void update_PK(const Ref<Message>& msg);
    void update_List_Pk(const Ref<Message>& msg);
    void update_Pk_Point(const Ref<Message>& msg);
    void Skill_Map_Train(const Ref<Message>& msg);
    void MonsterDie(const Ref<Message>& msg);
    void Teleport_Boss(const Ref<Message>& msg);
    void ghost(const Ref<Message>& msg);
    void Auto_Revice(const Ref<Message>& msg);

    // Effects and buffs.
    void Effect_Obj(const Ref<Message>& msg);
    void Buff(const Ref<Message>& msg);
    void SkillSpec(const Ref<Message>& msg);
    void addHP_EffSkill(const Ref<Message>& msg);
    void comboSkill(const Ref<Message>& msg);
    void Party_Buff(const Ref<Message>& msg);
    void update_MP_HP_Eff(const Ref<Message>& msg);
    void Eff_Kich_An(const Ref<Message>& msg);
    void Count_Kick_Ava(const Ref<Message>& msg);

    // Dialogs, menus and quests.
    void check_AFK(const Ref<Message>& msg);  // not used
    void CMD_test(const Ref<Message>& msg);
    void GiaoTiep_FormServer(const Ref<Message>& msg);
    void Dialog_More_server(const Ref<Message>& msg);
    void Dynamic_Menu(const Ref<Message>& msg);
    void List_Quest(const Ref<Message>& msg);
    void get_Info_NPC(const Ref<Message>& msg);
    void Notify_Server(const Ref<Message>& msg);
    void NumItemQuest(const Ref<Message>& msg);
    void Help_From_Server(const Ref<Message>& msg);
    void Input_server(const Ref<Message>& msg);
    void Diaolog_time(const Ref<Message>& msg);
    void NewDialog(const Ref<Message>& msg);
    Ref<MainQuest> QuestAdd(const Ref<Message>& msg);
    Ref<MainQuest> QuestCurrent(const Ref<Message>& msg);
    Ref<MainQuest> QuestFinish(const Ref<Message>& msg);
    // Give a command its picture, and return the command.
    Ref<iCommand> setImgCmdNew(const Ref<iCommand>& cmd, int16_t idImage);
    Ref<iCommand> setfraIComment(int8_t kind, int16_t idImage, const Ref<iCommand>& cmd);

    // The bag, the chest and single items.
    void update_Inventory(const Ref<Message>& msg);
    void update_Chest(const Ref<Message>& msg);
    void use_Potion(const Ref<Message>& msg);
    void update_Inven_Clan(const Ref<Message>& msg);
    void update_InVen_Or_Chest(const Ref<Message>& msg, const Ref<mVector<MainItem>>& vec, int8_t typeInvenOrChest);
    // Shows how the hero's money, gems and tickets change when he gets these new sums. The caller sets them.
    void updateMoney(int64_t xu, int luong, int ticket);
    // Each reads one item. `isShop` says that it is for sale.
    Ref<Item> readUpdateItem(const Ref<Message>& msg, bool isShop);
    Ref<Potion> readUpdatePotion(const Ref<Message>& msg, bool isShop, int8_t cat);
    Ref<Quest_Potion> readUpdateQuestPotion(const Ref<Message>& msg);
    Ref<MainMaterial> readUpdateMaterial(const Ref<Message>& msg, bool isShop);
    Ref<ItemBoat> readUpdateItemBoat(const Ref<Message>& msg);
    Ref<ItemHair> readUpdateItemHair(const Ref<Message>& msg, int8_t typeObj);
    Ref<ItemFashion> readUpdateItemFashion(const Ref<Message>& msg);
    Ref<MainItem> readUpdatePotionMarket(const Ref<Message>& msg, int8_t cat);

    // Shops, trade, market and auction.
    void Shop_NPC(const Ref<Message>& msg);
    void Buy_Item_Shop(const Ref<Message>& msg);
    void Buy_Potion_Ok(const Ref<Message>& msg);
    void Ship(const Ref<Message>& msg);
    void Trade(const Ref<Message>& msg);
    void Market(const Ref<Message>& msg);
    void ListDauGia(const Ref<Message>& msg);

    // Upgrades.
    void Upgrade_Item(const Ref<Message>& msg);
    void UpgradeSuper_Item(const Ref<Message>& msg);
    void Upgrade_Dial(const Ref<Message>& msg);
    void Upgrade_Skin(const Ref<Message>& msg);
    static Ref<iCommand> declineButton();  // closes a question about a price
    void Split_Join_Item(const Ref<Message>& msg);
    void RebuildItem(const Ref<Message>& msg);
    void ChuyenHoa(const Ref<Message>& msg);
    void upgradeRelic(const Ref<Message>& msg);
    void Split_Item(const Ref<Message>& msg);
    void Join_Item(const Ref<Message>& msg);
    void openGhepnhieu(const Ref<Message>& msg);

    // Chat, clan, crew, party and friends.
    void ChatPopup(const Ref<Message>& msg);
    void ChatTab(const Ref<Message>& msg);
    void OpenMessenger(const Ref<Message>& msg);
    void QuickChat(const Ref<Message>& msg);
    void Clan(const Ref<Message>& msg);
    void Read_Sudo(const Ref<Message>& msg);
    void Party(const Ref<Message>& msg);
    void Friend(const Ref<Message>& msg);
    void ListPlayerServer(const Ref<Message>& msg);
    void readMemInCLan(const Ref<Message>& msg);
    void read_Data_Chat(const Ref<Message>& msg, int8_t tab);

    // Duels, arenas and clan wars.
    void Fight(const Ref<Message>& msg);
    void PvP(const Ref<Message>& msg);
    void UpdatePvpPoint(const Ref<Message>& msg);
    void TimeShow(const Ref<Message>& msg);
    void List_Player_Check(const Ref<Message>& msg);
    void PvP_Thong_Bao(const Ref<Message>& msg);
    void Table_Match(const Ref<Message>& msg);
    void updateXP_Arena(const Ref<Message>& msg);
    void UpdateTower(const Ref<Message>& msg);
    void updatePoint_WorldWar(const Ref<Message>& msg);
    void getDamList(const Ref<Message>& msg);
    void getInfoClanDao(const Ref<Message>& msg);
    void getThanhTich(const Ref<Message>& msg);
    void title_Map_Fight(const Ref<Message>& msg);
    void vongsinhtu(const Ref<Message>& msg);
    void Clan_Fight(const Ref<Message>& msg);

    // Wheels, gifts, events and bounties.
    void Quay_So(const Ref<Message>& msg);
    void Quay_WC(const Ref<Message>& msg);
    void Quay_oc_sen(const Ref<Message>& msg);
    void Event(const Ref<Message>& msg);
    void Shop_IconClanVip(const Ref<Message>& msg);
    void CountDown_Ticket(const Ref<Message>& msg);
    void Open_Box(const Ref<Message>& msg);
    void Archi_Daily(const Ref<Message>& msg);
    void daily_Bonus(const Ref<Message>& msg);
    void Potion_Choice(const Ref<Message>& msg);
    void cmdEvent(const Ref<Message>& msg);
    void ReadEventTrangTri(const Ref<Message>& msg);
    void ReadTrongCay(const Ref<Message>& msg);
    void glade_Event(const Ref<Message>& msg);
    void listGiftArea(const Ref<Message>& msg);
    void gps(const Ref<Message>& msg);
    void Thanh_Toan(const Ref<Message>& msg);
    void Nap_The(const Ref<Message>& msg);
    void Hanh_Trinh(const Ref<Message>& msg);
    void ListTichNapThe(const Ref<Message>& msg);
    void ListTichTieu(const Ref<Message>& msg);
    void ListTichCongDon(const Ref<Message>& msg);
    void Wanted(const Ref<Message>& msg);
    void ChestWanted(const Ref<Message>& msg);
    void ListWantedServer(const Ref<Message>& msg);
    static Ref<InfoMemList> ReadInfoMemWantedWarrant(const Ref<Message>& msg);
    static Ref<InfoMemList> ListWantedServerTypeViewInfo(const Ref<Message>& msg, int8_t kind);

    // For developers: give the hero's first three skills the effects that the skills of another class have at level 5,
    // 10, 15 or 20. `subIndex` is the number of that class.
    void setEffSkill5(int subIndex);
    void setEffSkill10(int subIndex);
    void setEffSkill15(int subIndex);
    void setEffSkill20(int subIndex);

    // The numbers of these effects: a row for each class, a column for each skill.
    using SkillTable = std::array<std::array<int16_t, 3>, 5>;
    SkillTable hardcodeSkill5{{{33, 35, 37}, {15, 29, 122}, {44, 48, 50}, {51, 53, 55}, {58, 66, 68}}};
    SkillTable hardcodeSkill10{{{83, 84, 85}, {86, 87, 123}, {124, 125, 12}, {52, 63, 56}, {126, 127, 69}}};
    SkillTable hardcodeSkill15{{{180, 181, 182}, {183, 184, 185}, {186, 187, 188}, {189, 190, 191}, {192, 193, 194}}};
    SkillTable hardcodeSkill20{{{212, 213, 214}, {215, 216, 217}, {218, 219, 220}, {221, 222, 223}, {224, 225, 226}}};

    // The message with the next map waits here while the hero boards the ship that takes him there.
    Ref<Message> msgLuu;
    int16_t idMapLuu = 0;  // the number of that map
    // How high the next change of hit points or mana is shown, in pixels: 0, 10 and 20 in turn, so that one number does
    // not hide another.
    int lechYNum = 0;
    // A byte that the game sends when it has entered a map; always 0.
    inline static ofHero<int8_t> actionChangeMap = 0;
    // Whether msgLuu comes without the map's data, as ChangeMapNonData reads it.
    inline static ofRun<bool> isNondata = false;
    // New skills are numbered in turn. The next one gets this number.
    inline static ofHabit<int16_t> indexHotKeySkill = 0;
    // The id of the dialog that the server has opened last.
    inline static ofHero<int16_t> IdDialog = -1;
    // The id of the item whose upgrade the player was last asked to confirm.
    inline static ofHero<int16_t> idItemUpgrade = 0;
    // The ids of the two items of a transfer. The names mean "low level" and "high level", but they are the wrong way
    // round.
    inline static ofHero<int16_t> idLvthap = -1;   // the item that gives its upgrade level away
    inline static ofHero<int16_t> idLvCao = -1;    // the item that gets this level
    inline static ofHero<int8_t> numCuonghoa = 0;  // the level that it got in the last transfer
    // The id of the question whether the hero is ready for a dungeon.
    inline static ofHero<int16_t> IDDialogPhoBang = -1;
    // The y at which ships lie on this map.
    inline static ofHero<int> yBoatMap = 0;
    // For how many more ticks LoadMap::placeLateScenery looks for scenery to place. Each template of scenery that comes
    // sets this to 30.
    inline static ofHero<int> timeLoadItemMap = -1;
    // The pictures of the arrows that the player has to press on a crossing.
    inline static ofRun<Array<Ref<mImage>>> mImgCapStrait;
    // An entry that the server adds to the menu over another player: its number, or -1 for none, and its caption.
    inline static ofRun<int8_t> ID_GiaoTiep_Server = -1;
    inline static ofRun<std::string> Str_GiaoTiep_Server;
    // What the last message for CMD_test held.
    inline static ofRun<Bytes> mtest;
    // Entries of the developers' menu.
    inline static ofRun<Ref<iCommand>> cmdOffInterface, cmdOffChat, cmdOffName, cmdOffAll, cmdShowPos, cmdShowSysout,
        cmdShowIpLocal, cmdShowInTabAdmin, cmdSetSkillEff15, cmdSetSkillEff20;

    // Many messages have a byte for an action or a kind. Its values follow, under the name of the method that reads it.
    // Requests with the same opcode use the same values, unless GlobalService declares others.

    // Learn_Skill.
    static constexpr int8_t SKILL_LEARN = 0, SKILL_ADD = 1, SKILL_UPDATE_XP = 2, SKILL_DEL = 3;
    // Max_Level.
    static constexpr int8_t MAX_UPDATE_ALL = 0, MAX_UPDATE_ONE = 1, MAX_OPEN = 2;
    // Dialog_More_server: the kind of dialog.
    static constexpr int8_t DIALOG_CLOSE = 0, DIALOG_DOWNLOAD = 1, DIALOG_NORMAL = 2, DIALOG_TIME = 3, DIALOG_RUBY = 4;
    // Dynamic_Menu: the kind of menu.
    static constexpr int8_t MENU_NORMAL = 0, MENU_IMAGE = 1, MENU_NPC = 2, MENU_ITEM = 3, MENU_SKILL = 4,
                            MENU_IMAGE_NEW = 5, MENU_IMAGE_COLOR = 6;
    // Not used. MainQuest has the values for the status of a quest.
    static constexpr int8_t STATUS_QUEST_MAP = 1;
    // List_Quest. The client sends QUEST_ADD to take a quest, QUEST_DEL to drop it, QUEST_ACTION_FINISH to end it.
    static constexpr int8_t QUEST_ALL = 0, QUEST_ADD = 1, QUEST_DEL = 2, QUEST_FINISH = 3, QUEST_ACTION_FINISH = 4,
                            QUEST_ACTION_SHOW_DIALOG = 5;
    // remove_Char: how the player leaves.
    static constexpr int8_t REMOVE_TELEPORT = 1, REMOVE_LINK_MAP = 2, REMOVE_MAP_SEA = 3;
    // Pet.
    static constexpr int8_t PET_CREATE = 0, PET_REMOVE = 1, PET_USE_SKILL = 2, PET_INVEN = 3, PET_USE = 4;
    // Strait.
    static constexpr int8_t CAPCHAR_STRAIT = 0, CAPCHAR_STRAIT_FAIL = 1, CAPCHAR_STRAIT_FINISH = 2,
                            CAPCHAR_GOTO_SKY = 3, CAPCHAR_GOTO_SKY_FAIL = 4, CAPCHAR_GOTO_SKY_FINISH = 5;
    // Auto_Revice.
    static constexpr int8_t AU_REVICE = 1;
    // Effect_Obj.
    static constexpr int8_t EFF_LV_UP = 0, EFF_HOA_THU = 1, EFF_GET_MONEY_VUON_CAM = 2, EFF_SET_NAVIGATOR = 3,
                            EFF_BOOM_GUNNER = 4, EFF_PHAN_DAM_SWORDMAN = 5, EFF_CUB_BUFF = 6, EFF_GLADE_BUFF_HP = 7,
                            EFF_GLADE_BUFF_HP_BOSS = 8, EFF_GLADE_DAM_BOSS = 9, EFF_GLUTTON = 10, EFF_BI_BE = 11,
                            EFF_NEM_CATCH_OK = 12, EFF_NEM_CATCH_FAIL = 13, EFF_TOWER_TRU_TREN = 14,
                            EFF_TOWER_TRU_DUOI = 15, EFF_CHOANG = 16, EFF_KIET_SUC = 17, EFF_BAT_TU = 18,
                            EFF_KHANG_TAT_CA = 19, EFF_THA_DEN = 20, EFF_TU_CHOI_TU_THAN = 21, EFF_LIGHTING_RED = 22,
                            EFF_THA_PHAO_HOA = 23, EFF_HEART_CUBE = 24, EFF_GOAL = 25, EFF_DECREASE_POWER = 26,
                            EFF_EVENT_CATCH = 27, EFF_AURA = 28, EFF_TEST_SKILL_ID = 29;
    // update_MP_HP_Eff.
    static constexpr int8_t EFF_MP_HP_NOR = 0, EFF_MP_HP_PHAN_DAM = 1;
    // Eff_Kich_An.
    static constexpr int8_t EFF_KICK_BAT_TU = 0, EFF_KICK_LOI_CAM_ON = 1, EFF_KICK_LA_CHAN = 2,
                            EFF_KICK_KHOA_NANG_LUONG = 3, EFF_KICK_BOC_PHA = 4, EFF_KICK_TAP_TRUNG_CAO_DO = 5,
                            EFF_KICK_MA_CA_RONG = 6, EFF_KICK_RESET_COUNTDOWN_KICK = 8,
                            EFF_KICK_RESET_COUNTDOWN_AVA = 9, EFF_KICK_GIAI_PHONG_NANG_LUONG = 10,
                            EFF_KICK_NGUOI_BAT_TU = 11;
    // update_InVen_Or_Chest.
    static constexpr int8_t UPDATE_ALL = 0, ADD_REPLACE = 1, DELETE = 2, UPDATE_MONEY = 3, SIZE_CHEST = 6;
    // Shop_NPC and update_InVen_Or_Chest: the shop or container.
    static constexpr int8_t SHOP_MATERIAL = 6, INVEN = 100, CHEST = 99, SHIP = 101, BOAT = 102, HAIR = 103,
                            FASHION = 105, INVEN_CLAN = 110, SHOP_DA_KHAM = 111, HEAD = 112, FASHION_EVENT = 113,
                            FASHION_GIFT_EVENT = 114, SHOP_EVENT = 116, DIEM_TICH_LUY = 118;
    // Shop_IconClanVip, which reads the answers to GlobalService::Huy_hieu.
    static constexpr int8_t ACTION_LIST = 0, ACTION_INVEN = 1, ACTION_USE = 2, ACTION_MO_HH = 3;
    // Shop_IconClanVip: the second byte of ACTION_MO_HH.
    static constexpr int8_t TYPE_MO_HH_MENU = 0, TYPE_MO_HH_OPEN = 1;
    // Party.
    static constexpr int8_t PARTY_INVITE = 0, PARTY_ADD = 1, PARTY_DEL = 2, PARTY_CANCEL = 3, PARTY_APPCEPT = 4,
                            PARTY_CREATE = 5, PARTY_APPCEPT_ADD = 6, PARTY_XIN_VAO = 7;
    // Upgrade_Item, UpgradeSuper_Item and Upgrade_Dial. In a request, UPGRADE_STEP_HOI asks for the price, and
    // UPGRADE_STEP_THANH_CONG orders the upgrade. In an answer, UPGRADE_STEP_THANH_CONG reports its success.
    static constexpr int8_t UPGRADE_STEP_LOI = 0, UPGRADE_STEP_HOI = 1, UPGRADE_STEP_THANH_CONG = 2,
                            UPGRADE_STEP_THAT_BAI = 3, UPGRADE_STEP_ITEM = 4, UPGRADE_STEP_LUCKY = 5,
                            UPGRADE_STEP_BAOHIEM = 6, UPGRADE_STEP_OPEN_UPGRADE = 7,
                            UPGRADE_STEP_OPEN_SHOP_MATERIAL = 8, UPGRADE_STEP_OPEN_KHAM = 9, UPGRADE_STEP_OPEN_DUT = 10,
                            UPGRADE_STEP_OPEN_SHOP_DA = 11, UPGRADE_STEP_OPEN_GHEP_DA = 12,
                            UPGRADE_STEP_OPEN_TACH_DA = 13, UPGRADE_STEP_BAO_HIEM_2 = 14, UPGRADE_HEART_CUBE = 15,
                            UPGRADE_HEART_CUBE_THANH_CONG = 16, UPGRADE_HEART_CUBE_THAT_BAI = 17;
    // Upgrade_Skin.
    static constexpr int8_t ACTION_OPEN_MENU = 0, ACTION_SET_ITEM = 1, ACTION_CUONG_HOA = 2, ACTION_SUCC = 3,
                            ACTION_HOI_NANG_CAP = 4, ACTION_UPDATE_LIST = 5, ACTION_HE_SO_AN = 6;
    // Split_Join_Item: whether Split_Item or Join_Item reads the rest.
    static constexpr int8_t SPLIT_TYPE_SPLIT = 0, SPLIT_TYPE_JOIN = 1;
    // Split_Item and Join_Item.
    static constexpr int8_t SPLIT_ACTION_BO_VAO = 0, SPLIT_ACTION_XONG = 1, SPLIT_ACTION_LOI = 2,
                            SPLIT_ACTION_OPEN_SPLIT = 3, SPLIT_ACTION_OPEN_MENU_SPLIT = 4;
    // Trade.
    static constexpr int8_t TRADE_OPEN = 0, TRADE_SET_ITEM = 1, TRADE_CHAT = 2, TRADE_LOCK = 3, TRADE_OK = 4,
                            TRADE_CANCEL = 5, TRADE_INVITE = 6;
    // Trade: what TRADE_SET_ITEM does with the item.
    static constexpr int8_t TRADE_ACTION_DEL = 0, TRADE_ACTION_SET = 1;
    // CountDown_Ticket.
    static constexpr int8_t TICKET_BANHMI = 0, TICKET_BOSS = 1, TICKET_PVP = 2, TICKET_X2XP = 3;
    // RebuildItem.
    static constexpr int8_t RE_ITEM_OPEN = 0, RE_ITEM_SET = 1, RE_ITEM_REMOVE = 2, RE_ITEM_ERROR = 3,
                            RE_ITEM_OK_KHAM = 4, RE_ITEM_OK_UPGRADE_DA = 5, RE_ITEM_OK_TACH_DA = 6,
                            RE_ITEM_OK_DUC_LO = 7, RE_ITEM_OK_HOAN_MY = 20, RE_ITEM_FAIL_HOAN_MY = 21,
                            RE_ITEM_OK_KICH_AN = 22, RE_ITEM_FAIL_KICH_AN = 23, RE_CHE_TAC_CONG_DAP = 24,
                            RE_CHE_TAC_CONG_OK = 25, RE_DA_SIEU_CAP_DAP = 26, RE_DA_SIEU_CAP_OK = 27,
                            RE_DA_SIEU_SET_DA_SC = 28, RE_DA_SIEU_SET_DA_NL = 29, RE_DA_SIEU_CAP_FAIL = 30,
                            RE_GHEP_DO_OK = 31, RE_GHEP_DO_FAIL = 32, RE_ITEM_OK_DUC_BANG_BUA_THUONG = 33,
                            RE_ITEM_OK_DUC_BANG_BUA_VIP = 34;
    // upgradeRelic, which reads the answers to GlobalService::Relic_Upgrade.
    static constexpr int8_t RE_RELIC_SKILL_OPEN = 8, RE_RELIC_SKILL_SET = 9, RE_RELIC_SKILL_REMOVE = 10,
                            RE_RELIC_SKILL_ERROR = 11, RE_RELIC_SKILL_OK_KHAM = 12, RE_RELIC_ITEM_OPEN = 13,
                            RE_RELIC_ITEM_SET = 14, RE_RELIC_ITEM_REMOVE = 15, RE_RELIC_ITEM_ERROR = 16,
                            RE_RELIC_ITEM_OK_KHAM = 17, RE_RELIC_SKILL_TI_LE = 18, RE_RELIC_ITEM_TI_LE = 19,
                            RE_GHEP_NHIEU_NGLIEU_THANH_1_OPEN = 20, RE_GHEP_NHIEU_NGLIEU_THANH_1_OK = 21;
    // List_Player_Check. The game answers with GlobalService::Check_List_Pho_Bang.
    static constexpr int8_t CHECK_LIST_PHO_BANG = 0, CHECK_MEM_READY = 1, CHECK_MEM_CANCLE = 2,
                            CHECK_ONE_MEM_CANCLE = 3;
    // TimeShow.
    static constexpr int8_t TIME_PVP_PHO_BANG = 0, TIME_HP_PHO_BANG = 1, TIME_PHO_BANG_GLADE = 2,
                            TIME_PHO_BANG_GLADE_REVICE = 3, TIME_SCORE = 4, TIME_SCORE_NEW = 5;
    // Clan.
    static constexpr int8_t CLAN_CREATE_DATA = 0, CLAN_UPDATE_CHUC_VU = 1, CLAN_UPDATE_DATA = 2,
                            CLAN_UPDATE_LIST_MEM = 3, CLAN_ATTRIBUTE = 4, CLAN_INFO_PLAYER = 5, CLAN_MOI_VAO_CLAN = 7,
                            CLAN_CHAT_IN_CLAN = 8, CLAN_ALL_CHAT_IN_CLAN = 9, CLAN_LEAVE_CLAN = 10,
                            CLAN_REMOVE_CHAT = 11, CLAN_ADD_REMOVE_LIST_MEM = 12, CLAN_UPDATE_TIME_DONATE = 13,
                            CLAN_UPDATE_STATUS = 14, CLAN_UPDATE_ATTRIBUTE_PLUS_PLAYER = 15, CLAN_UPDATE_XP = 16,
                            CLAN_UPDATE_MONEY = 17, CLAN_UPDATE_INFO_MEM_CLAN = 18, CLAN_UPDATE_INVEN_CLAN = 19,
                            CLAN_THONGBAO_CUP = 20, CLAN_CLOSE_CREATE_CLAN = 21;
    // Not used. The clan's chat comes with CLAN_ALL_CHAT_IN_CLAN and CLAN_CHAT_IN_CLAN.
    static constexpr int8_t UPDATECHAT_ALL = 0, UPDATECHAT_ADD = 1;
    // ChuyenHoa.
    static constexpr int8_t CHUYENHOA_OPEN = 0, CHUYENHOA_IMPORT_ITEM = 1, CHUYENHOA_UPDATE_PRICE = 2,
                            CHUYENHOA_END = 3;
    // glade_Event.
    static constexpr int8_t GLADE_CREATE_BOSS = 0, GLADE_UPDATE_MP_HP = 1, GLADE_BOSS_FIGHT = 2, GLADE_BOSS_DIE = 3;
    // PvP_Thong_Bao.
    static constexpr int8_t PVP_READY = 0, PVP_3_SECOND = 1, PVP_START = 2, PVP_WIN = 3, PVP_LOSE = 4;
    // Wanted, which reads the answers to GlobalService::Room_Wanted.
    static constexpr int8_t WANTED_OPEN = 0, WANTED_FIND = 1, WANTED_READY = 2, WANTED_CANCLE = 3,
                            WANTED_UPDATE_POINT = 4, WANTED_UPDATE_TIME_NEXT = 5;
    // ChestWanted.
    static constexpr int8_t CHEST_W_UPDATE = 0, CHEST_W_DEL = 1;
    // UpdateTower.
    static constexpr int8_t TOWER_UPDATE_TYPE_OBJ = 0, TOWER_TYPE_PK = 1, TOWER_CHAT = 2, TOWER_UPDATE_TRU_KD = 3,
                            TOWER_LIST_BUFF = 4;
    // Event: first the kind of message for the dice game, then the actions of this kind.
    static constexpr int8_t EVENT_TYPE_TAI_XIU = 0, EVENT_ACTION_OPEN = 0, EVENT_ACTION_TAI_XIU_DAT_CUOC = 1,
                            EVENT_ACTION_TAI_XIU_KET_QUA = 2, EVENT_ACTION_TAI_XIU_UPDATE = 3,
                            EVENT_ACTION_TAI_XIU_LICH_SU_VAN = 4;
    // Event: the same for the cooking of cakes.
    static constexpr int8_t EVENT_TYPE_NAU_BANH_CHUNG_RHYTHM = 1, EVENT_ACTION_NAU_BANH_CHUNG_RHYTHM_NAU = 0,
                            EVENT_ACTION_NAU_BANH_CHUNG_RHYTHM_VOT_BANH = 1;
    // Quay_oc_sen. SHELLS_STOP tells on which prize the light stops. SHELLS_SPUN does so after a list of won gifts.
    static constexpr int8_t SHELLS_OPEN = 0, SHELLS_PRIZES = 1, SHELLS_STOP = 2, SHELLS_SPUN = 3, SHELLS_TICKET = 4;
    // Hanh_Trinh.
    static constexpr int8_t ACTION_OPEN = 0, ACTION_SEND_INFO_EQUI = 1, ACTION_KHAM_DA = 2, ACTION_TACH_DA = 3,
                            ACTION_HANH_TRINH = 4;
    // Not used. Hanh_Trinh reads only the actions above.
    static constexpr int8_t TYPE_OPEN = 0, TYPE_SEND_INFO = 1, TYPE_SEND_QUA = 2;
};
