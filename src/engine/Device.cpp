/*
 * Answers questions about the machine through SDL and system calls. When nothing is found, the
 * language falls back to "en" and the hardware address to an empty text.
 */
#include "engine/Device.h"

#include <ifaddrs.h>
#include <netpacket/packet.h>
#include <SDL.h>
#include <unistd.h>

#include <algorithm>

namespace engine {

std::string Device::systemLanguage() {
    SDL_Locale* const locales = SDL_GetPreferredLocales();
    // Copied into a string before the list is freed, as the language points into that list.
    const std::string first = locales && locales->language ? locales->language : "en";
    SDL_free(locales);
    return first;
}

std::string Device::machineName() {
    char name[256] = "";
    // One byte less than the buffer, so a name that is cut short still ends in a zero.
    gethostname(name, sizeof name - 1);
    return name;
}

std::string Device::systemName() { return SDL_GetPlatform(); }

std::string Device::hardwareAddress() {
    ifaddrs* all = nullptr;
    if (getifaddrs(&all) != 0) return "";
    std::string text;
    for (const auto* one = all; one && text.empty(); one = one->ifa_next) {
        if (!one->ifa_addr || one->ifa_addr->sa_family != AF_PACKET) continue;
        const auto& address = *reinterpret_cast<const sockaddr_ll*>(one->ifa_addr);
        // The length is capped, since an interface may report more bytes than the array holds.
        const auto* const end = address.sll_addr + std::min<size_t>(address.sll_halen, sizeof address.sll_addr);
        // The loopback interface has only zeros for an address.
        if (std::all_of(address.sll_addr, end, [](uint8_t byte) { return byte == 0; })) continue;
        for (const auto* byte = address.sll_addr; byte != end; byte++)
            for (const int digit : {*byte >> 4, *byte & 15}) text += "0123456789ABCDEF"[digit];
    }
    freeifaddrs(all);
    return text;
}

}  // namespace engine
