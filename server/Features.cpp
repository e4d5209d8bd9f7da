#include "server/Feature.h"

#include "server/Training.h"

namespace server {

// In the order in which they are asked, and in which their entries stand in people's menus.
std::vector<std::unique_ptr<Feature>> makeFeatures(Game& game) {
    std::vector<std::unique_ptr<Feature>> all;
    all.push_back(std::make_unique<Training>(game));
    return all;
}

}  // namespace server
