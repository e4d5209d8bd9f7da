#include "engine/Device.h"

#include <SDL.h>
#include <unistd.h>

namespace engine {

std::string Device::systemLanguage() {
    SDL_Locale* const locales = SDL_GetPreferredLocales();
    const std::string first = locales && locales->language ? locales->language : "en";
    SDL_free(locales);
    return first;
}

std::string Device::machineName() {
    char name[256] = "";
    gethostname(name, sizeof name - 1);
    return name;
}

std::string Device::systemName() { return SDL_GetPlatform(); }

}  // namespace engine
