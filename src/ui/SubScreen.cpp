#include "ui/SubScreen.h"

void SubScreen::create(int8_t type) { PENDING("SubScreen.create"); }

void SubScreen::setxyPlus12() { PENDING("SubScreen.setxyPlus12"); }

void SubScreen::setPosCmdNew(int yplus, const Ref<mVector<iCommand>>& vecMenu) { PENDING("SubScreen.setPosCmdNew"); }

void SubScreen::setPosVecMenu(const Ref<mVector<iCommand>>& vecMenu) { PENDING("SubScreen.setPosVecMenu"); }
