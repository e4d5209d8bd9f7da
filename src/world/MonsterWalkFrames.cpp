/*
 * Holds the animation tables that tell which frame of a monster's strip to show in each of five
 * actions. A row is built by ticks from pairs of a frame number and the time that frame lasts, so
 * {0, 7}, {1, 3} shows frame 0 for 7 ticks and then frame 1 for 3. The order of the rows is fixed,
 * and a strip needs at least one frame more than the highest number in its table. The tables are
 * constant and shared, so a change to one shows in every monster that uses it.
 */
#include "world/MonsterWalk.h"

// The rows of each table are, in this order: stand, move, attack, flinch, die.
const MonsterWalk::Frames MonsterWalk::mMon12{ticks({{0, 7}, {1, 3}}), ticks({{1, 3}, {2, 3}}), ticks({{3, 4}, {2, 4}}),
                                              ticks({{4, 10}}), ticks({{4, 6}})};
// The highest frame is 6, so a strip needs seven. Flinching and dying share frame 6, for 10 ticks
// and for 6.
const MonsterWalk::Frames MonsterWalk::mMon234{ticks({{0, 5}, {1, 3}}), ticks({{2, 2}, {3, 2}, {4, 2}}),
                                               ticks({{5, 4}, {4, 4}}), ticks({{6, 10}}), ticks({{6, 6}})};
const MonsterWalk::Frames MonsterWalk::mMon2345{ticks({{0, 5}, {1, 3}}), ticks({{2, 2}, {3, 2}, {4, 2}, {5, 2}}),
                                                ticks({{6, 4}, {5, 4}}), ticks({{7, 10}}), ticks({{7, 10}})};
// The frames are those of mMon2345, but standing takes 12 ticks instead of 8 and moving 14 instead
// of 8.
const MonsterWalk::Frames MonsterWalk::mMon2345Long{ticks({{0, 7}, {1, 5}}), ticks({{2, 4}, {3, 3}, {4, 4}, {5, 3}}),
                                                    ticks({{6, 4}, {5, 4}}), ticks({{7, 10}}), ticks({{7, 10}})};
const MonsterWalk::Frames MonsterWalk::mMon012{ticks({{0, 4}, {1, 2}}), ticks({{1, 2}, {0, 2}, {2, 2}}),
                                               ticks({{3, 4}, {2, 4}}), ticks({{4, 10}}), ticks({{4, 6}})};
const MonsterWalk::Frames MonsterWalk::mMon1234{ticks({{0, 7}, {1, 3}}), ticks({{2, 3}, {3, 3}, {4, 3}, {1, 3}}),
                                                ticks({{5, 4}, {4, 4}}), ticks({{6, 10}}), ticks({{6, 10}})};
const MonsterWalk::Frames MonsterWalk::mMon23{ticks({{0, 7}, {1, 3}}), ticks({{3, 4}, {2, 4}}), ticks({{3, 4}, {4, 4}}),
                                              ticks({{5, 10}}), ticks({{5, 6}})};
const MonsterWalk::Frames MonsterWalk::mMon123{ticks({{0, 4}, {1, 2}}), ticks({{3, 2}, {2, 2}, {1, 2}}),
                                               ticks({{3, 4}, {4, 4}}), ticks({{5, 10}}), ticks({{5, 6}})};
// Moving uses the two frames of standing at double speed: 4 + 2 ticks instead of 8 + 4.
const MonsterWalk::Frames MonsterWalk::mMon0Move{ticks({{0, 8}, {1, 4}}), ticks({{0, 4}, {1, 2}}),
                                                 ticks({{2, 3}, {3, 4}}), ticks({{4, 10}}), ticks({{4, 6}})};
const MonsterWalk::Frames MonsterWalk::mMonBuNhin{ticks({{0, 6}}), ticks({{0, 6}}), ticks({{0, 6}}), ticks({{1, 6}}),
                                                  ticks({{1, 6}})};
const MonsterWalk::Frames MonsterWalk::mMonMove01{ticks({{0, 6}}), ticks({{0, 4}, {1, 2}}), ticks({{1, 3}, {2, 3}}),
                                                  ticks({{3, 10}}), ticks({{3, 10}})};
// Differs from mMon234 in the move row alone: frame 3 comes again after 4, so the steps swing back
// instead of jumping from 4 to 2.
const MonsterWalk::Frames MonsterWalk::mMon2343{ticks({{0, 5}, {1, 3}}), ticks({{2, 2}, {3, 2}, {4, 2}, {3, 2}}),
                                                ticks({{5, 4}, {4, 4}}), ticks({{6, 10}}), ticks({{6, 6}})};
// The five rows are equal, so the same 16 ticks of frames play whatever the monster does. Change
// them together.
const MonsterWalk::Frames MonsterWalk::mMonBingo{
    ticks({{0, 4}, {1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}}), ticks({{0, 4}, {1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}}),
    ticks({{0, 4}, {1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}}), ticks({{0, 4}, {1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}}),
    ticks({{0, 4}, {1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}})};
const MonsterWalk::Frames MonsterWalk::mMonKungfu{ticks({{0, 5}, {1, 3}}), ticks({{1, 3}, {2, 3}, {3, 3}, {2, 3}}),
                                                  ticks({{4, 2}, {5, 3}, {6, 2}, {7, 3}}), ticks({{8, 9}}),
                                                  ticks({{8, 9}})};
const MonsterWalk::Frames MonsterWalk::mMon1232{ticks({{0, 8}}), ticks({{1, 3}, {2, 3}, {3, 3}, {2, 3}}),
                                                ticks({{3, 3}, {4, 5}}), ticks({{5, 8}}), ticks({{5, 8}})};
const MonsterWalk::Frames MonsterWalk::mMonIceSnow{
    ticks({{0, 4}, {2, 4}}), ticks({{1, 3}, {2, 2}, {3, 3}, {2, 2}}), ticks({{1, 3}, {2, 2}, {3, 3}, {2, 2}}),
    ticks({{1, 3}, {2, 2}, {3, 3}, {2, 2}}), ticks({{1, 3}, {2, 2}, {3, 3}, {2, 2}})};
const MonsterWalk::Frames MonsterWalk::mMonCritter{
    ticks({{0, 4}, {1, 4}}), ticks({{1, 2}, {2, 2}, {1, 2}, {3, 2}}), ticks({{1, 2}, {2, 2}, {1, 2}, {3, 2}}),
    ticks({{1, 2}, {2, 2}, {1, 2}, {3, 2}}), ticks({{1, 2}, {2, 2}, {1, 2}, {3, 2}})};
// Frame 1 is for dying; the other four rows hold frame 0.
const MonsterWalk::Frames MonsterWalk::mMonTru{ticks({{0, 4}}), ticks({{0, 4}}), ticks({{0, 4}}), ticks({{0, 4}}),
                                               ticks({{1, 4}})};
const MonsterWalk::Frames MonsterWalk::mMonBanhKem{ticks({{0, 4}}), ticks({{0, 4}}), ticks({{0, 4}}), ticks({{0, 4}}),
                                                   ticks({{0, 4}})};
// Frame 0 of the strip appears in no row; each row runs through 1, 2, 3, 2, 1 in 12 ticks.
const MonsterWalk::Frames MonsterWalk::mMonLoSuoi{
    ticks({{1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}}), ticks({{1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}}),
    ticks({{1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}}), ticks({{1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}}),
    ticks({{1, 4}, {2, 2}, {3, 2}, {2, 2}, {1, 2}})};
