#include "readers/ReadMessenge.h"

void ReadMessenge::ListChar(const Ref<Message>& msg) { PENDING("the characters of the account"); }

void ReadMessenge::login_Ok(const Ref<Message>& msg) { PENDING("the answer to a login"); }

void ReadMessenge::Register(const Ref<Message>& msg) { PENDING("the answer to a registration"); }

void ReadMessenge::registerNew(const Ref<Message>& msg) { PENDING("the registration form of the server"); }

void ReadMessenge::Del_Char(const Ref<Message>& msg) { PENDING("the answer to deleting a character"); }

void ReadMessenge::Frist_Login(const Ref<Message>& msg) { PENDING("the quick account that the server made"); }

void ReadMessenge::Update_User_Ok(const Ref<Message>& msg) { PENDING("the quick account becomes a named one"); }

void ReadMessenge::Input_password(const Ref<Message>& msg) { PENDING("the server asks for the second password"); }

void ReadMessenge::disconnect_Why(const Ref<Message>& msg) { PENDING("why the server closes the connection"); }

void ReadMessenge::DonotAutoReconnect(const Ref<Message>& msg) { PENDING("no reconnecting by itself"); }

void ReadMessenge::dataListServer(const Ref<Message>& msg) { PENDING("quick opening items and catchable monsters"); }
