#pragma once
#include <cstdint>
#include <string>

#include "ui/MainDialog.h"

class ListNew;
class TField;

// The dialog in which the player types: one text, the answers of a form, or a quantity with its price.
class InputDialog : public MainDialog {
public:
    void create();
    void setinfo(const std::string& info, const Ref<iCommand>& cmd, bool isNum, const std::string& nameInput);
    // A form with one field for each text of `info`. Without a command its answers go to the server under `Id`.
    void setinfo(const Array<std::string>& info, const std::string& name, int16_t Id, const Ref<iCommand>& cmd,
                 const std::string& strNote);
    // Asks for a quantity and shows its price in the currency `xuluong`. A `defValue` below 0 leaves the field empty.
    void setinfoSmallNew(const std::string& info, const Ref<iCommand>& cmd, bool isNum, int defValue, int price,
                         const std::string& name, const std::string& xuluong);
    // These fill the fields of a form, and set the hints that empty fields show.
    void setNameDefaul(const Array<std::string>& str);
    void settfNull(const Array<std::string>& strnull);
    void closeDialog();

    void paint(mGraphics& g) override;
    void update() override;
    void commandTab(int index, int subIndex) override;
    void updatekey() override;
    void updatePointer() override;
    void keypress(int keyCode) override;

    Ref<TField> tfInput;
    Ref<iCommand> cmdClose;
    Array<Ref<TField>> mtfInput;  // the fields of a form, which has no `tfInput`
    // The dialog is a form (`isMore`), or asks for a quantity (`isNew`).
    bool isMore = false;
    bool isNew = false;
    int price = 0;
    std::string name;
    std::string info;
    std::string xuluong;
    Array<std::string> mStrNote;
    inline static ofRun<int> hTouch = 0;       // the height of the row for the button that confirms; 0 without touch
    inline static ofRun<int> istouchMore = 0;  // the height of the gap between the title and the text below it
    int16_t IDInputserver = 0;
    Ref<mFont> fontInput;
    // Sends the answers to the server.
    Ref<iCommand> cmdInputServer;
    // The scrolling of a form that is taller than the screen, else empty.
    Ref<ListNew> listnew;
    // The typed quantity for which the shown price was calculated.
    std::string strtam;

private:
    void beginQuestion(const std::string& title, const Ref<iCommand>& cmd);
    void placeField();
    void setCommands(const Ref<iCommand>& ok, const Ref<TField>& first);
    void showPrice(int64_t amount);
    void updateField(TField& field);
    void updatePrice();
    void moveFocus(int step);
    int rowHeight() const;
    int contentTop() const;
};
