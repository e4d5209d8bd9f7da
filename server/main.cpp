/*
 * Starts the server with the options of the command line and then keeps the main thread asleep
 * until a signal asks it to end. The arguments fill two structs: `options`, which the server's
 * constructor takes, and `faults`, which are handed over by Server::set. The ending signals are
 * blocked before the server exists, and one of them then ends the wait. Leaving the try block
 * destroys the server, which is what stops it in an orderly way. The exit code is 0 after --help
 * or a signal, 1 after an exception and 2 after arguments that do not fit.
 */
#include <charconv>
#include <csignal>
#include <cstdlib>
#include <cstring>
#include <functional>
#include <iostream>
#include <map>
#include <optional>
#include <random>
#include <stdexcept>
#include <string>
#include <thread>

#include "server/net/Server.h"

namespace {

// Goes to the standard output for --help, and to the error output when an argument is unknown or
// its value is missing. An option that is added to main needs its lines here, too.
const char* const help =
    "skerrow-server: the game server of this machine, on 127.0.0.1\n"
    "  --port N             the port for clients in Vietnamese; clients in English use the next one (default: 14444)\n"
    "  --data DIR           folder of the accounts, heroes and settings (default: ~/.local/share/skerrow/server)\n"
    "  --world DIR          folder of the files that describe the world (default: server/world)\n"
    "  --pictures DIR       folder of the pictures that the server sends (default: build/res)\n"
    "  --verbose            print every request, field by field\n"
    "  --alone              leave out the other players whom the server itself plays\n"
    "  --samples PASSWORD   make the accounts sample0 to sample3, which have 0 to 3 heroes\n"
    "  --haste N            the world's time goes N times faster\n"
    "Faults that it can simulate:\n"
    "  --delay MS           everything that it sends and reads comes MS milliseconds late\n"
    "  --key-late MS        the session key comes MS milliseconds late\n"
    "  --key-empty          the session key is empty\n"
    "  --close-after MS     each connection ends MS milliseconds after it was opened\n"
    "  --cut OPCODE         the next message with this opcode ends half-way, and the connection with it\n"
    "  --silent OPCODE      requests with this opcode are never answered\n"
    "  --silent-picture N   the picture with this number is never sent\n"
    "  --particulars N      after each login, ask for the player's personal data, in a form filled with examples\n"
    "                       (1) or an empty one (2)\n"
    "  --versions N         add N to the versions of all data tables and pictures, so that clients load them anew\n";

// An XDG_DATA_HOME that is set but empty counts as not set, and then HOME decides. With
// XDG_DATA_HOME=/x the result is /x/skerrow/server.
std::string dataHome() {
    const char* const share = std::getenv("XDG_DATA_HOME");
    if (share && *share) return std::string(share) + "/skerrow/server";
    const char* const home = std::getenv("HOME");
    if (!home || !*home) throw std::runtime_error("no home folder; say --data DIR");
    return std::string(home) + "/.local/share/skerrow/server";
}

// Accepts only a text that is a decimal number from its first character to its last. from_chars
// stops at the first character that does not fit, so "80x" fails as `stop` is not the end; an
// empty text, a leading space or a plus sign fails, and so does a number too big for an int.
int numberIn(const std::string& text, int least, int most) {
    int number = 0;
    const auto* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    if (error != std::errc() || stop != end || number < least || number > most)
        throw std::invalid_argument("not a number from " + std::to_string(least) + " to " + std::to_string(most) +
                                    ": " + text);
    return number;
}

}  // namespace

int main(int argc, char** argv) {
    server::Options options;
    options.port = 14444;
    options.neighbours = true;
    options.seed = std::random_device()();
    // Stays without a value unless --data is given, so that even an empty folder name given there
    // is told apart from no --data at all.
    std::optional<std::string> data;
    server::Faults faults;
    constexpr int hour = 3'600'000;  // in milliseconds
    // Each function writes straight into the variables above. The opcodes go from -128 to 127
    // because they travel as one signed byte: the byte 200 has to be given as -56. With --port 0
    // the system chooses a free port for each language.
    const std::map<std::string, std::function<void(const char*)>> withValue = {
        {"--port", [&](auto v) { options.port = numberIn(v, 0, 65'534); }},  // the next port is used, too
        {"--data", [&](auto v) { data = v; }},
        {"--world", [&](auto v) { options.world = v; }},
        {"--pictures", [&](auto v) { options.pictures = v; }},
        {"--samples", [&](auto v) { options.samplePassword = v; }},
        {"--haste", [&](auto v) { options.worldSpeed = numberIn(v, 1, 300); }},
        {"--delay", [&](auto v) { faults.delay = numberIn(v, 0, hour); }},
        {"--key-late", [&](auto v) { faults.keyLate = numberIn(v, 0, hour); }},
        {"--close-after", [&](auto v) { faults.closeAfter = numberIn(v, 0, hour); }},
        {"--cut", [&](auto v) { faults.cut.insert(numberIn(v, -128, 127)); }},
        {"--silent", [&](auto v) { faults.silent.insert(numberIn(v, -128, 127)); }},
        {"--silent-picture", [&](auto v) { faults.silentPictures.insert(numberIn(v, 0, 32'767)); }},
        {"--particulars", [&](auto v) { faults.personalDataForm = numberIn(v, 0, 2); }},
        {"--versions", [&](auto v) { faults.versions = numberIn(v, 0, 32'767); }},
    };
    try {
        // An option with a value takes the next argument, whatever that looks like, and `i` skips
        // it. If it is the last argument, it has no value and ends in the help text like an
        // unknown option.
        for (int i = 1; i < argc; i++) {
            if (!std::strcmp(argv[i], "--verbose"))
                options.verbose = true;
            else if (!std::strcmp(argv[i], "--alone"))
                options.neighbours = false;
            else if (!std::strcmp(argv[i], "--key-empty"))
                faults.keyEmpty = true;
            else if (!std::strcmp(argv[i], "--help")) {
                std::cout << help;
                return 0;
            } else if (const auto o = withValue.find(argv[i]); o != withValue.end() && i + 1 < argc)
                o->second(argv[++i]);
            else {
                std::cerr << help;
                return 2;
            }
        }
        // dataHome() is asked only now, so a machine without a home folder can still run the
        // server with --data.
        options.data = data ? *data : dataHome();
        sigset_t ends;
        sigemptyset(&ends);
        sigaddset(&ends, SIGINT);
        sigaddset(&ends, SIGTERM);
        sigaddset(&ends, SIGHUP);
        // A new thread inherits the mask of the thread that starts it, so this must come before
        // the server starts its own. Otherwise a signal could reach that thread and end the
        // process at once, without the server's destructor.
        pthread_sigmask(SIG_BLOCK, &ends, nullptr);
        // A log that nobody reads any more must not end the server, as it would end without saving.
        std::signal(SIGPIPE, SIG_IGN);
        // Opens both ports and locks the data folder. If a port is taken or another server has the
        // folder, this throws, and the handler below prints why.
        server::Server server(options);
        server.set(faults);
        // The ports are asked from the server, as `options.port` may be 0. std::endl flushes the
        // line, so that a program that reads it through a pipe gets it at once.
        std::cout << "Listening on 127.0.0.1, port " << server.port(0) << " in Vietnamese, " << server.port(1)
                  << " in English" << std::endl;
        int signal;
        // The signals stay blocked after this, so a second Ctrl-C does not interrupt the server
        // while it stops.
        sigwait(&ends, &signal);
    } catch (const std::exception& e) {
        std::cerr << "skerrow-server: " << e.what() << "\n";
        return 1;
    }
}
