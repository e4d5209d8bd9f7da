#include "readers/ReadMessenge.h"

void ReadMessenge::loadImage(const Ref<Message>& msg) { PENDING("a picture of the server"); }

void ReadMessenge::LoadImageNew(const Ref<Message>& msg) { PENDING("a picture of the newer numbering"); }

void ReadMessenge::SaveImageAndroid(const Ref<Message>& msg) { PENDING("a file of the picture pack"); }

void ReadMessenge::resetValueUpdateImage(const Ref<Message>& msg) { PENDING("the picture pack begins"); }

void ReadMessenge::LoadImageAndroidOk(const Ref<Message>& msg) { PENDING("the picture pack is complete"); }

void ReadMessenge::loadDataEff(const Ref<Message>& msg) { PENDING("the data of an automatic effect"); }

void ReadMessenge::getDataEff(const Ref<Message>& msg) { PENDING("the data of a skill effect"); }

void ReadMessenge::ReadPartNew(const Ref<Message>& msg) { PENDING("the frames of a body part"); }

void ReadMessenge::SetImage(const Ref<mImage>& img, int16_t number) { PENDING("a picture filed by its global number"); }

void ReadMessenge::SetImage(const Ref<mImage>& img, int8_t type, int16_t id) { PENDING("a part picture filed"); }
