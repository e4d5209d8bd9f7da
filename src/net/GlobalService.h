#pragma once
#include <optional>
#include <vector>

#include "net/Cmd_Message.h"
#include "platform/handles.h"

// Everything that the client asks of the server: one method for each request. A method sends its arguments in order,
// each as wide as its type, unless its body says otherwise.
class GlobalService : public Cmd_Message {
public:
    static GlobalService* gI();

    // Login, account and the list of heroes.
    void Login(const std::string& user, const std::string& pass, int8_t type);
    void CheckVersion();
    void Send_Data_List_Server(int8_t subcmd);
    void Register(const std::string& name, const std::string& pass);
    void RegisterNew(const std::vector<std::string>& mstr);
    void InputServer(int16_t Id, const std::vector<std::string>& str);
    // Sends nothing within 100 ticks of the last such request.
    void Select_Char(int16_t id, int8_t type, int16_t idSupport);
    void Del_Char(int8_t type, int16_t id);
    void Create_Char(const std::string& name, int8_t clazz, int16_t head, int16_t hair);
    void BeginGame();       // the player has read the welcome
    void reDisconectWhy();  // confirms that the server's reason for disconnecting has come
    void send_GPS();
    void Frist_Login(const std::string& str);
    void Check_AFK();  // the player has done nothing for a long time

    // Data tables, pictures and settings.
    void get_DATA(int8_t type);
    void GetTemplate(int8_t type, int16_t value);
    void getDataPart(int16_t index);
    void getDataInfoPotion(int16_t index);
    void getDataEffAuto(int16_t id);
    void getDataSkillEFf(int8_t type, int16_t id);
    // Requests the picture `id` of the kind `cat`, such as ObjectData::MONSTER.
    void load_image(int16_t id, int16_t cat);
    void Load_Image_New(int8_t type, int16_t id);
    void Request_Image_Android();
    // RMS_STORE lets the server keep `mdata` in its slot `id`. RMS_LOAD needs no `mdata`: the server sends back what
    // that slot holds.
    void Save_RMS_Server(int8_t type, int8_t id, const std::optional<Bytes>& mdata = {});
    void Send_Type(int8_t cmd, int8_t type);
    void Send_Type_ID(int8_t cmd, int8_t type, int8_t id);

    // Moves and maps.
    void Obj_Move(int16_t x, int16_t y);
    void changeMapOk();            // the new map is loaded
    void OkChangeMapLink();        // answers the server that the hero wants to leave by the exit where he stands
    void NextMap(int16_t idMap);   // asks again for a map that has not come
    void Update_Num_Player_Map();  // asks how many players are on the map
    void Select_Area(int8_t type, int8_t select);
    // Asks which players of the list have left the map. The server answers with a REMOVE_CHAR for each of them.
    template <class T>
    void checkPlayInMap(const Ref<mVector<T>>& vec) {
        writeAndSend(CHECK_PLAYER_IN_MAP, [&](myWriter& out) {
            for (int i = 0; i < vec->size(); i++)
                if (vec->elementAt(i)->typeObject == 0 /* a player */) out.writeShort(vec->elementAt(i)->ID);
        });
    }
    void Update_Part_Boat();
    void Strait(int8_t type, int8_t key);
    void Get_Xp_Map_Train(int8_t type);
    void List_Skill_Map_Train(int16_t Id);

    // Figures on the map.
    void char_info(int16_t id);
    void monster_info(int16_t id);
    void Show_Player_Info(const std::string& name);
    void Exit_View();  // the player no longer watches others
    void Move_To_Player(int8_t type, int32_t ID);
    void Paint_Client(int8_t type, int8_t value);

    // People of the map (NPCs), dialogs of the server, and quests.
    void Dynamic_Menu(int16_t idNPC, int8_t idMenu, int8_t index);
    void Choice_Dialog_server(int16_t id, int8_t value);
    void quest(int8_t action, int16_t id);
    void Get_Info_NPC(int16_t id);

    // Fights, points and drops. The lists hold anything with an ID.
    template <class T>
    void Player_Fire(int16_t idSkill, int8_t CatBeFire, const Ref<mVector<T>>& VecBeFire) {
        if (!VecBeFire || VecBeFire->size() == 0) return;
        writeAndSend(PLAYER_FIRE, [&](myWriter& out) {
            out.writeShort(idSkill);
            out.writeByte(CatBeFire);
            writeIds(out, *VecBeFire);
        });
    }
    template <class T>
    void Buff(int16_t IdBuff, int8_t cat, const Ref<mVector<T>>& vec) {
        writeAndSend(BUFF, [&](myWriter& out) {
            out.writeShort(IdBuff);
            out.writeByte(cat);
            writeIds(out, *vec);
        });
    }
    void Fight(int8_t type, int16_t Id, int8_t typeFight);
    void Set_PK(int8_t type, int8_t action);
    void Update_Pk_Point();
    void Player_Revice(int8_t type);
    void Auto_revice(int8_t type);
    void Get_Item_Map(int16_t id, int8_t cat);
    void Learn_Skill(int8_t typeAction, int16_t Index);
    void Add_Point_Attribute(int8_t index, int16_t value);
    void Add_Point_Skill(int16_t ID, int16_t value);

    // Items, shops, chests, market and pets.
    void Use_Potion(int16_t id);
    void Buy_Item_Potion(int8_t TypeShop, int16_t ID, int16_t value, int8_t cat);
    void shop_NPC(int16_t idNPC);
    void Sell_Item(int8_t type, int16_t idItem, int8_t cat, int16_t num);
    void Use_Item(int16_t idItem, int8_t cat);
    void Chest(int8_t action, int16_t Id, int8_t cat, int32_t num);
    void Ship(int8_t action);
    void ghost(int8_t hotKey);
    void Use_Item_Shop(int16_t id, int8_t typeShop);
    void Send_Pet(int8_t action, int8_t type, int16_t id);
    void Send_Pet(int8_t action);
    void Use_Catch(int16_t ID, int16_t IDMon);
    void Huy_hieu(int8_t action, int8_t type, int16_t id);
    void EventMoon(int16_t id, int8_t type);
    void Market(int8_t type, int8_t indexMarket, int16_t ID, int8_t cat, int16_t value);
    void get_Info_Clan_Dao();
    void Use_Item_BOX_CHOICE(int16_t idItem, int8_t cat, int8_t select);

    // Upgrades, splits and trade. The lists hold items.
    void Upgrade_Item(int8_t type, int16_t idItem, int8_t peso_gem);
    void Upgrade_Super_Item(int8_t type, int16_t idItem, int8_t peso_gem, int8_t num);
    void Upgrade_Dial(int8_t type, int16_t idItem, int8_t peso_gem, int8_t num);
    void Upgrade_Skin(int8_t type, int8_t cat, int16_t idItem, int8_t posItem, int8_t bovao);
    void Upgrade_Skin(int8_t type, int16_t idItem);
    template <class T>
    void Upgrade_Skin(int8_t type, const Ref<mVector<T>>& listItem) {
        writeAndSend(UPGRADE_SKIN, [&](myWriter& out) {
            out.writeByte(type);
            writeCount(out, size_t(listItem->size()));
            for (int i = 0; i < listItem->size(); i++) {
                out.writeShort(listItem->elementAt(i)->ID);
                out.writeByte(listItem->elementAt(i)->typeObject);
            }
        });
    }
    template <class T>
    void Upgrade_Skin(int8_t type, int16_t idFashion, const Ref<mVector<T>>& listItem) {
        writeAndSend(UPGRADE_SKIN, [&](myWriter& out) {
            out.writeByte(type);
            out.writeShort(idFashion);
            writeIds(out, *listItem);
        });
    }
    void rebuild_Item(int8_t type, int8_t action, int16_t idItem, int8_t cat, int16_t num);
    void rebuild_Item(int8_t type, int8_t action, int16_t idItem, int8_t cat, int16_t num, int16_t idBua);
    void rebuild_Item_DIAL(int8_t type, int8_t action, int16_t idItem, int8_t cat, int16_t num, int16_t hammer);
    void Split_Item(int8_t type, int8_t action, int16_t idItem, int8_t cat, int16_t num);
    void Relic_Upgrade(int8_t action, int16_t idItem, int8_t cat, int16_t num);
    void ChuyenHoa(int8_t type, int16_t idLeft, int16_t idRight);
    void Hanh_Trinh(int8_t action, int16_t idItem);
    void One_Point_Max_Level(int8_t action, int16_t id);
    void Trade(int8_t action, int16_t Id, int8_t cat, int32_t num, const std::string& str);

    // Chat, friends, party, clan and crew.
    void chatPopup(const std::string& text);
    void chatTab(const std::string& name, const std::string& str);
    void World_Chanel(int8_t type, const std::string& text);
    void Friend(int8_t type, int32_t Id);
    void Party(int8_t type, int16_t id);
    void ListFromServer(int8_t type, int8_t IdList, int8_t page);
    void Clan_CMD(int8_t type, const std::string& strChat, int32_t id, int8_t chucvu);
    void Sudo_CMD(int8_t type, const std::string& strChat, int32_t id, int8_t chucvu);
    void Send_Sudo(int8_t type);
    void Clan_Fight(int8_t action, int16_t idClan, int8_t typeFight);
    // Sends a clan's fighters in the order that the player has given them. `vec` must already be in this order.
    template <class T>
    void Clan_Fight_List_Mem(int8_t action, const Ref<mVector<T>>& vec) {
        writeAndSend(CLAN_FIGHT, [&](myWriter& out) {
            out.writeByte(action);
            writeCount(out, size_t(vec->size()));
            for (int i = 0; i < vec->size(); i++) out.writeShort(vec->elementAt(i)->id);
        });
    }
    void Quick_Chat_Tower(int8_t action, int8_t index, int8_t isCap, const std::string& name);
    void Quick_Chat_Game(int8_t index);
    void Giaotiep_FormServer(int8_t action, int16_t idObj, int8_t cat);
    // Returns the number of the emoticon with which a chat text begins: 20 to 34 for "et0" to "et14", -1 for none.
    static int16_t CheckEmotion(const std::string& str);

    // Events, wheels, rewards, top-up, arena and bounties.
    void Archi_Daily(int8_t index, int8_t type);
    void cmd_Event(int8_t action);
    void Quayso(int8_t action);
    void Daily_Login(int8_t action);
    void cmd_TrangTri(int8_t type, int8_t action);
    void Quay_oc_sen(int8_t action);
    void TaiXiu(int8_t type, int8_t action, int32_t tienDatCuoc, int8_t cuaDatCuoc, int8_t isTatTay);
    void TaiXiu(int8_t type, int8_t action);
    void VotBanhChung(int8_t type, int8_t action, int8_t status);
    void QuayWC(int8_t action);
    void Thanh_Toan(const std::string& token, const std::string& id);
    void PvP(int8_t action);
    void Buy_Gem(const std::string& str1, const std::string& str2);
    void Check_List_Pho_Bang(int8_t type);
    void Room_Wanted(int8_t action);
    void Chest_Wanted(int8_t action, int16_t ID);
    void Send_Wanted_Poster(int8_t type, int16_t id);
    void Send_Wanted_Poster_Action(int8_t type, int16_t id, int8_t action);
    void Send_Nhan_NapTheScr(int8_t type, int8_t id);
    void Send_Nhan_TichTieuScr(int8_t type, int8_t id);
    void Send_Nhan_TichLuyCongDon(int8_t type, int16_t cost);

#ifdef DEVELOPER_TOOLS
    // Called when a developer types these words into the chat. No build for players has them.
    void startMenuChest();   // "test"
    void checkChangeHair();  // "super"
#endif

    // The versions of the data tables that this device keeps; -1 for none. VerImageSave is the version of its
    // downloaded pictures.
    inline static ofRun<int16_t> VerMonster = 0, VerPotion = 0, VerNameAtribute = 0, VerNameMap = 0, VerCharPar = 0,
                                 VerNamePotionQuest = 0, VerItemMap = 0, VerImageSave = 0, VerDataUpgrade = 0,
                                 verPotionClan = 0;
    // Whether the server has sent the table of materials, and the table of hidden powers.
    inline static ofRun<bool> isGetMaterial = false, isGetKichAn = false;

    // What a GET_DATA message brings: a data table, or some settings of the server.
    static constexpr int8_t DATA_POTION_FULL = 1, DATA_NAME_ATTRIBUTES = 2, DATA_SKILL = 3, DATA_LOCK_MAP = 4,
                            DATA_CHAR_PART = 5, DATA_NAME_MAP = 6, DATA_NAME_POTION_QUEST = 7, DATA_SELL_SHOP = 8,
                            DATA_ITEM_MAP = 9, DATA_MAP_LANG = 10, DATA_MATERIAL = 11, DATA_UPGRADE = 12, DATA_SEA = 13,
                            DATA_MONSTER = 15, DATA_CLOCK_SERVER = 17, DATA_POTION_CLAN = 18, DATA_TILE_CUONGHOA = 19,
                            DATA_END_TT = 21, DATA_OFF_NAME = 22, DATA_PART_IMAGE_NEW = 23, DATA_POTION_NEW = 24,
                            DATA_POTION = 25, DATA_ATTRI_KICH_AN = 26, IS_CHIEM_DAO = 27, UPDATE_DATA_POTION = 28,
                            UP_DATE_DATA_POTION_CLAN = 29, UP_DATE_DATA_SKILL = 30, DATA_EFF_HAIR = 31;
    // The names under which the device stores data tables. Nothing reads these constants: DataTable.cpp and SaveRms.cpp
    // have the names as literals.
    static constexpr const char *STRING_MONSTER = "dataMon", *STRING_POTION = "dataPotion", *STRING_ATTRI = "dataAttri",
                                *STRING_CHARPART = "dataCharPart", *STRING_NAMEMAP = "dataNameMap",
                                *STRING_NAMEPOTIONQUEST = "dataNamePotionquest", *STRING_ITEMMAP = "dataItemMap",
                                *STRING_IMAGE_SAVE = "dataImageSave", *STRING_DATA_UPGRADE = "dataUpgradeSave",
                                *STRING_POTION_CLAN = "dataPotionClan";

    // The actions of the requests, each under the name of its method. Those of upgrades, quests, party, trade, pets and
    // some others stand in ReadMessenge.

    // Send_Data_List_Server.
    static constexpr int8_t DATA_LIST_POTION_OPEN = 1, DATA_LIST_MONSTER_CRITTER = 2, DATA_LIST_POTION_KHAM = -7;
    static constexpr int8_t EVENT_MERRY_CM = 0;  // a kind of event; nothing uses it
    // Fight.
    static constexpr int8_t FIGHT_REQUEST = 0, FIGHT_ACC = 1;
    // Fight: the kind of duel.
    static constexpr int8_t TYPE_FIGHT_NORMAL = 0, TYPE_FIGHT_BATTLE = 1;
    // Paint_Client.
    static constexpr int8_t PAINT_HAT = 0, PAINT_WEAPON_FASHION = 1;
    // Chest.
    static constexpr int8_t SET_INVEN_TO_CHEST = 1, GET_CHEST_TO_INVEN = 2, REMOVE_FROM_CHEST = 4, UPGRADE_CHEST = 5;
    // Ship, and its answer.
    static constexpr int8_t SHIP_CHANGE = 0, SHIP_START = 1, SHIP_ERROR = 2;
    // Market, and its answer.
    static constexpr int8_t MARKET_BUY = 0, MARKET_PAGE = 1, MARKET_OPEN = 2, MARKET_UPDATE = 3, MARKET_SELL = 4,
                            MARKET_SEND_TO_INVEN = 5, MARKET_CANCLE_SELL = 6, MARKET_SELL_CHEST = 7,
                            MARKET_REQUEST_PAGE = 8, MARKET_UPDATE_SHOP_ANY_ITEM = 9,
                            MARKET_SELL_ANY_ITEM_FORM_INVEN = 10, MARKET_SELL_ANY_ITEM_FORM_CHEST = 11;
    // Friend, and its answer.
    static constexpr int8_t FRIEND_REQUEST = 0, FRIEND_DEL = 1, FRIEND_LIST = 2, FRIEND_ACCEPT = 3;
    // Clan_CMD.
    static constexpr int8_t CLAN_CHAT_ALL = 0, CLAN_KICK = 1, CLAN_DONATE = 2, CLAN_PHONG_CHUC = 3, CLAN_LEAVE = 4,
                            CLAN_STATUS = 5, CLAN_ATTRI = 6, CLAN_ACCEPT_JOIN_CLAN = 7, CLAN_REQUEST_DATA_CLAN = 9,
                            CLAN_MOI_VAO_CLAN = 10, CLAN_XIN_VAO_CLAN = 11, CLAN_NHAN_LOI_MOI = 12, CLAN_LEVEL_UP = 13,
                            CLAN_USE_POTION = 14, CLAN_NAP_TIEN = 15, CLAN_NO_ACCEPT_JOIN_CLAN = 16,
                            CLAN_UPDATE_LIST_MEM = 17;
    // Sudo_CMD.
    static constexpr int8_t SUDO_CHAT_ALL = 15, SUDO_KICK = 16, SUDO_LEAVE = 17, SUDO_ACCEPT_JOIN_CLAN = 18,
                            SUDO_XIN_VAO_CLAN = 19, SUDO_NO_ACCEPT_JOIN_CLAN = 20;
    // Clan_Fight and Clan_Fight_List_Mem, and their answer.
    static constexpr int8_t CLAN_FIGHT_REQUEST_LIST_CLAN = 0, CLAN_FIGHT_ACCEPT = 1, CLAN_FIGHT_NO_ACCEPT = 2,
                            CLAN_FIGHT_REQUEST_AUTO = 3, CLAN_FIGHT_ERROR = 4, CLAN_FIGHT_REQUEST_FIGHT_CLAN = 5,
                            CLAN_FIGHT_LIST_MEM_CLAN = 6;
    // cmd_Event and cmd_TrangTri, and their answers.
    static constexpr int8_t ACTION_GET_MENU_TRANG_TRI = 0, ACTION_DOI_QUA = 1, ACTION_UPDATE_TRANG_TRI = 2,
                            ACTION_OPEN = 3, ACTION_QUA_THA_TROI = 4;
    // Quayso and QuayWC, and their answers.
    static constexpr int8_t QUAY_OPEN = 0, QUAY_1_LAN = 1, QUAY_3_LAN = 2, QUAY_REQUEST = 3, QUAY_BUY = 4;
    // Login.
    static constexpr int8_t LOGIN_WITH_ACCOUNT = 0, LOGIN_WITHOUT_ACCOUNT = 1;
    // Select_Char: sent by the game of its own accord, or because the player has pressed.
    static constexpr int8_t SELECT_CHAR_BY_GAME = 0, SELECT_CHAR_BY_PLAYER = 1;
    // Del_Char.
    static constexpr int8_t DEL_CHAR_BEGIN = 0, DEL_CHAR_UNDO = 1;
    // getDataSkillEFf.
    static constexpr int8_t SKILL_EFF_GET = 0;
    // Save_RMS_Server.
    static constexpr int8_t RMS_LOAD = 0, RMS_STORE = 1;
    // Select_Area.
    static constexpr int8_t AREA_ENTER = 0;
    // Get_Xp_Map_Train.
    static constexpr int8_t XP_TRAIN_LOOK = 0, XP_TRAIN_COLLECT = 1;
    // Move_To_Player.
    static constexpr int8_t PLAYER_VISIT = 0;
    // Set_PK: the player's own choice, or a confirmation of what the server has set.
    static constexpr int8_t PK_CHOOSE = 0, PK_CONFIRM = 1;
    // Player_Revice.
    static constexpr int8_t REVICE_IN_VILLAGE = 0, REVICE_HERE = 1;
    // EventMoon: the player has chosen the event that an NPC offers.
    static constexpr int8_t NPC_EVENT_CHOOSE = 2;
    // One_Point_Max_Level.
    static constexpr int8_t MAX_LEVEL_ADD_POINT = 0;
    // World_Chanel: a text in the player's own name, or in his clan's.
    static constexpr int8_t WORLD_CHANEL_OWN = 0, WORLD_CHANEL_CLAN = 1;
    // ListFromServer; further pages are requested with PaintListScreen::ID_GET_PAGE.
    static constexpr int8_t LIST_OPEN = 2;
    // Giaotiep_FormServer.
    static constexpr int8_t GIAOTIEP_GIVE_RUBY = 2;
    // Archi_Daily.
    static constexpr int8_t ARCHI_CLAIM = 1;
    // Daily_Login.
    static constexpr int8_t DAILY_LOGIN_CLAIM = 0;
    // Room_Wanted. Its other actions are the WANTED_ constants of ReadMessenge.
    static constexpr int8_t ROOM_WANTED_LEAVE = -1;
    // Chest_Wanted.
    static constexpr int8_t CHEST_WANTED_OPEN = 0;

private:
    GlobalService() = default;
    template <class T>
    static void writeIds(myWriter& out, const mVector<T>& list) {
        writeCount(out, size_t(list.size()));
        for (int i = 0; i < list.size(); i++) out.writeShort(list.elementAt(i)->ID);
    }
};
