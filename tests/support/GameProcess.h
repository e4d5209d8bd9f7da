#pragma once
#include <sys/stat.h>

#include <array>
#include <cstdio>
#include <fstream>
#include <stdexcept>
#include <string>
#include <utility>

#include "server/net/Server.h"
#include "tests/support/Home.h"

// The game as a program of its own, in English, played by the lines of a tour. It takes turns, tick by tick, with a
// server whose time passes only in step(), so that neither depends on the other's pace.
class GameProcess {
public:
    GameProcess(server::Server& server, const std::string& data, const std::string& size,
                const char* screenshotFolder = nullptr)
        : server(server) {
        const std::string pipe = folder.path + "/orders";
        if (mkfifo(pipe.c_str(), 0600) != 0) throw std::runtime_error("no pipe");
        const std::string command = programs() + "/skerrow --tour " + pipe + " --shots " +
                                    (screenshotFolder ? screenshotFolder : folder.path) + " --data " + data +
                                    " --language en --device android --size " + size +
                                    " --server 127.0.0.1:" + std::to_string(server.port(1)) + " 2>/dev/null";
        answers = popen(command.c_str(), "r");
        orders.open(pipe, std::ios::in | std::ios::out);
    }
    ~GameProcess() { quit(); }

    // Plays one line of a tour. Throws when it fails.
    void play(const std::string& line) {
        const auto command = line.substr(0, line.find(' '));
        const auto rest = line.substr(command.size());
        if (command == "wait") {
            for (int ticks = std::stoi(rest); ticks > 0; ticks--) tick();
        } else if (command == "until" || command == "gone") {
            for (int ticks = 0; (ask("seen" + rest) == "yes\n") != (command == "until"); ticks++) {
                if (ticks == 900) throw std::runtime_error("in vain: " + line);
                tick();
            }
        } else {
            ask(line);
            server.step(33);
        }
    }
    // Ends the game. Returns whether it has ended without a failure.
    bool quit() {
        orders.close();
        return !answers || pclose(std::exchange(answers, nullptr)) == 0;
    }

private:
    void tick() {
        ask("wait 1");
        server.step(33);
    }
    std::string ask(const std::string& line) {
        orders << line << std::endl;
        std::array<char, 1000> answer{};
        if (!std::fgets(answer.data(), answer.size(), answers) || std::string(answer.data()).starts_with("error"))
            throw std::runtime_error(line + ": " + answer.data());
        return answer.data();
    }

    server::Server& server;
    Folder folder;
    std::FILE* answers = nullptr;
    std::fstream orders;
};
