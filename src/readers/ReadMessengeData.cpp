#include "readers/ReadMessenge.h"

void ReadMessenge::getData(const Ref<Message>& msg) { PENDING("a data table or list of the server"); }

void ReadMessenge::Check_Data_Ver(const Ref<Message>& msg) { PENDING("the versions of the data tables"); }

void ReadMessenge::Save_RMS_Server(const Ref<Message>& msg) { PENDING("a settings slot that the server kept"); }

void ReadMessenge::getTemplate(const Ref<Message>& msg) { PENDING("one missing template"); }

void ReadMessenge::getDataInfoPotion(const Ref<Message>& msg) { PENDING("the info text of potions"); }

void ReadMessenge::infoFashion(const Ref<Message>& msg) { PENDING("the body parts of a fashion"); }

void ReadMessenge::Get_Monster_Tem(const Ref<Message>& msg) { PENDING("the monster templates"); }

void ReadMessenge::Get_Potion_Tem(const Ref<Message>& msg, int8_t type) { PENDING("the potion templates"); }

void ReadMessenge::Update_Potion_Tem(const Ref<Message>& msg, int8_t type) { PENDING("changed potion templates"); }

void ReadMessenge::Get_Name_Attributes(const Ref<Message>& msg) { PENDING("the attribute names"); }

void ReadMessenge::Get_Data_Char_Part(const Ref<Message>& msg) { PENDING("the small-picture index"); }

void ReadMessenge::Get_Data_Name_Map(const Ref<Message>& msg) { PENDING("the map names"); }

void ReadMessenge::Get_Data_Name_Potion_Quest(const Ref<Message>& msg) { PENDING("the names of quest items"); }

void ReadMessenge::Get_Data_Item_Map(const Ref<Message>& msg) { PENDING("the map-item templates"); }

void ReadMessenge::Get_Data_Upgrade(const Ref<Message>& msg) { PENDING("the upgrade costs"); }

void ReadMessenge::Get_Skill_Player(const Ref<Message>& msg) { PENDING("the skills of the hero"); }

Ref<Skill_Info> ReadMessenge::readSkillInfo(const Ref<Message>& msg) {
    PENDING("one skill record");
    return {};
}
