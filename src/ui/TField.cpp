// What a text field holds, and the keys that change it.
#include "ui/TField.h"

#include <utf8.h>

#include <algorithm>
#include <cctype>
#include <iterator>

#include "engine/Keyboard.h"
#include "game/GameMidlet.h"
#include "ui/GameCanvas.h"
#include "ui/IAction.h"
#include "ui/iCommand.h"
#include "ui/T.h"

namespace {

constexpr int keyDelete = -8, keyBackspace = 8, keyErase = 204, keyOk = -5, keyLeft = -3, keyRight = -4;
constexpr int star = 42, hash = 35;
constexpr int actionClear = 1000;
constexpr int formsOfVowel = 6;  // a, á, à, ả, ã, ạ

// The capitals of TField::printDau, in the same order. Each takes as many bytes as its small letter.
constexpr std::string_view capitalVowels = "AÁÀẢÃẠÂẤẦẨẪẬĂẮẰẲẴẶEÉÈẺẼẸÊẾỀỂỄỆIÍÌỈĨỊOÓÒỎÕỌÔỐỒỔỖỘƠỚỜỞỠỢUÚÙỦŨỤƯỨỪỬỮỰYÝỲỶỸỴ";
// capital() cuts a capital out of this table at the byte position of the small letter in printDau,
// so a shift in either table would give wrong letters.
static_assert(capitalVowels.size() == TField::printDau.size());

bool beginsCharacter(char c) { return (c & 0xC0) != 0x80; }

int countCharacters(std::string_view text) { return int(std::count_if(text.begin(), text.end(), beginsCharacter)); }

// Returns the byte at which the character `index` begins, or the text's length when there are fewer.
size_t positionOf(std::string_view text, int index) {
    // Each beginning of a character counts `index` down: in "aáb" index 2 gives byte 3, as á fills
    // the bytes 1 and 2.
    for (size_t at = 0; at < text.size(); at++)
        if (beginsCharacter(text[at]) && index-- == 0) return at;
    return text.size();
}

std::string_view characterAt(std::string_view text, int index) {
    const size_t from = positionOf(text, index);
    return text.substr(from, positionOf(text.substr(from), 1));
}

// A letter of one byte goes through toupper, đ is no vowel and has its own line, and a longer
// letter that printDau lacks comes back unchanged.
std::string capital(std::string_view letter) {
    if (letter.size() == 1) return std::string(1, char(std::toupper(letter[0])));
    if (letter == "đ") return "Đ";
    const size_t at = TField::printDau.find(letter);
    return std::string(at == std::string_view::npos ? letter : capitalVowels.substr(at, letter.size()));
}

struct ClearText : IAction {
    void create(const Ref<TField>& of) { field = of; }
    void perform() override {
        if (const auto f = field.get()) f->perform(actionClear);
    }
    // The field holds cmdClear, which holds this action. A strong reference back would close a
    // circle and keep all three alive.
    Weak<TField> field;
};

}  // namespace

void TField::create() {
    init();
    setFocus(false);
    setheightText();
}

void TField::create(const Ref<MainScreen>& parent) {
    parentScr = parent;
    create();
}

void TField::create(int xField, int yField, int w) {
    x = xField;
    y = yField;
    width = w;
    create();
}

void TField::create(int xField, int yField, int w, int h) {
    x = xField;
    y = yField;
    width = w;
    height = h;
    init();
}

void TField::create(const std::string& begin, int maxLen, int type) {
    // Limit and type come first, since setText already builds the stars of a password from
    // inputType. The limit does not shorten `begin`.
    maxTextLenght = maxLen;
    inputType = type;
    setText(begin);
    init();
}

void TField::init() {
    cmdClear = make<iCommand>(T::del, make<ClearText>(self(this)));
    if (GameMidlet::isPC) typeXpeed = 0;
}

int TField::getHeight() { return GameCanvas::isTouch ? 28 : 20; }

bool TField::setNormal(int ch) {
    return (ch >= 'A' && ch <= 'Z') || (ch >= 'a' && ch <= 'z') || (ch >= '0' && ch <= '9');
}

std::string TField::subString(const std::string& str, int index, int indexTo) {
    // `indexTo` is exclusive: 1 to 2 of "năm" gives "ă". An end past the text stops at its end.
    if (index < 0 || indexTo <= index) return "";
    const size_t from = positionOf(str, index);
    return str.substr(from, positionOf(str, indexTo) - from);
}

// -- Keys ------------------------------------------------------------------------------------------------------------

bool TField::keyPressed(int keyCode) {
    // The key may change or send the text, so the field first takes what the on-screen keyboard still holds.
    takeKeyboardText();
    if (keyCode == keyDelete && GameMidlet::isPC) {
        clearKeyWhenPutText(keyCode);
        return true;
    }
    if (keyCode == keyDelete || keyCode == keyBackspace || keyCode == keyErase) {
        clear();
        return true;
    }
    if (keyCode == keyOk && chatLine() == self(this) && closeInput()) return true;
    // A full keyboard sends finished characters, so neither the tone and mode keys nor the
    // repeated presses below apply. Negative codes such as the arrows still go on.
    if (isQwerty && keyCode >= ' ') {
        keyPressedAscii(keyCode);
        return false;
    }
    // The tone and mode keys are tested before the digits, since `*` and `#` would otherwise type
    // from their rows.
    if (keyCode == changeDau && inputType == INPUT_TYPE_ANY) {
        setDau();
        return false;
    }
    if (keyCode == changeModeKey && inputType != INPUT_TYPE_NUMERIC) {
        setMode();
        return false;
    }
    // In `print` and `printA` the entries of `*` and `#` follow those of the digits.
    const int key = keyCode == star ? '9' + 1 : keyCode == hash ? '9' + 2 : keyCode;
    if (key >= '0' && key <= '9' + 2) {
        if (inputType == INPUT_TYPE_NUMERIC) {
            keyPressedAscii(key);
            keyInActiveState = 1;
        } else if (inputType >= INPUT_TYPE_ANY && inputType <= INPUT_ALPHA_NUMBER_ONLY) {
            keyPressedAny(key);
        }
        return true;
    }
    // A key that gets this far ends the letter in progress, so that the next press of a digit
    // begins a new one.
    indexOfActiveChar = 0;
    lastKey = noKey;
    if (key == KEY_CLEAR) {
        clear();
        return false;
    }
    const int step = key == KEY_RIGHT || key == keyRight ? 1 : key == KEY_LEFT || key == keyLeft ? -1 : 0;
    if (step != 0 && !lockArrow) {
        // The clamp keeps the caret from 0 to the number of characters. The result is true when
        // the caret could not move.
        const int to = std::clamp(caretPos + step, 0, countCharacters(text));
        const bool isAtEnd = to == caretPos;
        moveCaret(to);
        return isAtEnd;
    }
    lastKey = key;
    return true;
}

// Types by repeated presses. A new key inserts a letter; the same key, pressed before finishLetter
// forgets it, replaces the letter before the caret by the next in its row. With a row of "abc2",
// three presses give a, b, c and a fifth gives a again.
void TField::keyPressedAny(int keyCode) {
    const int key = keyCode - '0';
    if (key < 0 || key >= 12) return;
    const bool isAlphanumeric = inputType == INPUT_TYPE_PASSWORD || inputType == INPUT_ALPHA_NUMBER_ONLY;
    const std::string& letters = isAlphanumeric ? printA[key] : print[key];
    const int n = countCharacters(letters);
    if (keyCode != lastKey) {
        if (countCharacters(text) >= maxTextLenght) {
            // The field is full. The letter typed last is now final: pressing its key again no longer changes it.
            lastKey = noKey;
            return;
        }
        if (mode == Abc && lastKey != noKey && lastKey != changeModeKey) mode = abc;  // the one capital is typed
        indexOfActiveChar = 0;
        replace(caretPos, caretPos, " ");  // the letter takes this place below
        moveCaret(caretPos + 1);
    } else {
        indexOfActiveChar = (indexOfActiveChar + 1) % n;
    }
    lastKey = keyCode;
    if (caretPos == 0) return;
    keyInActiveState = MAX_TIME_TO_CONFIRM_KEY[typeXpeed];
    const auto letter = characterAt(letters, mode == number123 ? n - 1 : indexOfActiveChar);  // the digit is last
    replace(caretPos - 1, caretPos, mode == Abc || mode == ABC ? capital(letter) : std::string(letter));
}

void TField::keyPressedAscii(int keyCode) {
    const bool isAlphanumeric = inputType == INPUT_TYPE_PASSWORD || inputType == INPUT_ALPHA_NUMBER_ONLY;
    if ((isAlphanumeric && !setNormal(keyCode)) || countCharacters(text) >= maxTextLenght) return;
    std::string typed;
    utf8::append(char32_t(keyCode), std::back_inserter(typed));
    replace(caretPos, caretPos, typed);
    moveCaret(caretPos + 1);
}

// The first press chooses the nearest vowel to the left of the caret and changes nothing; further
// presses replace it by its next form. Each press restarts the time after which update forgets the
// vowel.
void TField::setDau() {
    timeDau = GameCanvas::timeNow / 100;
    const auto tableOf = [](std::string_view letter) {
        return letter.empty()                                         ? letter
               : printDau.find(letter) != std::string_view::npos      ? printDau
               : capitalVowels.find(letter) != std::string_view::npos ? capitalVowels
                                                                      : std::string_view();
    };
    if (indexDau == -1) {
        for (int i = caretPos - 1; i >= 0 && indexDau == -1; i--) {
            const auto letter = characterAt(text, i);
            const auto table = tableOf(letter);
            if (table.empty()) continue;
            indexDau = i;
            indexTemplate = countCharacters(table.substr(0, table.find(letter)));
            indexCong = 0;
        }
        return;
    }
    const auto table = tableOf(characterAt(text, indexDau));
    indexCong = (indexCong + 1) % formsOfVowel;
    // Groups of six forms follow one another in the table. For "ế", character 25, the group begins
    // at 24, and the next press gives 24 + (25 + 1) % 6 = 26, "ề".
    const int first = indexTemplate / formsOfVowel * formsOfVowel;
    const int vowel = indexDau;
    replace(vowel, vowel + 1, std::string(characterAt(table, first + (indexTemplate + indexCong) % formsOfVowel)));
    indexDau = vowel;  // replace() has reset it
}

void TField::setMode() {
    mode = mode == number123 ? abc : mode + 1;
    // Marks the mode as fresh, so that keyPressedAny and finishLetter do not end Abc before its
    // capital is typed.
    lastKey = changeModeKey;
    timeChangeMode = GameCanvas::timeNow / 1000;
}

// The layouts differ in the keys for the space, the mode and the tone. A `tone` of 0: the layout has no such key.
void TField::setVendorTypeMode(int layout) {
    struct Keys {
        const char *zero, *star, *hash;
        int mode, tone;
    };
    // The space stands first in its row, so with " 0" one press in a letter mode types a space and
    // two type 0.
    constexpr Keys layouts[] = {{" 0", "*", "#", hash, star}, {"0", " *", "#", hash, 0}, {"0", "*", " #", star, 0}};
    if (layout < KEYPAD_A || layout > ORTHER) return;
    const Keys& keys = layouts[layout];
    print[0] = keys.zero;
    print[10] = keys.star;
    print[11] = keys.hash;
    changeModeKey = keys.mode;
    changeDau = keys.tone;
}

// -- The text --------------------------------------------------------------------------------------------------------

void TField::replace(int from, int to, const std::string& by) {
    // `from` and `to` count characters and are turned into bytes here. Equal values insert without
    // removing.
    const size_t at = positionOf(text, from);
    text.replace(at, positionOf(text, to) - at, by);
    onTextChanged();
}

void TField::onTextChanged() {
    indexDau = -1;  // the vowel that the tone key has chosen may have moved
    // The caret is brought back into the text before setPasswordTest uses it as an index.
    caretPos = std::min(caretPos, countCharacters(text));
    setPasswordTest();
    if (hasKeyboard()) kb->setText(text);  // else the on-screen keyboard would bring the old text back
}

void TField::moveCaret(int to) {
    caretPos = to;
    setPasswordTest();
}

void TField::clear() {
    if (caretPos <= 0 || text.empty()) return;
    // The caret steps back before the text shrinks. At the end of "abc", onTextChanged would
    // otherwise first clamp it from 3 to 2, and a later step would take it to 1.
    const int at = --caretPos;
    replace(at, at + 1, "");
}

void TField::perform(int idAction) {
    if (idAction == actionClear) clear();
}

// However fast a held key repeats, it deletes at most one character per tick.
void TField::clearKeyWhenPutText(int keyCode) {
    if (keyCode != keyDelete || timeDelayKyCode >= 1) return;
    timeDelayKyCode = 1;
    clear();
}

void TField::clearAll() {
    if (caretPos <= 0 || text.empty()) return;
    // Removes the last character of the text, wherever the caret stands after the first.
    const int n = countCharacters(text);
    replace(n - 1, n, "");
    setFocusWithKb(true);
    clearKb();
}

void TField::clearAllText() { setText(""); }

void TField::clearKb() {
    if (kb) kb->clear();
}

void TField::setText(const std::string& newText) {
    // Forgets the letter in progress, else the next press of its key would replace the last letter
    // of the new text.
    keyInActiveState = 0;
    indexOfActiveChar = 0;
    lastKey = noKey;
    text = newText;
    caretPos = countCharacters(text);
    onTextChanged();
}

void TField::insertText(const std::string& inserted) {
    replace(caretPos, caretPos, inserted);
    moveCaret(caretPos + countCharacters(inserted));
}

void TField::setPasswordTest() {
    if (inputType != INPUT_TYPE_PASSWORD) return;
    // One star stands for each character, not each byte, so the caret's index also fits the stars.
    passwordText = std::string(size_t(countCharacters(text)), '*');
    // A letter that is not final yet is shown in place of its star.
    if (keyInActiveState > 0 && caretPos > 0)
        passwordText.replace(size_t(caretPos - 1), 1, subString(text, caretPos - 1, caretPos));
}

// -- Each tick -------------------------------------------------------------------------------------------------------

void TField::update() {
    if (timeDelayKyCode > 0) timeDelayKyCode--;
    if (isOpenKey) setFocusWithKb(true);
    followKeyboard();
    finishLetter();
    if (indexDau != -1 && GameCanvas::timeNow / 100 - timeDau >= 6) indexDau = -1;  // after 0.6 seconds
    scrollToCaret();
}

void TField::finishLetter() {
    // Goes on just in the tick in which the count falls from 1 to 0.
    if (keyInActiveState <= 0 || --keyInActiveState > 0) return;
    indexOfActiveChar = 0;
    // This test needs lastKey, so it stands before the line that clears it. After that, the same
    // key types a new letter, such as the second in "aa".
    if (mode == Abc && lastKey != changeModeKey && isFocus) mode = abc;
    lastKey = noKey;
    // The count is now 0, so in a password the letter turns into a star.
    setPasswordTest();
}
