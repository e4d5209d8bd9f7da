#pragma once
#include "social/LogTab.h"

class InfoMemList;

// The chat of a clan: what its members say and give, its notices, and who asks to join.
class Clan_Chat : public LogTab {
public:
    // Kinds of entries: a chat line, an alert in red, the clan's notice, a gift, and a request to join.
    static constexpr int8_t EVENT_CHAT = -1, EVENT_MAU_DO = -2, EVENT_THONG_BAO = -3, EVENT_DONATE = -4,
                            EVENT_XIN_VAO_CLAN = 1;

    void setPos(int xBe, int yBe, int wCon, int hCon, int miniItem, int hchat) override;
    void addOneChat(int16_t IDChat, int16_t IDMem, const std::string& name, const std::string& str, int8_t typeAction,
                    int64_t time) override;
    void addStringClan(int16_t ID, const std::string& str, const std::string& nametext, const std::string& textRight,
                       int8_t typeBg, int8_t IDEvent, int16_t IdMem, int64_t time) override;
    void RemoveChat(int16_t id);
    // Removes all but the newest entries.
    void checkRemoveChat();
    void selectNewest();
    void setXCam();  // scrolls to the selected entry
    // Selects the whole entry when the player has tapped one of its lines, `idSelect`. If the entry is a request to
    // join and the player an officer, the player is asked to answer it.
    void setEvent();

    void beginFocus() override;
    void paint(mGraphics& g) override;
    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    Ref<iCommand> cmdView, cmdChoVaoClan, cmdTuChoiVaoClan, cmdChat;
    // The request to join that was selected last. The player's answer is for this one.
    Ref<InfoMemList> memCur;
    Ref<MainTextChat> chatCur;  // the first line of the entry that the arrow keys have selected

protected:
    virtual void answerRequest(const InfoMemList& request, bool isAccepted);
    void paintText(mGraphics& g, const MainTextChat& line, int row, int y) override;

private:
    // Returns whether the selected entry is a request to join that the player may answer, and keeps it in `memCur`.
    bool takeSelectedRequest();
    void paintGift(mGraphics& g);
};
