// Every message that the server may send, in play: whole, and then cut after each byte. The rows are the examples of
// server/world/messages.json.
#include <gtest/gtest.h>

#include "social/Sudo_Screen.h"
#include "tests/support/Errors.h"
#include "tests/support/Playing.h"

namespace {

std::vector<std::string> names() {
    std::vector<std::string> all;
    for (const auto& example : server::examples("server/world"))
        if (all.empty() || all.back() != example.name) all.push_back(example.name);
    return all;
}

// Only the download screen takes start-up pictures.
const std::string notReadInPlay = "SAVE_IMAGE_ANDROID";

struct Examples : Playing, testing::WithParamInterface<std::string> {
    Examples() {
        // Prepares the map, the window and the figures of which the examples speak.
        if (GetParam() == "GET_ITEM_MAP_GLADE") LoadMap::specMap = LoadMap::MAP_PHO_BANG_GLADE;
        if (GetParam() == "CLAN") Player::isGetDataClan = 0;
        if (GetParam() == "SUDO") GameCanvas::SudoScr = make<Sudo_Screen>(GameScreen::player->sudo);
        for (const auto& company : {"MONSTER_INFO", "OBJ_MOVE", "CHAR_INFO", "ITEM_DROP"})
            for (const auto& example : named(company)) {
                if (example.name == GetParam()) return;
                receive(example.opcode, example.payload);
                wait(2);
            }
    }
    static std::vector<server::Example> named(const std::string& name) {
        const auto& hero = GameScreen::player;
        auto found = server::examples("server/world", {{"me", hero->ID},
                                                       {"x", hero->x},
                                                       {"y", hero->y},
                                                       {"hp", hero->Hp},
                                                       {"maxHp", hero->maxHp},
                                                       {"mp", hero->Mp},
                                                       {"maxMp", hero->maxMp}});
        std::erase_if(found, [&](const auto& example) { return example.name != name; });
        return found;
    }
};

TEST_P(Examples, AreReadWholeAndSurviveEveryCut) {
    const auto examples = named(GetParam());
    for (size_t i = 0; i < examples.size(); i++) {
        SCOPED_TRACE("example " + std::to_string(i + 1));
        const auto whole = [&] {
            const auto message = receive(examples[i].opcode, examples[i].payload);
            wait(10);
            EXPECT_EQ(message->reader().available() > 0, GetParam() == notReadInPlay);
        };
        EXPECT_EQ(errorsOf(whole), "");
    }
    for (size_t i = 0; i < examples.size(); i++) {
        const auto& payload = examples[i].payload;
        for (auto end = payload.begin(); end != payload.end(); ++end) {
            // Errors may occur in the reader, and in the world's tick, which reads the attacks, but nowhere else.
            errorsOf([&] { receive(examples[i].opcode, Bytes(payload.begin(), end)); });
            auto errors = errorsOf([this] { tick(); });
            if (errors.starts_with("an attack: ")) errors.erase(0, errors.find('\n') + 1);
            EXPECT_EQ(errors, "") << "example " << i + 1 << " cut after " << end - payload.begin();
        }
    }
    EXPECT_EQ(errorsOf([this] { wait(10); }), "");
}

INSTANTIATE_TEST_SUITE_P(, Examples, testing::ValuesIn(names()), [](const auto& info) { return info.param; });

}  // namespace
