#pragma once
#include "character/ScreenUpgrade.h"

class MainObject;

// Two heroes exchange things: the bag on the left, on the right what each of them offers. The offers change only when
// the server says so.
class TradeScreen : public ScreenUpgrade {
public:
    // The states of an offer, which MainObject::isTrade holds for each of the two heroes.
    static constexpr int8_t OPEN = 0, LOCKED = 1, CONFIRMED = 2;

    void update() override;
    void commandPointer(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void setStart(int8_t typeRebuild, int size) override;
    void paintTiLe(mGraphics& g) override {}
    void paintTrade(mGraphics& g) override;
    void paintChat(mGraphics& g) override;
    void paintPosItem(mGraphics& g) override;
    void paintIconUpgrade(mGraphics& g, int x, int y, const Ref<MainItem>& item) override;
    void paintlockTrade(mGraphics& g, const Ref<MainItem>& item, int x, int y) override;
    using ScreenUpgrade::setPosInfo;
    void setPosInfo() override;
    void getItemCurNew() override;
    Commands getMenuActionItem() override;
    void setPosCmd(const Commands& commands) override;
    bool isGetItemUpgrade(int16_t id, int8_t category) override { return false; }
    void updateNewUpgrade() override { getItemCurNew(); }
    // A trade has no verdict to play.
    void setStep() override {}

    void setNameObjTrade(const std::string& name);
    // Changes an offer: the player's if `ai` is 0, else his partner's. Action 1 adds the item, 0 takes out all that
    // have its category and id.
    void setItem(int8_t ai, int8_t action, const Ref<MainItem>& item);
    // Remembers the time, so that a press meant for the partner's earlier offer does not agree to the changed one.
    void partnerChangedOffer();
    void setLock();   // called when the player has locked his offer
    void setTrade();  // called when the player has agreed to the trade
    // Returns whether the player offers this item.
    bool setCurrentInTrade(const Ref<MainItem>& item);
    void getMenu();
    void addChat(const std::string& text, const Ref<MainObject>& side);
    void updateChatPopup(const Ref<MainObject>& side);
    void setSmallCmd();

    // The player's hero and his partner, as objects that stand on no map.
    Ref<MainObject> objMain, objTrade;
    Array<Spot> posName_Money;  // where the player's name and money stand, then his partner's
    Ref<iCommand> cmdTradeMoney, cmdLock, cmdTrade, cmdChat, cmdCancel;
    // The top left corner of the offers.
    int xtest = 0, ytest = 0;

    inline static ofMap<Ref<TradeScreen>> instance;

private:
    void placeButtons();
    int xButtons() const { return x + wInven + (w - wInven) / 2; }
    // Returns the buttons for what the player can do next.
    Commands nextSteps() const;
    Ref<MainItem> offered(int slot) const;
    void moveSelection(int dir);
    void ask(const std::string& question, const Ref<iCommand>& confirm, bool isNumber, const std::string& title);
    void answer(int index, int subIndex);
    void agree();

    Ref<MainItem> itemInQuestion;  // the item for which the player is asked an amount
    // The time at which the partner last changed his offer while the player's own offer was locked.
    int64_t timePartnerChanged = 0;
};
