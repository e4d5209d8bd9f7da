#include "server/Feature.h"

namespace server {

// In the order in which they are asked, and in which their entries stand in people's menus.
std::vector<std::unique_ptr<Feature>> makeFeatures(Game& game) {
    std::vector<std::unique_ptr<Feature>> all;
    return all;
}

}  // namespace server
