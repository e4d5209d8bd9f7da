/*
 * Sets up the application and offers small services, many of which just pass the call on to Rms,
 * Main or the engine. initGame builds the canvases at the start; restart only sets a flag, and
 * updateRestart later closes the session and replaces the game canvas. Both variants of format
 * rely on fillIn. connectHTTP hands over a connectOk, which stores the fetched notice in
 * GameCanvas::infoDisConnect.
 */
#include "game/GameMidlet.h"

#include <utf8.h>

#include <charconv>
#include <stdexcept>
#include <utility>

#include "engine/Http.h"
#include "game/Main.h"
#include "net/GlobalService.h"
#include "net/Net.h"
#include "net/Session_ME.h"
#include "platform/MotherCanvas.h"
#include "platform/Rms.h"
#include "ui/GameCanvas.h"

void GameMidlet::initGame() {
    instance = self(this);
    MotherCanvas::instance = make<MotherCanvas>();
    // The zoom level is checked before the GameCanvas is made at the end.
    MotherCanvas::instance->checkZoomLevel();
    store_productIds = {"skrwgem25", "skrwgem150", "skrwgem350", "skrwgem800", "skrwgem2500"};
    store_productIds_Eng = {"qvgem25", "qvgem150", "qvgem350", "qvgem800", "qvgem2500"};
    store_listGems = {"0,99$ - 20k Topaz + 4 Ruby", "2,99$ - 60k Topaz + 20 Ruby", "100$ - 1M Topaz + 5k Ruby",
                      "650 Gems ($9.99)",           "1400 Gems ($24.99)",          "3750 Gems ($49.99)",
                      "8000 Gems ($49.99)"};
    gameCanvas = make<GameCanvas>();
}

void GameMidlet::updateRestart() {
    // Clears the flag while reading it, so that several calls of restart before this point lead to
    // a single restart.
    if (!std::exchange(isRestarting, false)) return;
    Session_ME::gI()->close();
    Main::closeKeyBoard();
    GameCanvas::stop();
    // Lets go of the old canvas first. Otherwise this handle would still hold it while the new one
    // is being built.
    gameCanvas = nullptr;
    gameCanvas = make<GameCanvas>();
}

void GameMidlet::destroy() { Main::exit(); }

void GameMidlet::openUrl(const std::string& url) { engine::openUrl(url); }

void GameMidlet::saveRMS(const std::string& filename, const Bytes& data) { Rms::saveRMS(filename, data); }
std::optional<Bytes> GameMidlet::loadRMS(const std::string& filename) { return Rms::loadRMS(filename); }
void GameMidlet::delRMS(const std::string& name) { Rms::deleteRecord(name); }
void GameMidlet::delRMS() { Rms::clearRMS(); }

void GameMidlet::delAllRms() {
    Rms::clearAll();
    Rms::clearRMS();
}

namespace {

// Returns `pattern` with the texts in place of {0}, {1}, ..., and single braces in place of {{ and }}.
std::string fillIn(const std::string& pattern, const std::vector<std::string>& args) {
    std::string out;
    for (size_t i = 0; i < pattern.size(); i++) {
        const char c = pattern[i];
        if (c != '{' && c != '}') {
            out += c;
        } else if (i + 1 < pattern.size() && pattern[i + 1] == c) {
            // A doubled brace stands for a single one: {{0}} becomes {0}, and no text is filled
            // in.
            out += c;
            i++;
        } else {
            size_t index = 0;
            const char* const from = pattern.data() + i + 1;
            const char* const end = pattern.data() + pattern.size();
            const auto [at, error] = std::from_chars(from, end, index);
            // Only plain digits between braces are accepted: a single }, an empty {}, {x} and an
            // unclosed {0 all throw.
            if (c == '}' || error != std::errc() || at == end || *at != '}')
                throw std::invalid_argument("malformed text: " + pattern);
            // Throws when there is no text with this index. The inserted text is not scanned
            // again, so braces in it stay as they are.
            out += args.at(index);
            // Puts `i` on the closing brace, which the loop then steps over: in a{1}b it goes from
            // 1 to 3, and b comes next.
            i = size_t(at - pattern.data());
        }
    }
    return out;
}

// Addresses of the notice for players who cannot connect: the Vietnamese notice of the first server, the Vietnamese
// notice of all other servers, and the English notice of all servers.
const std::string strLinkServerCheck = "http://skerrow.example/services/sk/t.txt";
const std::string strLinkServerCheck2 = "http://skerrow.example/services/sk/t2.txt";
const std::string strLinkServerCheckENG = "http://skerrow.example/service/thongbao.txt";

}  // namespace

std::string GameMidlet::format(const std::string& strformat, const std::string& str) {
    return fillIn(strformat, {str});
}

std::string GameMidlet::format(const std::string& strformat, const std::vector<std::string>& args) {
    try {
        // Catches malformed patterns as well as indexes without a text.
        return fillIn(strformat, args);
    } catch (const std::exception&) {
        return "loi ghep chuoi";
    }
}

std::string GameMidlet::SubStr(const std::string& str, int begin, int end) {
    // Counts code points instead of bytes, so that no UTF-8 sequence is cut apart. With `begin` 2
    // and `end` 4, abcdef gives cde: three characters from index 2. A `begin` beyond the end of
    // the text throws.
    auto text = utf8::utf8to32(str);
    return utf8::utf32to8(text.substr(size_t(begin), size_t(end - 1)));
}

std::string GameMidlet::getThongBao() {
    if (GameCanvas::language != 0) return strLinkServerCheckENG;
    return GameCanvas::IndexServer == 0 ? strLinkServerCheck : strLinkServerCheck2;
}

std::string GameMidlet::connectHTTP(const std::string& url) {
    Net::connectHTTP(url, make<connectOk>());
    return "";
}

void GameMidlet::connectOk::perform(const std::string& text) { GameCanvas::infoDisConnect = text; }

void GameMidlet::CheckPerGPS() { GlobalService::gI()->send_GPS(); }
