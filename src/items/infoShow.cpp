#include "items/infoShow.h"

std::string infoShow::getInfoFormID() {
    if (id < 0) return strShow;
    PENDING("the text of an attribute");
    return {};
}
