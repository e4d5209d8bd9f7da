#include "items/infoShow.h"

std::string infoShow::getInfoFormID() {
    PENDING("the text of an attribute");
    return {};
}
