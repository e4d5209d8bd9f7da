#include "ui/LoadImageStatic.h"

void LoadImageStatic::LoadAllImage() { PENDING("LoadImageStatic.LoadAllImage"); }

void LoadImageStatic::LoadLowGraphic() { PENDING("LoadImageStatic.LoadLowGraphic"); }

void LoadImageStatic::loadImageEffBoat() { PENDING("LoadImageStatic.loadImageEffBoat"); }

void LoadImageStatic::loadImageLanguage() { PENDING("LoadImageStatic.loadImageLanguage"); }

void LoadImageStatic::LoadWantedPaperSrcImg() { PENDING("LoadImageStatic.LoadWantedPaperSrcImg"); }

void LoadImageStatic::loadImageBgB() { PENDING("LoadImageStatic.loadImageBgB"); }

void LoadImageStatic::loadImageBgC() { PENDING("LoadImageStatic.loadImageBgC"); }

void LoadImageStatic::LoadImgMatch() { PENDING("LoadImageStatic.LoadImgMatch"); }

void LoadImageStatic::LoadImgPvP() { PENDING("LoadImageStatic.LoadImgPvP"); }

Ref<mImage> LoadImageStatic::LoadNewInterface(const std::string& str) {
    PENDING("LoadImageStatic.LoadNewInterface");
    return {};
}

Ref<FrameImage> LoadImageStatic::loadFraImage(const std::string& link, int w, int h) {
    PENDING("LoadImageStatic.loadFraImage");
    return {};
}

Ref<mImage> LoadImageStatic::LoadImageNew(const std::string& str) {
    PENDING("LoadImageStatic.LoadImageNew");
    return {};
}
