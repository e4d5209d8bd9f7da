// Which server the game talks to.
#include "ui/GameCanvas.h"

void GameCanvas::connect() { PENDING("the game connects to its server"); }

void GameCanvas::connectDownload() { PENDING("the game connects to the picture server"); }

const std::vector<std::vector<std::string>>& GameCanvas::strListServer() {
    PENDING("the names of the servers");
    static const std::vector<std::vector<std::string>> none;
    return none;
}
