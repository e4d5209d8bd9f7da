#pragma once
#include <cstdint>
#include <string>

#include "platform/handles.h"

class AvMain;
class Camera;
class CountDownTicket;
class FrameImage;
class MainItem;
class mFont;
class mGraphics;
class mImage;
struct IAction;

// A button, menu entry or soft key: a caption, two numbers, and an owner whose commandPointer gets the numbers.
class iCommand : public Object {
public:
    void create(const std::string& caption, const Ref<IAction>& action);
    // These cut the numbers to a signed byte: 1000 becomes -24.
    void create(const std::string& caption, int type);
    void create(const std::string& caption, int type, const Ref<AvMain>& pointer);
    void create(const std::string& caption, int type, int subIndex);
    // This one keeps the numbers as they are.
    void create(const std::string& caption, int type, int subType, const Ref<AvMain>& pointer);

    static constexpr int8_t BTT_NOR = 0;
    // Tall, with the caption on up to three lines. Call setTypeSpec before setPos.
    static constexpr int8_t BTT_SPEC = 1;
    // Only a caption, with a touch area of its own.
    static constexpr int8_t BTT_NONE = 2;
    static constexpr int8_t BTT_RED = 3;
    static constexpr int8_t BTT_GREEN = 4;
    inline static ofRun<int> wButtonCmd = 70;
    inline static ofRun<int> hButtonCmdNor = 30;
    inline static ofRun<int> hButtonCmdSpec = 46;

    void setTypeSpec();
    void setTypeGreen() { typeButton = BTT_GREEN; }
    void setTypeRed() { typeButton = BTT_RED; }
    void setTypeButton(int8_t type) { typeButton = type; }
    void setTypeNone(int x, int y, int w, int h);
    void setIsEffTest(bool isEff) { isEffText = isEff; }
    void setFont(const Ref<mFont>& f) { fontCmd = f; }
    // Shows a countdown of that many seconds in place of the caption.
    void setTime(int time);
    void setIdIconClan(int16_t IdIconClan);
    void setItem(const Ref<MainItem>& item);
    void setFraCaption(const Ref<FrameImage>& fra);
    void setFraCaption(const Ref<FrameImage>& fra, int nframe, int beginframe, int lech);
    void setFraCaption(const Ref<mImage>& img);
    // (x, y) is the centre of the button. Without a picture an ordinary button is drawn.
    void setPos(int x, int y, const Ref<FrameImage>& fra, const std::string& caption);
    void setPos(int x, int y, std::nullptr_t, const std::string& caption) { setPos(x, y, Ref<FrameImage>(), caption); }
    void setPos(int x, int y, const Ref<mImage>& img, const std::string& caption, int nframe);
    void setPos_ShowName(int x, int y, const Ref<FrameImage>& fra, const std::string& clickcaption, int xdich,
                         int ydich);
    void setPosXY(int x, int y);
    bool isPosCmd() const { return xCmd >= 0 && yCmd >= 0; }

    void update() {}
    // Performs the action, or calls the owner. A command that was made without either goes to the dialog, chat line or
    // screen in front.
    void perform();
    // Performs the command for a key or a tap, unless its dialog has only just opened (see MainDialog::accepts).
    void performByPlayer();

    // Draws the command at its own place, or at (x, y) when it has none.
    void paint(mGraphics& g, int x, int y);
    void paintXY(mGraphics& g, int x, int y);
    void paintCmd1Frame(mGraphics& g, int x, int y);
    void paintbuttonCmd1Frame(mGraphics& g, int x, int y);
    void paintbutton(mGraphics& g, int x, int y);
    // `pos` aligns the caption. 0: left, 1: right, 2: centred.
    void paintCaptionImage(mGraphics& g, int x, int y, int pos);
    void paintOnlyCaption(mGraphics& g, int x, int y);
    void paintCaptionImageMenu(mGraphics& g, int x, int y, int pos, bool is3D);
    void paintOnlyImage(mGraphics& g, int x, int y, int8_t focus);
    void paintClickCaption(mGraphics& g, int x, int y, int pos) {}
    void paintImageCaption(mGraphics& g) {}

    void updatePointer();
    // Handles the pointer for a button in a list that is scrolled by `yList` pixels.
    void updatePointerInList(int yList);
    // Handles the pointer for a button that is drawn at (xBtn, yBtn), not at its own place.
    void updatePointerNapThe(int xBtn, int yBtn);
    void updatePointerCameraScreen(const Ref<Camera>& cam);
    // Only makes the button look pressed. The window that shows the button performs the command.
    void updatePointerShow(int cmx, int cmy);
    void updatePointer(int cmx, int cmy) {}

    std::string caption;
    std::string clickCaption;
    Array<std::string> subCaption;
    Ref<IAction> action;
    // The owner. When the owner has been destroyed the command does nothing, so menus and dialogs keep the owners of
    // their commands alive.
    Weak<AvMain> Pointer;
    // The two numbers, which the owner's commandPointer gets.
    int indexMenu = 0;
    int subIndex = -1;
    bool isSelect = false;
    // Each level makes the button 6 pixels narrower.
    int levelSmall = 0;
    // The picture beside the caption goes through `nframe` frames of `fraImgCaption`, from `beginframe` on.
    int nframe = 0;
    int beginframe = 0;
    // How many more times the button is drawn as pressed.
    int timeSelect = 0;
    Ref<FrameImage> fraImgCaption;
    Ref<FrameImage> fraImageCmd;
    int wimgCaption = 0;
    int himgCaption = 0;
    int wstr = 0;
    int wimgCmd = 0;
    int himgCmd = 0;
    int xCmd = -1;
    int yCmd = -1;
    int frameCmd = 0;
    int xdich = 0;
    int ydich = 0;
    int8_t typeButton = BTT_NOR;
    bool isEffText = false;  // the caption blinks
    // Shows the new-message marker while unread messages wait.
    bool hardcodeEvent = false;
    bool isDonotCloseMenu = false;
    bool isPlayframe = false;  // the button's picture alternates between two frames
    int IdGiaotiep = 0;
    Ref<mFont> fontCmd;
    Ref<MainItem> item;
    int16_t idIconClan = -1;
    int16_t lvClan = -1;
    int16_t IdImage = -1;
    Ref<CountDownTicket> timeCount;
    // Both mark the chosen option of a group: `isDisplay` by the caption's colour, `isSaved` by the button's.
    bool isDisplay = false;
    bool isSaved = false;
    // The touch area of a BTT_NONE button.
    int xnone = 0;
    int ynone = 0;
    int wnone = 0;
    int hnone = 0;
    int lechHfra = 0;  // by how many pixels the picture beside the caption is raised

private:
    void begin(const std::string& caption);
    void measureCaption();
    int colorIndex() const;
    int frameNow() const;
    int width(int full) const { return levelSmall > 0 ? full - 6 * levelSmall : full; }
    void showPressed(bool inside);
    void performOnTap(int x, int y, int w, int h);
};
