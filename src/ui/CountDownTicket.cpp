#include "ui/CountDownTicket.h"

void CountDownTicket::setCountDown(int time) { PENDING("CountDownTicket.setCountDown"); }

void CountDownTicket::updateTimeCountDownTicket() { PENDING("CountDownTicket.updateTimeCountDownTicket"); }

int CountDownTicket::CheckUpdate() {
    PENDING("CountDownTicket.CheckUpdate");
    return {};
}

std::string CountDownTicket::timeShow(int time) {
    PENDING("CountDownTicket.timeShow");
    return {};
}

void CountDownTicket::paintCountDownTicket(mGraphics& g, const Ref<mFont>& f, int x, int y, int anchor) {
    PENDING("CountDownTicket.paintCountDownTicket");
}

void CountDownTicket::paintCountDownTicketHour(mGraphics& g, const Ref<mFont>& f, int x, int y, int anchor) {
    PENDING("CountDownTicket.paintCountDownTicketHour");
}
