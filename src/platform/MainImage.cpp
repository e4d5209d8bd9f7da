/*
 * Measures a cached picture and counts its frames; without a picture, the old values stay.
 */
#include "platform/MainImage.h"

void MainImage::create(const Ref<mImage>& im) {
    img = im;
    count = 0;
    set_W_H();
}

void MainImage::set_W_H() {
    if (!img || !img->image) return;
    w = int16_t(mImage::getImageWidth(img->image));
    h = int16_t(mImage::getImageHeight(img->image));
}

void MainImage::set_Frame(int hOne) {
    if (!img) return;
    set_W_H();
    frame = int16_t(quot(int(h), hOne));
}

void MainImage::set_Frame() {
    if (!img) return;
    set_W_H();
    // A strip 32 wide and 96 high has 3 frames; a width of 0 counts as one.
    frame = int16_t(w > 0 ? h / w : 1);
}
