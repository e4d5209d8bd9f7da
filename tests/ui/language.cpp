// Choosing the language.
#include "game/GameMidlet.h"
#include "game/SaveRms.h"
#include "net/GlobalService.h"
#include "platform/Rms.h"
#include "tests/support/Gallery.h"
#include "ui/FristLoginScreen.h"
#include "ui/iCommand.h"
#include "ui/T.h"

namespace {

class Language : public Gallery {};
INSTANTIATE_TEST_SUITE_P(, Language, testing::Values(testDevices()[0], testDevices()[6]), nameOf);

TEST_P(Language, IsChosenOnTheFirstScreen) {
    // On an English device the rounds run with false and then true, so each asks for a language
    // other than the one in force, and the second brings the first one back.
    const bool isEnglish = GetParam().language == "en";
    // From one to the other, and back.
    for (const bool toEnglish : {!isEnglish, isEnglish}) {
        GameCanvas::fristLoginScr->Show();
        // A version is stored anew in each round, so that the -1 expected in VerMonster below is
        // checked with one on record.
        SaveRms::saveVer(7, "VerdataMon");
        const auto button = GameCanvas::fristLoginScr->left;
        EXPECT_EQ(button->caption, toEnglish ? "English" : "Tiếng Việt");
        if (GameCanvas::isTouch) {
            tap(button->xCmd, button->yCmd);
        } else {
            GameMidlet::gameCanvas->keyPressed(-6);
            run(1);
        }
        run(2);
        EXPECT_EQ(T::login, toEnglish ? "Login" : "Đăng nhập");
        // The setting is a single byte, 1 for English and 0 for Vietnamese.
        EXPECT_EQ(Rms::loadSetting("Main_Language"), Bytes{int8_t(toEnglish)});
        EXPECT_EQ(GlobalService::VerMonster, -1) << "the stored names are of the other language";
        EXPECT_EQ(GameCanvas::currentScreen, GameCanvas::fristLoginScr);
    }
}

}  // namespace
