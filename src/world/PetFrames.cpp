#include "world/Pet.h"

namespace {
// Makes a row of frames. Each frame is given with the number of ticks for which it shows.
Array<int> rowOfFrames(std::initializer_list<std::pair<int, int>> runs) {
    std::vector<int> frames;
    for (const auto& [frame, n] : runs) frames.insert(frames.end(), size_t(n), frame);
    return frames;
}
}  // namespace

// The rows of each table are, in this order: stand, move, fire, be struck, die.
const Array<Array<int>> Pet::mCub{rowOfFrames({{0, 9}, {1, 5}}), rowOfFrames({{3, 3}, {4, 3}, {5, 3}, {6, 3}}),
                                  rowOfFrames({{7, 5}, {8, 3}}), rowOfFrames({{2, 10}}), rowOfFrames({{2, 10}})};
const Array<Array<int>> Pet::mHound{rowOfFrames({{0, 9}, {1, 5}}), rowOfFrames({{1, 3}, {2, 3}, {1, 3}, {3, 3}}),
                                    rowOfFrames({{1, 2}, {4, 6}}), rowOfFrames({{1, 8}}), rowOfFrames({{1, 8}})};
const Array<Array<int>> Pet::mGhost{
    rowOfFrames({{0, 6}, {1, 6}, {2, 6}, {1, 6}}), rowOfFrames({{3, 6}, {4, 6}, {5, 6}}),
    rowOfFrames({{0, 3}, {1, 3}, {2, 3}, {1, 3}}), rowOfFrames({{0, 3}, {1, 3}, {2, 3}, {1, 3}}),
    rowOfFrames({{0, 3}, {1, 3}, {2, 3}, {1, 3}})};
const Array<Array<int>> Pet::mBat{rowOfFrames({{0, 6}, {1, 6}, {2, 6}}), rowOfFrames({{0, 3}, {1, 3}, {2, 3}}),
                                  rowOfFrames({{0, 3}, {1, 3}, {2, 3}}), rowOfFrames({{0, 3}, {1, 3}, {2, 3}}),
                                  rowOfFrames({{0, 3}, {1, 3}, {2, 3}})};
const Array<Array<int>> Pet::mDog{rowOfFrames({{0, 5}, {1, 5}}), rowOfFrames({{2, 2}, {3, 2}, {4, 2}}),
                                  rowOfFrames({{2, 2}, {3, 2}, {4, 2}}), rowOfFrames({{2, 2}, {3, 2}, {4, 2}}),
                                  rowOfFrames({{2, 2}, {3, 2}, {4, 2}})};

// These frames are shown now and then while the pet stands.
const Array<int> Pet::mPlayStandCub = rowOfFrames({{0, 9}, {2, 5}});
const Array<int> Pet::mPlayStandDogVip = rowOfFrames({{5, 6}, {6, 6}, {5, 6}, {6, 6}, {5, 6}, {6, 6}});
