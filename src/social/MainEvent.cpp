#include "social/MainEvent.h"

#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "social/InfoMemList.h"
#include "ui/GameCanvas.h"

void MainEvent::create(int8_t type, const Ref<mVector<InfoMemList>>& vec) { PENDING("MainEvent.create"); }

void MainEvent::paintShort(mGraphics& g, int x, int y, const Ref<InfoMemList>& mem) {
    const int left = x - wShort / 2, line = GameCanvas::hText;
    AvMain::paintRect(g, left, y, wShort, hShort, AvMain::BOR_WHITE, 2);
    AvMain::paintFrame(g, fraEvent, mem->indexIconEvent, left + 15, y + hShort / 2, mGraphics::TRANS_NONE,
                       mGraphics::HCENTER | mGraphics::VCENTER);
    mFont::sans_7b_black->drawString(g, mem->name, left + 30, y + line / 2, mFont::LEFT);
    mFont::sans_7_black->drawString(g, mem->info, left + 35, y + 3 * line / 2, mFont::LEFT);
}
