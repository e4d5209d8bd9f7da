#include "readers/ReadMessenge.h"

void ReadMessenge::Effect_Obj(const Ref<Message>& msg) { PENDING("an effect on an object"); }

void ReadMessenge::Buff(const Ref<Message>& msg) { PENDING("a buff"); }

void ReadMessenge::SkillSpec(const Ref<Message>& msg) { PENDING("the special effect of a skill"); }

void ReadMessenge::addHP_EffSkill(const Ref<Message>& msg) { PENDING("what a skill heals or moves"); }

void ReadMessenge::comboSkill(const Ref<Message>& msg) { PENDING("a combined skill"); }

void ReadMessenge::Party_Buff(const Ref<Message>& msg) { PENDING("a buff of the party"); }

void ReadMessenge::update_MP_HP_Eff(const Ref<Message>& msg) { PENDING("hit points with an effect"); }

void ReadMessenge::Eff_Kich_An(const Ref<Message>& msg) { PENDING("the effect of a full set"); }

void ReadMessenge::Count_Kick_Ava(const Ref<Message>& msg) { PENDING("charges of kicks and avatars"); }
