// Which server the game talks to.
#include "net/GlobalMessageHandler.h"
#include "net/Session_ME.h"
#include "platform/CRes.h"
#include "platform/mSystem.h"
#include "ui/GameCanvas.h"

namespace {

// A game server. Its first name and port are for Vietnamese, the second for English. It answers in the port's language.
struct GameServer {
    std::string name[2];
    std::string host;
    int port[2];
};
const std::vector<GameServer>& gameServers() {
    static const std::vector<GameServer> servers{{{"Hải Âu", "Seagull"}, "127.0.0.1", {14444, 14445}}};
    return servers;
}

void connectTo(std::string host, int port) {
    // An address that the player has typed, or that was given at the start, comes first.
    const auto& typed = GameCanvas::strIP;
    if (const auto dash = typed.rfind('-'); dash != std::string::npos && CRes::checkNumber(typed.substr(dash + 1))) {
        host = typed.substr(0, dash);
        port = std::stoi(typed.substr(dash + 1));
    }
    mSystem::outz("connecting to " + host);
    Session_ME::gI()->setHandler(GlobalMessageHandler::gI());
    Session_ME::gI()->connect(host, port);
}

}  // namespace

void GameCanvas::connect() {
    if (IndexServer < 0 || IndexServer >= int(gameServers().size())) {
        Start_Normal_Only_CmdClose_DiaLog(language == 1 ? "Please choose a server again!" : "Hãy chọn lại server!");
        return;
    }
    isLoadImage = false;
    const auto& server = gameServers()[size_t(IndexServer)];
    connectTo(server.host, server.port[language == 1]);
    infoDisConnect.clear();
}

// The pictures come from the first server, unless `strIP` has the address of another.
void GameCanvas::connectDownload() {
    isLoadImage = true;
    const auto& server = gameServers().front();
    connectTo(server.host, server.port[language == 1]);
}

const std::vector<std::vector<std::string>>& GameCanvas::strListServer() {
    static const auto names = [] {
        std::vector<std::vector<std::string>> byLanguage(2);
        for (const auto& server : gameServers())
            for (const int i : {0, 1}) byLanguage[size_t(i)].push_back(server.name[i]);
        return byLanguage;
    }();
    return names;
}
