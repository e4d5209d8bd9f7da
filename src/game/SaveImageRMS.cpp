/*
 * Queues received pictures in memory and writes them to the device, the oldest first, when start()
 * or saveNext() is called or a queue exceeds its limit.
 */
#include "game/SaveImageRMS.h"

#include "game/ObjectData.h"

namespace {

bool isOverfull(const mVector<idSaveImage>& list, int mostPictures, size_t mostBytes) {
    size_t bytes = 0;
    for (int i = 0; i < list.size(); i++) bytes += list.elementAt(i)->mbytImage.size();
    return list.size() > mostPictures || bytes > mostBytes;
}

}  // namespace

void SaveImageRMS::add(int number, const Bytes& data) {
    // A newer picture replaces a waiting one with the same number, so the old one is not written
    // after it.
    vecSaveImage->removeIf([&](const Ref<idSaveImage>& saved) { return saved->id == number; });
    vecSaveImage->addElement(make<idSaveImage>(number, data));
    while (isOverfull(*vecSaveImage, 512, 16 << 20)) saveNext();
}

void SaveImageRMS::add(const std::string& name, Bytes data) {
    vecSaveImageAndroid->addElement(make<idSaveImage>(name, std::move(data)));
    while (isOverfull(*vecSaveImageAndroid, 4096, 64 << 20)) saveNext();
}

void SaveImageRMS::start() {
    while (vecSaveImage->size() > 0 || vecSaveImageAndroid->size() > 0) saveNext();
}

void SaveImageRMS::saveNext() {
    // Either list may be empty here, as start() goes on until both are.
    if (const auto next = vecSaveImage->elementAt(0)) ObjectData::setToRms(next->mbytImage, next->id);
    vecSaveImage->removeElementAt(0);
    // A picture that cannot be stored is counted and still leaves the list, so the loops that call
    // this come to an end.
    if (const auto next = vecSaveImageAndroid->elementAt(0))
        if (!ObjectData::saveImageToRmsAndroid(next->mbytImage, next->name)) failures++;
    vecSaveImageAndroid->removeElementAt(0);
}
