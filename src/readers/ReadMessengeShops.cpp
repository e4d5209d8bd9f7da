#include "readers/ReadMessenge.h"

void ReadMessenge::Shop_NPC(const Ref<Message>& msg) { PENDING("a shop opens"); }

void ReadMessenge::Buy_Item_Shop(const Ref<Message>& msg) { PENDING("something of the shop is bought"); }

void ReadMessenge::Buy_Potion_Ok(const Ref<Message>& msg) { PENDING("a potion is bought"); }

void ReadMessenge::Ship(const Ref<Message>& msg) { PENDING("the ship shop"); }

void ReadMessenge::Trade(const Ref<Message>& msg) { PENDING("a trade with another player"); }

void ReadMessenge::Market(const Ref<Message>& msg) { PENDING("the market"); }

void ReadMessenge::ListDauGia(const Ref<Message>& msg) { PENDING("the auction"); }
