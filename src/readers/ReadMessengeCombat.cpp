#include "readers/ReadMessenge.h"

void ReadMessenge::Fire_Object(const Ref<Message>& msg) { PENDING("an attack"); }

void ReadMessenge::Fire_Object_NEW(const Ref<Message>& msg) { PENDING("an attack with its effects"); }

void ReadMessenge::MonsterNoneFocus(const Ref<Message>& msg) { PENDING("a monster that cannot be chosen"); }

void ReadMessenge::diePlayer(const Ref<Message>& msg) { PENDING("a player dies"); }

void ReadMessenge::Revice_Player(const Ref<Message>& msg) { PENDING("a player comes back to life"); }

void ReadMessenge::Set_XP(const Ref<Message>& msg) { PENDING("experience"); }

void ReadMessenge::Set_XP_Skill(const Ref<Message>& msg) { PENDING("experience of a skill"); }

void ReadMessenge::Get_Xp_Map_Train(const Ref<Message>& msg) { PENDING("experience of the training map"); }

void ReadMessenge::update_MP_HP(const Ref<Message>& msg) { PENDING("hit points and mana"); }

void ReadMessenge::update_PK(const Ref<Message>& msg) { PENDING("the fighting flag"); }

void ReadMessenge::update_List_Pk(const Ref<Message>& msg) { PENDING("the fighting flags of the map"); }

void ReadMessenge::update_Pk_Point(const Ref<Message>& msg) { PENDING("guilt points"); }

void ReadMessenge::Skill_Map_Train(const Ref<Message>& msg) { PENDING("the skills of a training figure"); }

void ReadMessenge::MonsterDie(const Ref<Message>& msg) { PENDING("a monster dies"); }

void ReadMessenge::Teleport_Boss(const Ref<Message>& msg) { PENDING("a boss moves at once"); }

void ReadMessenge::ghost(const Ref<Message>& msg) { PENDING("a ghost"); }

void ReadMessenge::Auto_Revice(const Ref<Message>& msg) { PENDING("coming back to life by itself"); }
