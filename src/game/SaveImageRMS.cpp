#include "game/SaveImageRMS.h"

#include "game/ObjectData.h"

void SaveImageRMS::start() {
    while (vecSaveImage->size() > 0 || vecSaveImageAndroid->size() > 0) saveNext();
}

void SaveImageRMS::saveNext() {
    if (const auto next = vecSaveImage->elementAt(0)) ObjectData::setToRms(next->mbytImage, next->id);
    vecSaveImage->removeElementAt(0);
    if (const auto next = vecSaveImageAndroid->elementAt(0))
        if (!ObjectData::saveImageToRmsAndroid(next->mbytImage, next->name)) lost++;
    vecSaveImageAndroid->removeElementAt(0);
}
