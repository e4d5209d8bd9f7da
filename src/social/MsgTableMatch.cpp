#include "social/MsgTableMatch.h"

void MsgTableMatch::create() { PENDING("MsgTableMatch.create"); }

void MsgTableMatch::setinfo(const Ref<mVector<InfoMatch>>& vec) { PENDING("MsgTableMatch.setinfo"); }
