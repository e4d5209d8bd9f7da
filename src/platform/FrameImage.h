#pragma once
#include "platform/handles.h"

class mGraphics;
class mImage;
class MainImage;

// One picture cut into frames of the same size: a strip has them from top to bottom, a grid column by column.
// create() may get just the number of an effect's picture. That picture is then fetched, and cut as soon as it has
// come.
class FrameImage : public Object {
public:
    // Some of these overloads differ only in int and int8_t, so pass exactly the type of the parameter. `frameSuper`
    // is the column from which drawFrameNew_BeginSuper() draws.
    void create(const Ref<mImage>& img, int width, int height);
    void create(const Ref<mImage>& img, int width, int height, int maxNumFrame);
    void create(const Ref<mImage>& img, int width, int height, int maxNumFrame, int8_t frameSuper);
    void create(const Ref<mImage>& img, int numframe);
    void create(const Ref<mImage>& img, int ID, int width, int height, int maxNumFrame);
    void create(int ID, int width, int height);
    void create(int ID, int numframe);
    void create(const Ref<MainImage>& entry, int ID, int numframe);
    // width2 and height2 are the size of a frame with low graphics.
    void create(int ID, int width, int height, int width2, int height2);
    void create(int ID, int width, int height, int maxNumFrame);
    void create(int ID, int width, int height, int8_t maxNumFrame, int8_t frameSuper);
    void create(int ID, int width, int height, int width2, int height2, int maxNumFrame);

    // Draws a frame of a strip.
    void drawFrame(int idx, int x, int y, int trans, int anchor, mGraphics& g);
    // Draws a frame of a grid.
    void drawFrameNew(int idx, int x, int y, int trans, int anchor, mGraphics& g);
    // Draws a frame of a grid. Frame 0 is the top one in the column `indexSuper`.
    void drawFrameNew_BeginSuper(int idx, int x, int y, int trans, int anchor, mGraphics& g);

    // Returns the picture, or an empty handle until it is there. Fetches a missing one by its number.
    const Ref<mImage>& getImageFrame();

    int frameWidth = 0, frameHeight = 0;
    int nFrame = 1;
    // How many frames a column of the grid has; for a strip, all its frames.
    int maxNumFrame = 1;
    int indexSuper = 0;  // the column from which drawFrameNew_BeginSuper() draws
    Ref<mImage> imgFrame;
    // The number of the effect's picture; -1 when create() got no number.
    int Id = -1;
    bool lowG = false;  // whether the picture is the smaller one for low graphics
    // True when create() got the number of frames, so that their size follows from the picture's.
    bool isFormFrame = false;

private:
    // Is there a picture to draw? When there is none, fetches it for the next time and returns false.
    bool ready();
    void cut();
    bool has(int idx, mGraphics& g) const;
    void drawCell(int column, int row, int x, int y, int trans, int anchor, mGraphics& g);

    // False for a strip. drawFrameNew() takes a strip for a grid of one column.
    bool isGrid = false;
};
