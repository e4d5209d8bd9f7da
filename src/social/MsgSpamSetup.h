#pragma once
#include "ui/MsgDialog.h"

// The dialog in which the player chooses whose messages and invitations to receive.
class MsgSpamSetup : public MsgDialog {
public:
    // The switches. Each of STRANGERS to DUELS refuses its kind while it is off. BLOCK_ALL refuses all these kinds
    // while it is on, and private messages from friends as well. SHOW_AGAIN opens this dialog again after the next
    // start.
    enum { BLOCK_ALL, STRANGERS, FRIENDS, PARTIES, TRADES, DUELS, SHOW_AGAIN, SWITCHES };

    void setinfo();
    static void saveClose();
    // Returns whether the player refuses this kind of message from that sender.
    static bool isCheckSpam(int index, const std::string& name);
    // Keeps a refused private message while the game waits for the list of friends, as its sender may be a friend.
    // At any other time the message is dropped.
    static void holdBack(const std::string& name, const std::string& text);

    void paint(mGraphics& g) override;
    void update() override;
    using MsgDialog::paintSelect;
    void paintSelect(mGraphics& g, int x, int y, int w);
    void updatekey() override;
    void updatePointer() override;

    // The states of the switches, 1 for on. Empty until the dialog has been opened.
    inline static ofRun<Array<int>> valueSetup;
    // The list of friends has been asked for only to know who is a stranger, so its window must not open.
    inline static ofHero<bool> isDontShowFriendList = false;
    // The senders and texts of the messages that holdBack keeps.
    inline static ofHero<std::vector<std::pair<std::string, std::string>>> heldBack;
    int hItem = 24;

private:
    void flip(int index);
};
