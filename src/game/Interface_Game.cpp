#include "game/Interface_Game.h"

#include "effects/NumberMess.h"
#include "game/InfoShowNotify.h"
#include "platform/FrameImage.h"
#include "platform/mImage.h"
#include "ui/CountDownTicket.h"
