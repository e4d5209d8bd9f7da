#include "engine/Device.h"

#include <SDL_platform.h>
#include <unistd.h>

namespace engine {

std::string Device::machineName() {
    char name[256] = "";
    gethostname(name, sizeof name - 1);
    return name;
}

std::string Device::systemName() { return SDL_GetPlatform(); }

}  // namespace engine
