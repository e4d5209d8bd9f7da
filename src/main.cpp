/*
 * Starts the program from its command line, either in a window or as a scripted tour. The switches
 * become a map of texts, which is checked and copied into the shared settings of the device, the
 * files and the server before the game object is made and the engine started. Bad input is
 * reported by exceptions that main turns into exit codes: 2 for a wrong switch or value, 1 for
 * another failure or a failed tour, and 0 for success.
 */
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <stdexcept>
#include <string>

#include "engine/App.h"
#include "engine/Device.h"
#include "engine/Files.h"
#include "engine/Random.h"
#include "engine/Tour.h"
#include "engine/Video.h"
#include "game/Main.h"
#include "platform/CRes.h"
#include "ui/GameCanvas.h"

namespace {

using engine::Device;

const char* const usage = R"(Switches:
  --device keypad|android|pc|ios|wp   the kind of device to imitate
  --size 1280x720                     the size of its screen
  --notch left:80                     a cut-out on the left or right, and its width in pixels
  --language en|vi                    the language of the texts
  --server HOST:PORT                  the game server
  --data DIR                          where the game keeps its files
  --res DIR                           pictures, fonts and sounds
  --tour FILE                         play from a script, or from standard input for -
  --shots DIR                         where a tour puts its pictures
)";

struct Kind {
    Device::Platform platform;
    int width, height;
};
// These sizes hold unless --size replaces them.
const std::map<std::string, Kind> kinds{{"keypad", {Device::Keypad, 240, 320}},
                                        {"android", {Device::Android, 1280, 720}},
                                        {"pc", {Device::Pc, 1024, 550}},
                                        {"ios", {Device::Ios, 1334, 750}},
                                        {"wp", {Device::WindowsPhone, 800, 480}}};

// Picks the folder used when --data is empty. An environment variable that is set but empty counts
// as missing, so the search goes on to HOME and fails if that has no value either.
std::string dataHome() {
    const char* const data = std::getenv("XDG_DATA_HOME");
    if (data && *data) return std::string(data) + "/skerrow";
    const char* const home = std::getenv("HOME");
    if (!home || !*home) throw std::runtime_error("no home folder; say --data DIR");
    return std::string(home) + "/.local/share/skerrow";
}

std::map<std::string, std::string> switchesOf(int argc, char** argv) {
    // The map holds the defaults and is also the list of permitted names, so a new switch must be
    // entered here to be accepted.
    std::map<std::string, std::string> given{{"--device", "pc"},     {"--size", ""},   {"--notch", ""},
                                             {"--language", ""},     {"--server", ""}, {"--data", ""},
                                             {"--res", "build/res"}, {"--tour", ""},   {"--shots", "build/tour"}};
    // Arguments are read in pairs of name and value. With "--size" as the last argument, i + 1
    // equals argc and the switch is refused for want of a value. When a switch is repeated, the
    // last value wins.
    for (int i = 1; i < argc; i += 2) {
        const auto known = given.find(argv[i]);
        if (known == given.end() || i + 1 == argc) throw std::invalid_argument(std::string("not a switch: ") + argv[i]);
        known->second = argv[i + 1];
    }
    return given;
}

void setDevice(const std::string& kind, const std::string& size, const std::string& notch) {
    const auto known = kinds.find(kind);
    if (known == kinds.end()) throw std::invalid_argument("no such device: " + kind);
    Device::platform = known->second.platform;
    Device::width = known->second.width;
    Device::height = known->second.height;
    if (!size.empty()) {
        Device::isSizeFixed = true;
        if (std::sscanf(size.c_str(), "%dx%d", &Device::width, &Device::height) != 2 || Device::width < 100 ||
            Device::height < 100 || Device::width > 8000 || Device::height > 8000)
            throw std::invalid_argument("not a size from 100x100 to 8000x8000: " + size);
    }
    // The size is read here, after --size has had its effect, so that the safe area and the
    // orientation fit the final screen.
    const float width = float(Device::width), height = float(Device::height);
    Device::safeArea = {0, 0, width, height};
    Device::orientation = width < height ? Device::Portrait : Device::LandscapeLeft;
    if (notch.empty()) return;
    const auto colon = notch.find(':');
    // A missing colon and a text without a number both give 0, which the next test refuses. On a
    // screen 1280 wide, left:80 gives a safe area that begins at 80 and is 1200 wide.
    const float cut = colon == std::string::npos ? 0 : float(std::atoi(notch.c_str() + colon + 1));
    if (cut <= 0 || cut > width / 2) throw std::invalid_argument("not a cut-out: " + notch);
    if (notch.starts_with("left:")) {
        Device::safeArea = {cut, 0, width - cut, height};
    } else if (notch.starts_with("right:")) {
        Device::safeArea = {0, 0, width - cut, height};
        // A cut-out on the right replaces the orientation chosen from the size.
        Device::orientation = Device::LandscapeRight;
    } else {
        throw std::invalid_argument("not a cut-out: " + notch);
    }
}

int tour(const std::string& file, const std::string& shots) {
    // The fixed seed gives a script the same starting point for random numbers in each run.
    engine::Random::seed(1);
    if (file == "-") return engine::Tour(std::cin, std::cout, shots).run();
    std::ifstream lines(file);
    if (!lines) throw std::runtime_error("no such tour: " + file);
    return engine::Tour(lines, std::cout, shots).run();
}

}  // namespace

int main(int argc, char** argv) {
    // This comes before switchesOf, which would refuse --help because it has no value.
    if (argc == 2 && std::string(argv[1]) == "--help") {
        std::cout << usage;
        return 0;
    }
    try {
        auto given = switchesOf(argc, argv);
        setDevice(given["--device"], given["--size"], given["--notch"]);
        const std::string& language = given["--language"];
        if (!language.empty() && language != "en" && language != "vi")
            throw std::invalid_argument("no such language: " + language);
        Device::language = language.empty() ? Device::systemLanguage() : language;
        engine::Files::open(given["--data"].empty() ? dataHome() : given["--data"]);
        engine::Resources::open(given["--res"]);
        if (!given["--server"].empty()) {
            auto& server = GameCanvas::strIP;
            // This is a reference, so the edits below change GameCanvas::strIP itself.
            server = given["--server"];
            const auto colon = server.rfind(':');
            const auto port = colon == std::string::npos ? "" : server.substr(colon + 1);
            if (!CRes::checkNumber(port) || std::stoi(port) < 1 || std::stoi(port) > 65535)
                throw std::invalid_argument("not HOST:PORT, with a port from 1 to 65535: " + server);
            // The colon exists here: without one the port is empty, and either the check above or
            // std::stoi throws. HOST:7000 becomes HOST-7000.
            server[colon] = '-';  // `strIP` is HOST-PORT
        }
        // A tour skips this test and can therefore run without a display.
        if (given["--tour"].empty() && !engine::video::findDisplay())
            throw std::runtime_error("skerrow: no display to open a window on");

        const auto program = make<Main>();
        engine::App::start(*program, "Skerrow");
        int failed = 0;
        if (given["--tour"].empty())
            engine::App::run();
        else
            failed = tour(given["--tour"], given["--shots"]);
        engine::App::stop();
        return failed == 0 ? 0 : 1;
    } catch (const std::invalid_argument& e) {
        // This handler must stand before the one for std::exception, its base class, which would
        // otherwise catch these errors and leave out the list of switches.
        std::cerr << e.what() << "\n" << usage;
        return 2;
    } catch (const std::exception& e) {
        std::cerr << e.what() << "\n";
        return 1;
    }
}
