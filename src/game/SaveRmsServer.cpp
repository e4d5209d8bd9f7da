#include "game/SaveRms.h"

void SaveRms::setLoadRMSServer(int id, const std::optional<Bytes>& data) { PENDING("a settings slot of the server"); }

void SaveRms::loadHotKey(const std::optional<Bytes>& data) { PENDING("the stored hot keys"); }
