#include "readers/ReadMessenge.h"

void ReadMessenge::ObjectMove(const Ref<Message>& msg) { PENDING("others move"); }

void ReadMessenge::char_info(const Ref<Message>& msg) { PENDING("a player comes into view"); }

void ReadMessenge::remove_Char(const Ref<Message>& msg) { PENDING("somebody leaves the view"); }

void ReadMessenge::monsterInfo(const Ref<Message>& msg) { PENDING("a monster comes into view"); }

void ReadMessenge::List_NPC(const Ref<Message>& msg) { PENDING("the people of the map"); }

void ReadMessenge::charWearing(const Ref<Message>& msg) { PENDING("what a player wears"); }

void ReadMessenge::Boat_In_Map(const Ref<Message>& msg) { PENDING("the boats of the map"); }

void ReadMessenge::update_Part_Boat(const Ref<Message>& msg) { PENDING("the parts of a boat"); }

void ReadMessenge::UpdateNameNPC(const Ref<Message>& msg) { PENDING("a person gets another name"); }

void ReadMessenge::TypeNpcEvent(const Ref<Message>& msg) { PENDING("the event figures"); }

void ReadMessenge::Weapon_fashion(const Ref<Message>& msg) { PENDING("the fashion of a weapon"); }

void ReadMessenge::Pet(const Ref<Message>& msg) { PENDING("pets"); }

void ReadMessenge::updateIndexView() { PENDING("the title over the hero"); }
