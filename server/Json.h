#pragma once
#include <nlohmann/json.hpp>

#include "server/Data.h"

namespace server {

using json = nlohmann::json;

// For those who read much of one entry. It costs seconds to compile, so it stays out of headers.
json toJson(const Data& data);

}  // namespace server
