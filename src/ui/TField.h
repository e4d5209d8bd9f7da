#pragma once
#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "platform/handles.h"

class MainScreen;
class iCommand;
class mGraphics;
namespace engine {
class Keyboard;
}

// The one-line text input. Takes characters from a full keyboard, letters from a phone's digit keys, and the text of
// the on-screen keyboard. Lengths and positions are in characters, not in bytes.
class TField : public Object {
public:
    void create();
    void create(const Ref<MainScreen>& parentScr);
    void create(int x, int y, int width);
    void create(int x, int y, int w, int h);
    void create(const std::string& text, int maxLen, int inputType);
    void init();

    // Screens and dialogs pass every key to their focused field.
    bool keyPressed(int keyCode);
    void keyPressedAny(int keyCode);
    void keyPressedAscii(int keyCode);
    // The tone key: chooses the last vowel before the caret, then walks through its tones.
    void setDau();
    // The mode key: small letters, one capital, capitals, digits.
    void setMode();
    static void setVendorTypeMode(int mode);
    // Deletes the character before the caret.
    void clear();
    // The only action is 1000, which does the same as `clear`.
    void perform(int idAction);
    void clearKeyWhenPutText(int keyCode);
    // Deletes the last character and empties the on-screen keyboard, so that the next tick deletes the others.
    void clearAll();
    void clearAllText();
    static void clearKb();
    void setText(const std::string& text);
    void insertText(const std::string& text);
    void setPasswordTest();  // works out `passwordText`, the stars that a password field shows
    // Called once a tick for every field that is shown.
    void update();

    const std::string& getText() const { return text; }
    int getMaxTextLenght() const { return maxTextLenght; }
    void setMaxTextLenght(int n) { maxTextLenght = n; }
    int getIputType() const { return inputType; }
    void setIputType(int type) {
        inputType = type;
        setPasswordTest();
    }
    bool isFocused() const { return isFocus; }
    void setW(int w) { width = w; }
    void setStringNull(const std::string& str) { strnull = str; }
    void setheightText() { height = getHeight(); }
    static int getHeight();
    const Ref<iCommand>& setCmdClear() { return cmdClear; }
    // Returns whether this is a letter from A to Z or a digit.
    static bool setNormal(int ch);
    static std::string subString(const std::string& str, int index, int indexTo);

    void setFocus(bool isFocus);
    // Opens the on-screen keyboard as well.
    void setFocusWithKb(bool isFocus);
    void doChangeToTextBox() { setFocusWithKb(true); }
    void setPoiter();
    // Sends the line of the chat that is in front. Returns false when no chat is open, and also for the chat of a clan
    // or a crew.
    static bool closeInput();
    static Ref<TField> chatLine();
    void setTextBox(int camY);
    void updatePointer() { setTextBox(0); }
    void updatePointer(int camY) { setTextBox(camY); }
    // Handles taps on the fields of a form that is scrolled by `camY` pixels. On devices with a keyboard a tap beside
    // all fields leaves the focus where it is.
    static void updatePointers(const Array<Ref<TField>>& form, int camY = 0);
    // The field of a chat is drawn with an OK button at its right end.
    void paint(mGraphics& g);
    void paint(mGraphics& g, bool isSetClip);
    // For the fields of a scrolled form: leaves the clip and the translation of `g` as they are.
    void paintNew(mGraphics& g);
    void paintInputTf(mGraphics& g, bool iss, int x, int y, int w, int h, int xText, int yText, const std::string& text,
                      const std::string& info) {}

    // Called at the end of each tick. Closes the on-screen keyboard when its field can no longer be typed in.
    static void checkKeyboard();
    // Closes the on-screen keyboard. Its field keeps what was typed.
    static void dropKeyboard();

    static constexpr int KEY_LEFT = 14;
    static constexpr int KEY_RIGHT = 15;
    static constexpr int KEY_CLEAR = 19;
    static constexpr int INPUT_TYPE_ANY = 0;
    static constexpr int INPUT_TYPE_NUMERIC = 1;
    static constexpr int INPUT_TYPE_PASSWORD = 2;
    static constexpr int INPUT_ALPHA_NUMBER_ONLY = 3;
    static constexpr int abc = 0;
    static constexpr int Abc = 1;
    static constexpr int ABC = 2;
    static constexpr int number123 = 3;
    // The layouts of a phone's keys, for setVendorTypeMode.
    static constexpr int KEYPAD_A = 0;
    static constexpr int KEYPAD_B = 1;
    static constexpr int ORTHER = 2;
    static constexpr int BB = 3;
    // Ticks until a letter that was typed with a phone's digit key is final, for each `typeXpeed`.
    static constexpr int MAX_TIME_TO_CONFIRM_KEY[7] = {30, 14, 11, 9, 6, 4, 2};
    // The vowels, each with its five toned forms.
    static constexpr std::string_view printDau =
        "aáàảãạâấầẩẫậăắằẳẵặeéèẻẽẹêếềểễệiíìỉĩịoóòỏõọôốồổỗộơớờởỡợuúùủũụưứừửữựyýỳỷỹỵ";
    // The letters of a phone's keys: 0 to 9, star, hash.
    inline static ofRun<std::array<std::string, 12>> print = {" 0",
                                                              ".,@?!_1\"/$-():*+<=>;%&~#%^&*{}[];'/1",
                                                              "abc2áàảãạâấầẩẫậăắằẳẵặ2",
                                                              "def3đéèẻẽẹêếềểễệ3",
                                                              "ghi4íìỉĩị4",
                                                              "jkl5",
                                                              "mno6óòỏõọôốồổỗộơớờởỡợ6",
                                                              "pqrs7",
                                                              "tuv8úùủũụưứừửữự8",
                                                              "wxyz9ýỳỷỹỵ9",
                                                              "*",
                                                              "#"};
    // The letters of the same keys for passwords, and for fields that take only letters and digits.
    inline static const std::string printA[12] = {"0",    "1",     "abc2", "def3",  "ghi4", "jkl5",
                                                  "mno6", "pqrs7", "tuv8", "wxyz9", "0",    "0"};
    inline static ofRun<int> typeXpeed = 2;
    static constexpr int noKey = -1984;
    // The key whose letter is not final yet: pressing it again changes the letter.
    inline static ofRun<int> lastKey = noKey;
    // A full keyboard is in use.
    inline static ofRun<bool> isQwerty = true;
    inline static ofRun<int> mode = abc;
    inline static ofRun<int64_t> timeChangeMode = 0;  // nothing reads this
    // The codes of the mode key and the tone key. 0 stands for no key.
    inline static ofRun<int> changeModeKey = 11;
    inline static ofRun<int> changeDau = 0;
    // The field whose text the on-screen keyboard edits, and that keyboard. A closed keyboard stays here until the
    // field has taken its text.
    inline static ofRun<Weak<TField>> currentTField;
    inline static ofRun<std::shared_ptr<engine::Keyboard>> kb;
    // Set while a screen that is covered by a dialog, a menu or the chat line is updated: its fields take no typing.
    inline static ofRun<bool> isCovered = false;
    inline static ofRun<int> xDu = 0;

    bool isFocus = false;
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
    // The arrow keys do not move the caret.
    bool lockArrow = false;
    std::string text;
    std::string passwordText;
    int caretPos = 0;
    int maxTextLenght = 500;
    // For a letter that is not final yet: the ticks until it is, and its place among the letters of its key.
    int keyInActiveState = 0;
    int indexOfActiveChar = 0;
    int inputType = INPUT_TYPE_ANY;
    bool isCloseKey = false;  // nothing reads this, `isOpenTextBox` and `isChangeFocus`
    bool isOpenTextBox = false;
    // The placeholder of the on-screen keyboard, the question of an InputDialog, and the hint in the empty field.
    std::string name;
    std::string title;
    std::string strnull;
    // Opens the on-screen keyboard with the next tick.
    bool isOpenKey = false;
    Ref<iCommand> cmdClear;
    Ref<iCommand> cmdDoneAction;
    Weak<MainScreen> parentScr;
    int timeDelayKyCode = 0;
    // For the vowel that the tone key has chosen: its place in the text (-1 for none), its place in the table of
    // vowels, by how many tones the key has moved it on, and when the key was last pressed, in tenths of a second.
    int indexDau = -1;
    int indexTemplate = 0;
    int indexCong = 0;
    int64_t timeDau = 0;
    int timeFocus = 0;
    int xCamText = 0;  // how many pixels a long text is scrolled
    bool showSubTextField = true;
    bool isChangeFocus = false;
    bool isPaintPerform = false;  // the field has an OK button, as that of a chat has

private:
    bool isUnderPointer(int camY) const;
    void replace(int from, int to, const std::string& by);
    void changed();
    void moveCaret(int to);
    bool hasKeyboard();
    void openKeyboard();
    void takeKeyboardText();
    void followKeyboard();
    void finishLetter();
    void scrollToCaret();
    const std::string& shown() const { return inputType == INPUT_TYPE_PASSWORD ? passwordText : text; }
    int textWidth() const;
    void paintBox(mGraphics& g);
    void paintText(mGraphics& g);

    // The field that uses the on-screen keyboard has been updated in this tick.
    inline static ofRun<bool> isServed = false;
};
