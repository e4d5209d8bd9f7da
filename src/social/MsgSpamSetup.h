#pragma once
#include "ui/MsgDialog.h"

// The dialog in which the player chooses which messages and invitations he refuses.
class MsgSpamSetup : public MsgDialog {
public:
    // The switches, from top to bottom.
    enum {
        BLOCK_ALL,      // on: refuses all the kinds below, even private messages from friends
        STRANGERS,      // off: refuses private messages from players who are no friends
        FRIENDS,        // off: refuses to become a friend
        PARTIES,        // off: refuses invitations to a party
        TRADES,         // off: refuses to trade
        DUELS,          // off: refuses to duel
        SHOW_AT_START,  // on: this dialog opens after each start of the game
        SWITCHES        // how many there are
    };

    void setinfo();
    // Called when the dialog is closed. Stores SHOW_AT_START.
    static void saveClose();
    // Returns whether a message or invitation from the player `name` is refused. `index` is the switch for its kind.
    static bool isCheckSpam(int index, const std::string& name);
    // Called for a refused private message. The sender may be a friend, but the list of friends may not have come yet.
    // While the game waits for the list, this keeps the message.
    static void holdBack(const std::string& name, const std::string& text);

    void paint(mGraphics& g) override;
    void update() override;
    using MsgDialog::paintSelect;
    void paintSelect(mGraphics& g, int x, int y, int w);
    void updatekey() override;
    void updatePointer() override;

    // The states of the switches, 1 for on. Empty until the dialog has been opened.
    inline static ofRun<Array<int>> valueSetup;
    // True while the game waits for the list of friends only to know who is a stranger. Then the list's window does not
    // open when the list comes.
    inline static ofHero<bool> isDontShowFriendList = false;
    // The senders and texts of the messages that holdBack keeps.
    inline static ofHero<std::vector<std::pair<std::string, std::string>>> heldBack;
    int hItem = 24;  // the height of a switch in pixels

private:
    void flip(int index);  // turns a switch on or off
};
