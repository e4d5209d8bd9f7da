// The settings that the server keeps for the hero.
#include "game/SaveRms.h"

void SaveRms::setLoadRMSServer(int id, const std::optional<Bytes>& data) { PENDING("a settings slot of the server"); }
