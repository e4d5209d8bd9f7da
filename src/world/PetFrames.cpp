/*
 * Holds the frames for each kind of pet as pairs of a frame number and the ticks for which it is
 * shown. Pet::chooseFrames picks a table, and f runs along one of its rows. The highest frame
 * number in a table has to stay below the number of frames that chooseFrames gives for it: mCub
 * goes up to 8 and is used with 9.
 */
#include "world/Pet.h"

// The rows of each table are, in this order: stand, move, attack, flinch, die.
const Array<Array<int>> Pet::mCub{ticks({{0, 9}, {1, 5}}), ticks({{3, 3}, {4, 3}, {5, 3}, {6, 3}}),
                                  ticks({{7, 5}, {8, 3}}), ticks({{2, 10}}), ticks({{2, 10}})};
const Array<Array<int>> Pet::mHound{ticks({{0, 9}, {1, 5}}), ticks({{1, 3}, {2, 3}, {1, 3}, {3, 3}}),
                                    ticks({{1, 2}, {4, 6}}), ticks({{1, 8}}), ticks({{1, 8}})};
const Array<Array<int>> Pet::mGhost{ticks({{0, 6}, {1, 6}, {2, 6}, {1, 6}}), ticks({{3, 6}, {4, 6}, {5, 6}}),
                                    ticks({{0, 3}, {1, 3}, {2, 3}, {1, 3}}), ticks({{0, 3}, {1, 3}, {2, 3}, {1, 3}}),
                                    ticks({{0, 3}, {1, 3}, {2, 3}, {1, 3}})};
const Array<Array<int>> Pet::mBat{ticks({{0, 6}, {1, 6}, {2, 6}}), ticks({{0, 3}, {1, 3}, {2, 3}}),
                                  ticks({{0, 3}, {1, 3}, {2, 3}}), ticks({{0, 3}, {1, 3}, {2, 3}}),
                                  ticks({{0, 3}, {1, 3}, {2, 3}})};
const Array<Array<int>> Pet::mDog{ticks({{0, 5}, {1, 5}}), ticks({{2, 2}, {3, 2}, {4, 2}}),
                                  ticks({{2, 2}, {3, 2}, {4, 2}}), ticks({{2, 2}, {3, 2}, {4, 2}}),
                                  ticks({{2, 2}, {3, 2}, {4, 2}})};

// These frames are shown now and then while the pet stands.
const Array<int> Pet::mPlayStandCub = ticks({{0, 9}, {2, 5}});
// Frames 5 and 6 exist only in a picture of 7 frames, so this row must not be given to other dogs.
const Array<int> Pet::mPlayStandDogVip = ticks({{5, 6}, {6, 6}, {5, 6}, {6, 6}, {5, 6}, {6, 6}});
