/*
 * Holds the descriptions of the backgrounds as constant data and finds one by its number. A record
 * joins measurements and picture names with pointers to member functions, so that one painting
 * function can serve many places: BackGroundPainter::paint lays down the sky and the colours and
 * then calls the record's `paint`, while paintFront adds what lies over the tiles. The records
 * refer to pictures by position, which ties the order of `pictures` to the painting function and
 * to the shore. State that changes, such as the height of the tide, stays in MapBackGround and is
 * never written here.
 */
#include "map/BackGroundKind.h"

#include "map/BackGroundPainter.h"
#include "map/MapBackGround.h"

namespace {

using P = BackGroundPainter;
using B = MapBackGround;
using K = BackGroundKind;

// {near, depth, begin, apart, picture}, as BackGroundKind::Shore explains. The 3 in shore3 is the picture's number.
constexpr K::Shore shore1{25, 6, 18, 10, 1}, shore2{25, 6, 18, 10, 2}, shore3{25, 6, 18, 10, 3},
    shore4{25, 6, 18, 10, 4}, shore5{25, 6, 18, 10, 5}, broadShore{25, 10, 22, 10, 3}, deep3{40, 20, 28, 16, 3},
    deep1{40, 20, 28, 16, 1};
// Records 28, 29, 30, 31 and 42 name these clouds; the others keep the default from Extras. The
// same holds for the rest of the table below: a field left out of the last braces takes its
// default, and the fields that are given must follow their order of declaration, or the table does
// not compile. Pictures left out are null pointers, and layers left out are all zeros. A layer
// that is painted needs a width and a timesSlower other than 0, because the painter divides by
// both. If the camera moves 40 pixels, a layer with timesSlower 4 moves 10, and one with 20 moves
// 2.
constexpr const char* lightClouds = "/bg/cloud2";

// clang-format off
const K kinds[] = {
    // The fields, which BackGroundKind.h explains: id, sky, hSky, colours of the sky and the ground, hLimit,
    //   yplusCloud, layers {height, width, timesSlower}, pictures, paint, extras
    // "WhenReduced" means: with low graphics, or when the player has chosen plainer backgrounds.
    {0, "sky0", 75, 0x9DD2FF, 0x00A9E0, 100, 0,
        {{70, 264, 4}, {-14, 264, 6}, {55, 96, 20}}, {"b00", "b01", "login1"}, &P::windmills, {.prepare = &B::loadWindmills}},
    {1, "sky0", 105, 0x9DD2FF, 0x00A9E0, 74, -15, {{24, 96, 2}, {72, 96, 4}}, {"b03", "login1"}, &P::layersAndClouds,
        {.keepsSkyInStorms = true}},
    {2, "sky1", 55, 0x7ECCE7, 0x42A2F7, 80, 0, {{72, 219, 4}, {-5, 209, 12}}, {"b20", "b21", "b22", "b23"}, &P::bay,
        {.step = &B::stepTide, .shore = &shore3}},
    {3, "sky1", 75, 0x7ECCE7, 0x6EB9DB, 85, 0,
        {{64, 234, 4}, {-23, 32, 8}, {40, 209, 20}}, {"b10", "b11", "b21"}, &P::layersAndClouds, {}},
    {4, "sky1", 75, 0x7ECCE7, 0x42A2F7, 80, 0, {{72, 219, 4}, {-5, 209, 12}}, {"b20", "b21", "b22"}, &P::bay, {}},
    {5, "sky1", 55, 0x7ECCE7, 0x6EB9DB, 70, 0, {{60, 237, 6}, {10, 209, 20}}, {"b50", "b21"}, &P::layersAndClouds, {}},
    {6, "sky0", 35, 0x9DD2FF, 0x8EC3FF, 96, 0, {{96, 96, 20}}, {"login1"}, &P::layersAndClouds, {.yCamDivisor = 12}},
    {7, "sky2", 80, 0x78DCED, 0x79D5FF, 35, -40, {{35, 168, 16}}, {"b40", "b40_n"}, &P::cloudsAndLayers, {.down = -18}},
    {8, "sky0", 35, 0x9DD2FF, 0x42A2F7, 96, 0, {{96, 96, 20}}, {"login1", "", "", "b23"}, &P::tidalSea,
        {.prepare = &B::chooseTideSpeed, .step = &B::stepBigTide, .shore = &deep3, .hasOwnLookWhenReduced = true}},
    {9, "sky0", 105, 0x9DD2FF, 0x068FAA, 96, 0,
        {{24, 96, 6}, {24, 24, 12}, {48, 96, 12}}, {"b03", "sea0", "login1"}, &P::flickeringSea, {}},
    {10, "", 0, 0x8EC3FF, 0x00A9E0, 74, 0, {{24, 96, 4}, {72, 96, 12}}, {"b03", "login1"}, &P::layersAndClouds, {}},
    {11, "sky3", 45, 0x89C7FA, 0x00A9E0, 107, -20, {{107, 240, 4}}, {"b60", "b60_n"}, &P::layersAndClouds, {}},
    {12, "sky0", 105, 0x9DD2FF, 0x00A9E0, 74, 0,
        {{24, 96, 4}, {72, 96, 12}}, {"b03", "login1", "nui1", "nui2"}, &P::islands, {.scenery = &B::PosObj12}},
    {13, "sky0", 105, 0x9DD2FF, 0x00A9E0, 74, 0,
        {{24, 96, 4}, {72, 96, 12}}, {"b03", "login1", "boatnear", "boatfar"}, &P::boats, {.prepare = &B::placeBoats}},
    {14, "sky0", 105, 0x9DD2FF, 0x00A9E0, 74, 0, {{24, 96, 4}, {72, 96, 12}},
        {"b03", "login1", "nui1", "nui2", "boatnear", "boatfar"}, &P::islands, {.scenery = &B::PosObj14}},
    {15, "sky6", 80, 0x78DCED, 0x068FAA, 80, 0, {{57, 125, 1}, {30, 209, 12}}, {"b70", "b21", "b71"}, &P::arena,
        {.prepare = &B::seatSpectators, .step = &B::stepSpectators, .yCamDivisor = 0}},
    {16, "sky0", 105, 0x9DD2FF, 0x00A9E0, 74, -15, {{24, 96, 2}, {72, 96, 4}}, {"b03", "login1"}, &P::onlyClouds,
        {.fill = K::OverSky, .keepsSkyInStorms = true}},
    {17, "sky0", 80, 0x9DD2FF, 0x8EC3FF, 110, 0, {{62, 48, 1}},
        {"b80", "b81", "b82", "b83", "b84", "b85", "boateff"}, &P::whaleBay,
        {.prepare = &B::placeWhale, .step = &B::stepWhale, .hasOwnLookWhenReduced = true}},
    {18, "sky4", 70, 0x467078, 0x4B7077, 150, 0, {{63, 247, 1}, {-12, 91, 2}},
        {"b90", "b91", "b92", "b93", "b94", "b95"}, &P::desertNight,
        {.prepare = &B::plantCacti, .keepsSkyInStorms = true}},
    {19, "sky5", 55, 0x84DDF9, 0x79D5FF, 95, 0,
        {{52, 168, 8}, {-12, 168, 24}}, {"b100", "b101", "b102", "b103"}, &P::peaks, {}},
    {20, "sky6", 50, 0xA2C9ED, 0xD2DDE8, 120, -20, {{135, 143, 12}},
        {"b110", "b111", "b112", "b113", "b114"}, &P::snowyIsland,
        {.prepare = &B::useSnowyIsland, .fill = K::UnderSky, .ground = 30, .ignoresYCamWithLowGraphics = true}},
    {21, "sky6", 110, 0xA2C9ED, 0xD5E5F6, 120, -20, {{43, 124, 1}, {40, 124, 8}}, {"b120", "b121"}, &P::twoSeas,
        {.fill = K::UnderSky, .ignoresYCamWithLowGraphics = true}},
    {22, "sky6", 65, 0xA2C9ED, 0xD2DDE8, 120, -20, {{135, 143, 12}},
        {"b110", "b111", "b112", "b113", "b114", "b115"}, &P::snowyIsland,
        {.prepare = &B::useSnowyIsland, .step = &B::stepTide, .shore = &shore5, .fill = K::UnderSky, .ground = 30,
         .ignoresYCamWithLowGraphics = true, .hasOwnLookWhenReduced = true}},
    {23, "sky5", 55, 0x84DDF9, 0x79D5FF, 95, 0,
        {{52, 168, 8}, {-12, 168, 24}}, {"b100", "b101", "b102", "b103", "b23"}, &P::peaks,
        {.prepare = &B::dropSkyWhenReduced, .step = &B::stepTide, .shore = &shore4, .hasOwnLookWhenReduced = true}},
    {24, "sky0", 105, 0x9DD2FF, 0x00A9E0, 74, 0, {{24, 96, 4}, {72, 96, 12}},
        {"b03", "login1", "nui3", "nui4", "boatnear", "boatfar"}, &P::islands, {.scenery = &B::PosObj14}},
    {25, "sky0", 105, 0x9DD2FF, 0x00A9E0, 74, 0, {{24, 96, 4}, {72, 96, 12}},
        {"b03", "login1", "nui5", "nui6", "boatnear", "boatfar"}, &P::islands, {.scenery = &B::PosObj14}},
    {26, "", 80, 0x284655, 0x284655, 35, -40, {{35, 168, 16}}, {"b40", "b40_n"}, &P::cloudsAndLayersAtNight,
        {.down = -18}},
    {27, "", 45, 0x364A5E, 0x00A9E0, 107, -20, {{107, 240, 4}}, {"b60", "b60_n"}, &P::layersAndCloudsAtNight, {}},
    {28, "sky7", 40, 0x0091E0, 0x0091E0, 70, 0, {{66, 126, 2}}, {"b131", "b23"}, &P::layersAndClouds,
        {.shore = &shore1, .clouds = lightClouds, .yCamDivisor = 0}},
    {29, "sky8", 70, 0x00B7F4, 0xFFFDAD, 80, -20, {{0, 240, 2}, {20, 190, 8}}, {"b132", "b133"}, &P::layersAndClouds,
        {.ground = 20, .clouds = lightClouds}},
    {30, "sky8", 70, 0x00B7F4, 0xFFFDAD, 80, -20, {{0, 240, 4}, {20, 190, 12}}, {"b132", "b133", "b135"}, &P::nearPalace,
        {.ground = 10, .clouds = lightClouds}},
    {31, "sky7", 75, 0x0091E0, 0xFFFCB0, 70, 0, {{20, 126, 2}, {20, 190, 8}}, {"b131", "b133"}, &P::layersAndClouds,
        {.ground = 10, .clouds = lightClouds, .yCamDivisor = 0}},
    {32, "sky8", 70, 0x00B7F4, 0xFFFDAD, 80, -20, {{0, 240, 4}, {20, 190, 12}}, {"b132", "b133", "b135"}, &P::farPalace,
        {.ground = 10}},
    {33, "", 0, 0xBCB8D1, 0xBCB8D1, 80, -20, {{20, 82, 1}, {10, 45, 1}}, {"b140", "b141"}, &P::walls,
        {.prepare = &B::darkenCave, .yCamDivisor = 0, .keepsSkyInStorms = true}},
    {35, "sky4", 105, 0x467078, 0x00A9E0, 74, -15, {{24, 96, 2}, {72, 96, 4}}, {"b03", "login1"}, &P::layersAndClouds,
        {.isCloudless = true, .keepsSkyInStorms = true}},
    {36, "sky9", 75, 0x97DFFC, 0x97DFFC, 80, -5, {{70, 168, 4}, {-47, 72, 3}}, {"b151", "b150"}, &P::layersAndClouds, {}},
    {37, "", 75, 0xF2FAFA, 0x97DFFC, 80, -5, {{70, 168, 4}},
        {"b160", "b161", "b162", "b163", "b164", "b165", "b151"}, &P::cloudIslands,
        {.scenery = &B::PosObj17, .fill = K::OverSky}},
    {38, "", 75, 0xF2FAFA, 0x97DFFC, 80, -5, {{0, 168, 2}},
        {"b160", "b161", "b162", "b163", "b164", "b165"}, &P::cloudIslands,
        {.scenery = &B::PosObj18, .fill = K::OverSky}},
    {39, "", 75, 0xF2FAFA, 0x97DFFC, 80, -5, {{0, 168, 4}},
        {"b160", "b161", "b162", "b163", "b164", "b165", "b170", "b171", "b151", "b172"}, &P::beanstalk,
        {.scenery = &B::PosObj19, .fill = K::OverSky}},
    {40, "sky0", 35, 0x9DD2FF, 0x42A2F7, 96, 0, {{96, 96, 20}}, {"login1", "b23", "b72"}, &P::crowdAtSea,
        {.prepare = &B::prepareTideAndCrowd, .step = &B::stepTideAndCrowd, .shore = &deep1, .isFrozenWhenReduced = true}},
    {41, "sky6", 80, 0xA2C9ED, 0x068FAA, 80, 0, {{57, 125, 1}, {30, 209, 12}}, {"b73", "", "b74"}, &P::arena,
        {.prepare = &B::seatSpectators, .step = &B::stepSpectators, .yCamDivisor = 0}},
    {42, "sky7", 75, 0x0091E0, 0xFFFCB0, 70, 0, {{20, 126, 2}, {20, 190, 8}}, {"b131", "b133", "b72"}, &P::layersAndClouds,
        {.prepare = &B::placeCrowd, .step = &B::stepCrowd, .ground = 10, .clouds = lightClouds, .yCamDivisor = 0,
         .isFrozenWhenReduced = true, .front = &P::crowdInFront}},
    {43, "", 75, 0x555E3E, 0x555E3E, 70, 0, {{15, 211, 1}, {15, 211, 3}, {15, 211, 12}},
        {"b180", "b181", "b182", "b183", "b184", "b185", "b186", "b187", "b188"}, &P::jungle,
        {.fill = K::OverSky, .isCloudless = true, .yCamDivisor = 0}},
    {44, "sky9", 130, 0x97DFFC, 0x97DFFC, 100, 0, {{24, 168, 2}, {20, 212, 5}, {40, 250, 8}},
        {"b190", "b191", "b192", "b170", "b171", "b172"}, &P::farBeanstalk, {}},
    {45, "sky1", 55, 0x7ECCE7, 0x42A2F7, 80, 0, {{72, 219, 4}, {-5, 209, 12}}, {"b20", "b21", "b22", "b23"},
        &P::cloudsAndLayers, {.step = &B::stepTide, .shore = &broadShore}},
    {46, "", 75, 0xF2FAFA, 0x97DFFC, 80, 0, {{0, 168, 4}}, {"b163", "b164"}, &P::nearClouds,
        {.scenery = &B::PosObj25, .fill = K::OverSky}},
    {47, "sky2", 80, 0x78DCED, 0x79D5FF, 35, -40, {{35, 168, 16}}, {"b40", "b40_n", "b23"}, &P::cloudsAndLayers,
        {.step = &B::stepTide, .shore = &shore2, .down = -18}},
    {51, "sky0", 105, 0x9DD2FF, 0x00A9E0, 74, 0, {{24, 96, 4}, {72, 96, 12}}, {"b03", "login1", "b23"},
        &P::layersAndClouds, {.step = &B::stepTide, .shore = &shore2, .hasOwnLookWhenReduced = true}},
    {53, "sky1", 65, 0x7ECCE7, 0x6EB9DB, 85, 0,
        {{64, 234, 4}, {-30, 32, 8}, {40, 209, 20}}, {"b10", "b11", "b21", "b23"}, &P::layersAndClouds,
        {.step = &B::stepTide, .shore = &shore3}},
    {55, "sky1", 55, 0x7ECCE7, 0x6EB9DB, 70, 0, {{60, 237, 6}, {10, 209, 20}}, {"b50", "b21", "b23"}, &P::layersAndClouds,
        {.step = &B::stepTide, .shore = &shore2}},
    {60, "sky6", 80, 0x78DCED, 0x068FAA, 80, 0, {{57, 125, 1}, {30, 209, 12}}, {"b70", "b21", "b71"}, &P::arena,
        {.yCamDivisor = 0}},
    {61, "sky6", 80, 0xA2C9ED, 0x068FAA, 80, 0, {{57, 125, 1}, {30, 209, 12}}, {"b73", "", "b74"}, &P::arena,
        {.yCamDivisor = 0}},
    {62, "", 75, 0x555E3E, 0x555E3E, 70, 0, {{15, 211, 1}, {15, 211, 3}, {15, 211, 12}},
        {"b180", "b181", "b182", "b183", "b184", "b185", "b186", "b187", "b188"}, &P::movingJungle,
        {.fill = K::OverSky, .isCloudless = true}},
    {63, "", 0, 0, 0, 80, -20, {{60, 25, 1}}, {}, &P::layersOnly,
        {.prepare = &B::prepareTower, .yCamDivisor = 0, .keepsSkyInStorms = true}},
};
// clang-format on

const K plain{-1, "", 0, 0x8EC3FF, 0x42A2F7, 0, 0, {{96, 96, 8}}, {"login1"}, &P::nothing, {}};

}  // namespace

// The result refers to a constant object that lasts as long as the program, so a caller may keep
// the reference and must not free it. Before changing a record, check its pictures against the
// functions that use them. Record 8 has b23 in the fourth place because its shore, deep3, names
// picture 3, while record 40 has it in the second place for deep1. Layers are listed from near to
// far, since paintLayers runs from the last to the first and lets the near ones cover the far
// ones. `paint` must not be null, because the painter calls it without a test.
const BackGroundKind& BackGroundKind::of(int id) {
    // The number is compared with the `id` field and is not used as a position, because the
    // numbers have gaps. There is no record 34, for example, so record 35 stands at position 34,
    // and indexing by number would give the wrong background from there on. The records may
    // therefore stand in any order, and a new one can take any free number that is not negative.
    // If two records had the same number, the first would be found and the second never used. The
    // search reads the whole table when nothing matches, which is cheap at this length.
    for (const auto& kind : kinds)
        if (kind.id == id) return kind;
    // Numbers such as 34 or 52 end here, and so does any negative number. The caller gets a usable
    // record instead of a null pointer, and can tell the difference through isKnown(), which is
    // false because the id is -1. The record names P::nothing as its `paint`, since the painter
    // needs a function to call. It has no `step`, shore or ground, so those parts are skipped. Its
    // single layer and picture still matter: when backgrounds are reduced, paintReduced paints
    // layer 0 without calling `paint`, and this record does not ask for a look of its own.
    return plain;
}
