/*
 * Throws yNum up at random moments and lets the growing vNum bring it back to 0.
 */
#include "effects/NumberMess.h"

#include "platform/CRes.h"

void NumberMess::update() {
    if (yNum > 0) {
        isUpdatevNum = false;
        yNum = vNum = 0;
    } else if (yNum == 0 && CRes::random(50) == 0) {
        vNum = -CRes::random(2, 4);
        isUpdatevNum = true;
    }
    if (isUpdatevNum || yNum != 0) yNum += vNum;
    vNum++;
}
