#include "readers/ReadMessenge.h"

void ReadMessenge::Learn_Skill(const Ref<Message>& msg) { PENDING("learnt, changed and lost skills"); }

void ReadMessenge::Max_Level(const Ref<Message>& msg) { PENDING("points beyond the highest level"); }

void ReadMessenge::ShowInfoPlayer(const Ref<Message>& msg) { PENDING("what another player wears and can do"); }
