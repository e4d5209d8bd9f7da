#include "map/MapOff_Strait.h"

void MapOff_Strait::makeStatics() {
    for (auto* list : {&vecSongTuong, &vecSongBien, &vecDaBien, &vecEffDie, &vecEffSongTuong})
        *list = make<mVector<Point>>();
}

void MapOff_Strait::stop() {
    vecSongTuong = vecSongBien = vecDaBien = vecEffDie = vecEffSongTuong = nullptr;
    mImgMapOffline = {};
}

void MapOff_Strait::updateStrait() { PENDING("the strait goes by"); }

void MapOff_Strait::paintStrait(mGraphics& g) { PENDING("the strait, drawn"); }

void MapOff_Strait::updateKeyRhythm() { PENDING("answers on the strait"); }

void MapOff_Strait::paintRhythm(mGraphics& g) { PENDING("the row of arrows"); }

void MapOff_Strait::moveTypeKeypad() { PENDING("the touch pad of a crossing"); }

void MapOff_Strait::setTypeMoveStrait(int8_t type) { PENDING("how the strait goes on"); }

void MapOff_Strait::changeFinish() { PENDING("the end of the strait"); }
