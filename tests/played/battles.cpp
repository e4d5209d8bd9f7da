// Fights from beginning to end: the whole game against the local server.
#include "effects/Point.h"
#include "game/Camera.h"
#include "game/Interface_Game.h"
#include "net/Cmd_Message.h"
#include "tests/support/Playing.h"
#include "ui/iCommand.h"
#include "ui/MsgDialog.h"
#include "ui/T.h"

namespace {

using M = MainObject;

// Plays fights on the client and compares what it shows with what the server was asked. The
// fixture walks the hero through the first exit to map 2 and switches off whatever he would do by
// himself. A test then places him beside the monster, strikes by tapping the attack button, and
// waits for the outcome in the client's objects. The focus has to be on the monster before
// strike(), which taps the button without choosing a target.
class Battles : public Playing {
protected:
    // Brings the hero to Gorse Field, and has him do nothing by himself.
    explicit Battles(int worldSpeed = 1) : Playing(worldSpeed) {
        GlobalService::gI()->get_DATA(GlobalService::DATA_SKILL);
        const auto exit = LoadMap::vecPointChange->elementAt(0);
        GlobalService::gI()->Obj_Move(int16_t(exit->x), int16_t(exit->y));
        arrive(2);
        // goToBoar() uses the first monster without a check, so one must have arrived before the
        // constructor ends.
        until([] { return M::get_Object(0, M::CAT_MONSTER) && Player::isSendMove; });
        Player::typeAutoFireMain = Player::AutoFireCur = -1;
        Player::isGetItem = Player::isMPHP = false;
    }
    using Playing::tap;
    void tap(const Ref<M>& obj) {
        // Turns a place in the world into one on the screen: with `x` 500 and `xCam` 300 the tap
        // lands at 200. It aims half of `hOne` above the object's `y`.
        tap(obj->x - MainScreen::cameraMain->xCam, obj->y - obj->hOne / 2 - MainScreen::cameraMain->yCam);
    }
    Ref<M> goToBoar() {
        const auto boar = M::get_Object(0, M::CAT_MONSTER);
        hero->x = hero->toX = boar->xAnchor;
        hero->y = hero->toY = boar->yAnchor;
        // Drops a road planned earlier, which could otherwise lead him away from the anchor.
        hero->posTransRoad = {};
        wait(30);
        return GameScreen::objFocus = boar;
    }
    // Taps the large attack button until the server has received one more attack.
    void strike() {
        // The count covers the whole test, so a new attack shows only against the number before
        // it.
        const auto before = server.requests(Cmd_Message::PLAYER_FIRE).size();
        until([&] {
            tap(Interface_Game::mPosKillCur[2][0], Interface_Game::mPosKillCur[2][1]);
            return server.requests(Cmd_Message::PLAYER_FIRE).size() > before;
        });
    }
    static Ref<M> coins() {
        // Finds dropped money by the end of its name and returns the first match, or an empty Ref
        // that counts as false in conditions.
        for (int i = 0; i < GameScreen::vecPlayers->size(); i++)
            if (const auto& obj = GameScreen::vecPlayers->elementAt(i); obj->name.ends_with("peso")) return obj;
        return {};
    }

    const Ref<Player> hero = GameScreen::player;
};

TEST_F(Battles, AHeroBeatsABoarAndTakesWhatItLeaves) {
    const auto boar = goToBoar();
    const auto purse = hero->peso;
    for (int blows = 0; blows < 20 && boar->Hp > 0; blows++) {
        GameScreen::objFocus = boar;
        // Reset by hand, so that a value above 0 in the wait below can come only from this blow.
        hero->tickAfterSkill = -1;
        strike();
        until([&] { return hero->tickAfterSkill > 0; });
        // A fatal failure inside a helper leaves just that helper, so the test has to ask for it
        // and stop.
        ASSERT_FALSE(HasFatalFailure());
    }
    until([&] { return coins() && hero->percentLv > 0; });
    ASSERT_FALSE(HasFatalFailure());
    // Holding the Ref keeps the name readable after the coins have left the list of objects.
    const auto loot = coins();
    wait(40);
    EXPECT_EQ(boar->Action, M::AC_DIE);
    until([&] {
        if (!loot->isSend) tap(loot);
        return loot->objMainFocus == hero;
    });
    wait(30);
    // std::stoi stops at the first character that is no digit, so "12 peso" counts as 12.
    EXPECT_EQ(hero->peso, purse + std::stoi(loot->name));
    EXPECT_FALSE(coins());
}

struct QuickBattles : Battles {
    QuickBattles() : Battles(30) {}

    // Strikes once to provoke the boar, then waits until the hero is dead and the boar has neither
    // a skill nor a shot under way. The tap at the end presses the center command.
    void fallTo(const Ref<M>& boar) {
        GameScreen::objFocus = boar;
        strike();
        until([&] {
            tick();
            return hero->Action == M::AC_DIE && !boar->skillCurrent && boar->vecSkillFires->size() == 0;
        });
        wait(30);
        const auto offer = GameCanvas::gameScr->center;
        tap(offer->xCmd, offer->yCmd);
    }
    // Returns nothing because ASSERT_TRUE and FAIL can stand only in void functions; FAIL is
    // reached when no caption matches.
    void answer(const std::string& caption) {
        wait(20);
        const auto dialog = as<MsgDialog>(GameCanvas::currentDialog);
        ASSERT_TRUE(dialog);
        for (int i = 0; i < dialog->cmdList->size(); i++)
            if (const auto button = dialog->cmdList->elementAt(i); button->caption == caption)
                return tap(button->xCmd, button->yCmd);
        FAIL() << "no button " << caption;
    }
};

TEST_F(QuickBattles, AFallenHeroPaysToGetUpOrGoesHome) {
    const auto boar = goToBoar();
    const auto purse = hero->peso;
    fallTo(boar);
    answer(T::revice);
    wait(10);
    EXPECT_EQ(hero->peso, purse) << "not before the price has been named";
    answer("Pay");
    until([&] { return hero->Action != M::AC_DIE; });
    EXPECT_EQ(hero->Hp, hero->maxHp);
    EXPECT_EQ(hero->peso, purse - 20);

    fallTo(boar);
    answer(GameCanvas::gameScr->cmdVeLang->caption);
    answer(T::gohome);
    arrive(1);
    EXPECT_EQ(hero->Hp, hero->maxHp);
    EXPECT_NE(hero->Action, M::AC_DIE);
    // Going home is free: the 20 missing are those paid for getting up the first time.
    EXPECT_EQ(hero->peso, purse - 20);
}

}  // namespace
