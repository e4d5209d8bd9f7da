#pragma once
#include "ui/AvMain.h"

class TField;

// The chat line, with which the player speaks to everybody nearby.
class ChatTextField : public AvMain {
public:
    static const Ref<ChatTextField>& gI();
    void create();
    void setChat();  // opens the chat line, or closes it if it is open
    void sendChat();
    void keyPressed(int keyCode);

    void paint(mGraphics& g) override;
    void commandTab(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;

    Ref<TField> tfChat;
    inline static ofHero<Ref<ChatTextField>> instance;
    inline static ofHero<bool> isShow = false;
};
