#include "readers/ReadMessenge.h"

void ReadMessenge::Upgrade_Item(const Ref<Message>& msg) { PENDING("an item is upgraded"); }

void ReadMessenge::UpgradeSuper_Item(const Ref<Message>& msg) { PENDING("an item beyond the highest step"); }

void ReadMessenge::Upgrade_Dial(const Ref<Message>& msg) { PENDING("a dial is upgraded"); }

void ReadMessenge::Upgrade_Skin(const Ref<Message>& msg) { PENDING("a skin is upgraded"); }

void ReadMessenge::Split_Join_Item(const Ref<Message>& msg) { PENDING("items are split and joined"); }

void ReadMessenge::RebuildItem(const Ref<Message>& msg) { PENDING("stones are set and items rebuilt"); }

void ReadMessenge::ChuyenHoa(const Ref<Message>& msg) { PENDING("an upgrade moves to another item"); }

void ReadMessenge::upgradeRelic(const Ref<Message>& msg) { PENDING("relics"); }

void ReadMessenge::Split_Item(const Ref<Message>& msg) { PENDING("an item is split"); }

void ReadMessenge::Join_Item(const Ref<Message>& msg) { PENDING("items are joined"); }

void ReadMessenge::openGhepnhieu(const Ref<Message>& msg) { PENDING("many ingredients become one item"); }
