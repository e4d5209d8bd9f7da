#include "events/MsgArchiDaily.h"

void MsgArchiDaily::create() { PENDING("MsgArchiDaily.create"); }

void MsgArchiDaily::setinfo(const std::string& name, const Ref<mVector<InfoArchi>>& vec) {
    PENDING("MsgArchiDaily.setinfo");
}
