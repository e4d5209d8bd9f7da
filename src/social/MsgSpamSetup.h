#pragma once
#include "ui/MsgDialog.h"

// Whom the player wants to hear from.
class MsgSpamSetup : public MsgDialog {
public:
    // The switches. The first refuses when it is on, the others when they are off.
    enum { BLOCK_ALL, STRANGERS, FRIENDS, PARTIES, TRADES, DUELS, SHOW_AGAIN, SWITCHES };

    void setinfo();
    static void saveClose();
    // Does the player refuse this kind of message from that sender?
    static bool isCheckSpam(int index, const std::string& name);
    // A refused private message may be a friend's: while the list of friends is on its way, it waits for that.
    static void holdBack(const std::string& name, const std::string& text);

    void paint(mGraphics& g) override;
    void update() override;
    using MsgDialog::paintSelect;
    void paintSelect(mGraphics& g, int x, int y, int w);
    void updatekey() override;
    void updatePointer() override;

    // Empty until the dialog has been opened.
    inline static ofRun<Array<int>> valueSetup;
    // The list of friends has been asked for, only to know who is a stranger.
    inline static ofHero<bool> isDontShowFriendList = false;
    // Senders and their messages.
    inline static ofHero<std::vector<std::pair<std::string, std::string>>> heldBack;
    int hItem = 24;

private:
    void flip(int index);
};
