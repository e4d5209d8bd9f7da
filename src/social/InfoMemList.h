#pragma once
#include "platform/handles.h"

class ItemQuaNT;
class MainObject;
class QuaNapThe;

// A row of a list: a friend, a party member, a clan, a warrant, an item at an auction, an entry of the inbox.
class InfoMemList : public Object {
public:
    // Kinds of entries in the inbox. With ADD_BAISU somebody asks to become the player's disciple.
    static constexpr int8_t ADD_FRIEND = 0, ADD_PARTY = 1, ADD_CHAT = 2, ADD_FIGHT = 3, ADD_TRADE = 4,
                            ADD_XIN_VAO_PARTY = 5, ADD_MOI_VAO_CLAN = 6, ADD_CLAN_FIGHT = 7, ADD_BAISU = 8;
    // Ranks in a clan (chucInClan), and in a crew (chucInSudo).
    static constexpr int8_t CAPTION_TRUONG = 0, CAPTION_PHO = 1, CAPTION_HOATIEU = 2, CAPTION_MEM = 10;
    static constexpr int8_t CAPTION_SUPHU = 1, CAPTION_DETU = 2;

    void create(int id) { this->id = id; }
    // updateFace sets `head`, `hair` and `hat` of this row; the three methods after it set the looks of `charShow`.
    void updateFace(int16_t head, int16_t hair, int16_t hat);
    void updateChar(int16_t head, int16_t hair, int16_t hat, int16_t body, int16_t leg, int16_t weapon);
    void updateCharFullPart(int16_t head, int16_t hair, int16_t hat, int16_t body, int16_t leg, int16_t weapon);
    void updateCharFace(int16_t head, int16_t hair, int16_t hat);
    void updateData(const std::string& name, int16_t idMap, int8_t isMain, int8_t idArea);
    void updateHP(int hp, int maxhp, int Lv);
    void updateMemClan(const std::string& name, int16_t Lv, int8_t levelInClan, int16_t numDonate, int16_t numGopRuby,
                       int16_t numQuest, int numCongHien);
    static Ref<InfoMemList> getMem(int id, const Ref<mVector<InfoMemList>>& vec);
    static Ref<InfoMemList> getEvent(const std::string& name, int8_t type);
    // Adds or renews an entry of the inbox. Does nothing if the player refuses entries of this kind.
    static void setTypeEvent(int ID, int8_t typeEvent, const std::string& name, const std::string& info, int priceFight,
                             int typeFight);
    // Returns whether the player's privacy settings refuse entries of this type. A refusal is noted in the system's
    // chat tab.
    static bool checkReturnEvent(int8_t type, const std::string& name);
    // Called when the player opens this entry of the inbox.
    void setAction();
    std::string getCaptionClan(int8_t type);
    std::string getCaptionSudo(int8_t type);

    int16_t idmap = 0;  // the map where the player is; in a list of clans, the clan's flag
    int16_t idArea = 0;
    std::string name;
    std::string info;
    std::string infoFull;  // for ADD_XIN_VAO_PARTY: "SOMEBODY wants to join your party"
    std::string title;
    std::string expSudo;  // the member's points in the crew
    int id = 0;
    int idEvent = 0;                   // the id of the chat entry in which this player asks to join the clan or crew
    int hp = 0, maxhp = 0, Lv = -1;    // Lv is -1 while the level is not known
    int priceFight = 0;                // the stake of a duel
    int numTangqua = 0, numQuest = 0;  // gifts and quests of a member of the clan
    int rank = 0;                      // the place in a ranking or among a clan's fighters, from 0 on
    int8_t isMain = 0;                 // 1 for the leader of the party
    int8_t typeOnline = -1;            // 1 when the player is in the game; in a ListDungeon, READY or REFUSED
    int8_t typeEvent = 0, indexIconEvent = 0;
    int8_t chucInClan = 0;   // his rank in the clan
    int8_t typeFight = 0;    // the kind of duel
    int8_t chucInSudo = -1;  // his rank in the crew
    int16_t head = 0, hair = 0, hat = 0, body = 0, leg = 0, weapon = 0;
    bool isNew = false;
    bool isMe = false;
    int gopRuby = 0;             // how many rubies a member has given to the clan
    int congHien = 0;            // his points of merit in the clan
    Ref<MainObject> charShow;    // the player as he is drawn; of a warrant, the wanted one
    std::string namePlayerNhan;  // of a warrant, who has taken it on
    int8_t isWantedSuccess = 0;  // 1 when the warrant is fulfilled
    int8_t isReceiveGift = 0;    // 1 when the warrant's reward is claimed
    int8_t isOwn = 0;            // 1 when the hero's bid for the item is the highest
    Ref<QuaNapThe> quaNapThe;    // a tier of rewards
    Ref<ItemQuaNT> item;         // an item at an auction
};
