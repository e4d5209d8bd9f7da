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

    // Screens and dialogs pass every key to their focused field. Nothing uses the result.
    bool keyPressed(int keyCode);
    void keyPressedAny(int keyCode);    // a phone's digit key, star or hash
    void keyPressedAscii(int keyCode);  // a key of a full keyboard
    // The tone key. Its first press chooses the last vowel before the caret, each further one gives it another tone.
    void setDau();
    void setMode();  // the mode key: changes from small letters to one capital, to capitals, to digits
    static void setVendorTypeMode(int mode);
    void clear();                           // deletes the character before the caret
    void perform(int idAction);             // 1000, the only action, does the same as `clear`
    void clearKeyWhenPutText(int keyCode);  // the delete key of a PC
    void clearAll();                        // not used
    void clearAllText();                    // not used
    static void clearKb();                  // empties the on-screen keyboard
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
    // Returns whether `ch` is a letter from A to Z, capital or small, or a digit.
    static bool setNormal(int ch);
    static std::string subString(const std::string& str, int index, int indexTo);

    void setFocus(bool isFocus);
    // Like setFocus, but with `true` this also opens the on-screen keyboard.
    void setFocusWithKb(bool isFocus);
    void doChangeToTextBox() { setFocusWithKb(true); }
    void setPoiter();  // gives the field the focus; on touch devices this opens the on-screen keyboard
    // Sends the line of the chat that is in front. Returns false when no chat is open. For the chat of a clan or a
    // crew it returns false too, although it sends the line.
    static bool closeInput();
    static Ref<TField> chatLine();
    // These handle taps. `camY`: by how many pixels the form with the field is scrolled.
    void setTextBox(int camY);
    void updatePointer() { setTextBox(0); }
    void updatePointer(int camY) { setTextBox(camY); }
    // Handles a tap on a whole form. On devices with a keyboard, a tap beside all its fields changes nothing.
    static void updatePointers(const Array<Ref<TField>>& form, int camY = 0);
    // The field of a chat is drawn with an OK button at its right end.
    void paint(mGraphics& g);
    void paint(mGraphics& g, bool isSetClip);
    // For the fields of a scrolled form: leaves the clip and the translation of `g` as they are.
    void paintNew(mGraphics& g);
    void paintInputTf(mGraphics& g, bool iss, int x, int y, int w, int h, int xText, int yText, const std::string& text,
                      const std::string& info) {}

    // Called in each tick after all fields were updated. Closes the on-screen keyboard when its field can no longer be
    // typed in.
    static void dropUnusedKeyboard();
    // Closes the on-screen keyboard. Its field keeps what was typed.
    static void dropKeyboard();

    static constexpr int KEY_LEFT = 14;
    static constexpr int KEY_RIGHT = 15;
    static constexpr int KEY_CLEAR = 19;
    static constexpr int INPUT_TYPE_ANY = 0;
    static constexpr int INPUT_TYPE_NUMERIC = 1;
    static constexpr int INPUT_TYPE_PASSWORD = 2;
    static constexpr int INPUT_ALPHA_NUMBER_ONLY = 3;
    // The values of `mode`: what a phone's keys type.
    static constexpr int abc = 0;
    static constexpr int Abc = 1;
    static constexpr int ABC = 2;
    static constexpr int number123 = 3;
    // The layouts of a phone's keys, for setVendorTypeMode. BB changes nothing.
    static constexpr int KEYPAD_A = 0;
    static constexpr int KEYPAD_B = 1;
    static constexpr int ORTHER = 2;
    static constexpr int BB = 3;
    // Pressing a phone's digit key again within so many ticks changes the last letter. The index is `typeXpeed`.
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
    inline static ofRun<bool> isQwerty = true;  // a full keyboard is in use
    inline static ofRun<int> mode = abc;
    inline static ofRun<int64_t> timeChangeMode = 0;  // nothing reads this
    // The codes of the mode key and the tone key. 0 stands for no key.
    inline static ofRun<int> changeModeKey = 11;
    inline static ofRun<int> changeDau = 0;
    inline static ofRun<Weak<TField>> currentTField;  // the field whose text the on-screen keyboard edits
    // The on-screen keyboard. A closed one stays here until the field has taken its text.
    inline static ofRun<std::shared_ptr<engine::Keyboard>> kb;
    // True while the game updates a screen that a dialog, a menu or the chat line covers. Its fields take no typing.
    inline static ofRun<bool> isCovered = false;
    inline static ofRun<int> xDu = 0;  // makes the chat line narrower; nothing changes this

    bool isFocus = false;
    int x = 0;
    int y = 0;
    int width = 0;
    int height = 0;
    bool lockArrow = false;  // true keeps the arrow keys from moving the caret; the game leaves it false
    std::string text;
    std::string passwordText;
    int caretPos = 0;
    int maxTextLenght = 500;
    int keyInActiveState = 0;   // the ticks until the last letter is final; 0 when it is
    int indexOfActiveChar = 0;  // the place of the last letter among those of its key
    int inputType = INPUT_TYPE_ANY;
    bool isCloseKey = false;     // nothing reads this
    bool isOpenTextBox = false;  // nothing reads this
    std::string name;            // the placeholder of the on-screen keyboard
    std::string title;           // the question of an InputDialog
    std::string strnull;         // the hint in the empty field
    bool isOpenKey = false;      // the next tick opens the on-screen keyboard
    Ref<iCommand> cmdClear;
    Ref<iCommand> cmdDoneAction;  // performed when the player presses "done" on the on-screen keyboard
    Weak<MainScreen> parentScr;
    int timeDelayKyCode = 0;  // ticks until the delete key of a PC works again
    // The vowel that the tone key has chosen.
    int indexDau = -1;             // its place in the text; -1 while none is chosen
    int indexTemplate = 0;         // its place in the table of vowels when it was chosen
    int indexCong = 0;             // by how many tones the key has moved it on since then
    int64_t timeDau = 0;           // when the tone key was last pressed, in tenths of a second
    int timeFocus = 0;             // counts ticks, for the blinking caret
    int xCamText = 0;              // how many pixels a long text is scrolled
    bool showSubTextField = true;  // the on-screen keyboard shows the text in a line of its own
    bool isChangeFocus = false;    // nothing reads this
    bool isPaintPerform = false;   // the field belongs to a chat, so it has an OK button

private:
    bool isUnderPointer(int camY) const;
    void replace(int from, int to, const std::string& by);
    void onTextChanged();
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

    inline static ofRun<bool> isKeyboardUsedThisTick = false;  // a field has used the on-screen keyboard
};
