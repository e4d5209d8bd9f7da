#pragma once
#include "platform/handles.h"

class mGraphics;
class mImage;
class MainImage;

// One picture cut into equal frames: a strip, stacked from top to bottom, or a grid, filled column by column.
// A sheet made by an effect picture's number fetches its picture when it is drawn, and cuts it when it has come.
class FrameImage : public Object {
public:
    // Some of these differ only in int and int8_t: pass what the parameter says.
    void create(const Ref<mImage>& img, int width, int height);
    void create(const Ref<mImage>& img, int width, int height, int maxNumFrame);
    void create(const Ref<mImage>& img, int width, int height, int maxNumFrame, int8_t frameSuper);
    void create(const Ref<mImage>& img, int numframe);
    void create(const Ref<mImage>& img, int ID, int width, int height, int maxNumFrame);
    void create(int ID, int width, int height);
    void create(int ID, int numframe);
    void create(const Ref<MainImage>& entry, int ID, int numframe);
    // width2 and height2 hold for low graphics.
    void create(int ID, int width, int height, int width2, int height2);
    void create(int ID, int width, int height, int maxNumFrame);
    void create(int ID, int width, int height, int8_t maxNumFrame, int8_t frameSuper);
    void create(int ID, int width, int height, int width2, int height2, int maxNumFrame);

    // Of a strip.
    void drawFrame(int idx, int x, int y, int trans, int anchor, mGraphics& g);
    // Of a grid.
    void drawFrameNew(int idx, int x, int y, int trans, int anchor, mGraphics& g);
    // Of a grid, counted from the column indexSuper.
    void drawFrameNew_BeginSuper(int idx, int x, int y, int trans, int anchor, mGraphics& g);

    // The picture, fetched by number when it is not there yet; may be empty.
    const Ref<mImage>& getImageFrame();

    int frameWidth = 0, frameHeight = 0;
    int nFrame = 1;
    // Frames in a column of a grid; all of them for a strip.
    int maxNumFrame = 1;
    int indexSuper = 0;
    Ref<mImage> imgFrame;
    // Number of the effect picture; -1 when the picture was given.
    int Id = -1;
    bool lowG = false;
    // The number of frames was given and their size follows from the picture.
    bool isFormFrame = false;

private:
    // Is there a picture to draw from? When it has only just come, it is cut and shows from the next draw on.
    bool ready();
    void cut();
    bool has(int idx, mGraphics& g) const;
    void drawCell(int column, int row, int x, int y, int trans, int anchor, mGraphics& g);

    // A strip is a grid of one column, whichever of the two is used to draw it.
    bool isGrid = false;
};
