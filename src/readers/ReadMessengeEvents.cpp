#include "readers/ReadMessenge.h"

void ReadMessenge::Quay_So(const Ref<Message>& msg) { PENDING("the lucky wheel"); }

void ReadMessenge::Quay_WC(const Ref<Message>& msg) { PENDING("the world-cup wheel"); }

void ReadMessenge::Quay_oc_sen(const Ref<Message>& msg) { PENDING("the shell wheel"); }

void ReadMessenge::Event(const Ref<Message>& msg) { PENDING("the dice table and the cooking"); }

void ReadMessenge::Shop_IconClanVip(const Ref<Message>& msg) { PENDING("clan badges"); }

void ReadMessenge::CountDown_Ticket(const Ref<Message>& msg) { PENDING("when the next ticket comes"); }

void ReadMessenge::Open_Box(const Ref<Message>& msg) { PENDING("what was in the box"); }

void ReadMessenge::Archi_Daily(const Ref<Message>& msg) { PENDING("the tasks of the day"); }

void ReadMessenge::daily_Bonus(const Ref<Message>& msg) { PENDING("the gifts for logging in"); }

void ReadMessenge::Potion_Choice(const Ref<Message>& msg) { PENDING("a box that gives one of its things"); }

void ReadMessenge::cmdEvent(const Ref<Message>& msg) { PENDING("a collecting event"); }

void ReadMessenge::ReadEventTrangTri(const Ref<Message>& msg) { PENDING("a decorating event"); }

void ReadMessenge::ReadTrongCay(const Ref<Message>& msg) { PENDING("a planted tree"); }

void ReadMessenge::glade_Event(const Ref<Message>& msg) { PENDING("the boss of the glade"); }

void ReadMessenge::listGiftArea(const Ref<Message>& msg) { PENDING("the gifts of an area"); }

void ReadMessenge::gps(const Ref<Message>& msg) { PENDING("the server asks where the player is"); }

void ReadMessenge::Thanh_Toan(const Ref<Message>& msg) { PENDING("payments"); }

void ReadMessenge::Hanh_Trinh(const Ref<Message>& msg) { PENDING("the journey"); }

void ReadMessenge::ListTichNapThe(const Ref<Message>& msg) { PENDING("rewards for topping up"); }

void ReadMessenge::ListTichTieu(const Ref<Message>& msg) { PENDING("rewards for spending"); }

void ReadMessenge::ListTichCongDon(const Ref<Message>& msg) { PENDING("rewards for all that was topped up"); }

void ReadMessenge::Wanted(const Ref<Message>& msg) { PENDING("the bounty room"); }

void ReadMessenge::ChestWanted(const Ref<Message>& msg) { PENDING("the chests of the bounty hunter"); }

void ReadMessenge::ListWantedServer(const Ref<Message>& msg) { PENDING("the wanted posters"); }
