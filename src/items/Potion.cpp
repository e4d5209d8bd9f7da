/*
 * Gives stackable items their looks, their use and the commands that they offer on each screen.
 * Use_Item checks the delay, the state of the hero and repeated presses before it sends a request,
 * then starts the delay without waiting for the answer. The getAction methods create no commands:
 * they choose among those that the tabs and SplitScreen hold. Much of this turns on Hp_Mp_Other
 * and indexHotKey, which setdata fills in, so an item needs its template's data before it behaves
 * as its kind.
 */
#include "items/Potion.h"

#include "character/SplitScreen.h"
#include "game/DelaySkill.h"
#include "game/GameScreen.h"
#include "game/Interface_Game.h"
#include "game/ObjectData.h"
#include "items/TabChest.h"
#include "items/TabInventory.h"
#include "items/TabShop.h"
#include "net/GlobalService.h"
#include "net/OnePress.h"
#include "platform/FrameImage.h"
#include "platform/mFont.h"
#include "platform/mGraphics.h"
#include "ui/AvMain.h"
#include "ui/GameCanvas.h"
#include "ui/iCommand.h"
#include "ui/T.h"
#include "ui/WindowKit.h"
#include "world/Player.h"

void Potion::create(int16_t Id, int16_t idImage, const std::string& name, const std::string& info, int16_t priceRuby) {
    MainItem::create(MainObject::CAT_POTION, Id, idImage, name, 0);
    this->info = info;
    isShop = true;
    this->priceRuby = priceRuby;
    setInfoPotion(info);
    // Makes paintWithCount take the clan's picture and getActionShop offer cmdBuyIconClan.
    isIconClan = true;
    // A price of 0 means that there is nothing to pay, so the caption says select instead of buy.
    nameUse = priceRuby == 0 ? T::select : T::cmdBuy;
}

void Potion::create(int16_t Id) {
    MainItem::create();
    ID = Id;
}

void Potion::create(int8_t cat, int16_t Id, int16_t num, bool isShop) {
    MainItem::create();
    typeObject = cat;
    ID = Id;
    numPotion = num;
    this->isShop = isShop;
}

// Works from a fixed list of ids; getActionInven accepts a few more ids for the market besides
// these.
bool Potion::canSell() { return contains(ID_POTION_CAN_SELL, ID); }

Ref<MainImage> Potion::getIconClan(int16_t Id) {
    return ObjectData::getImageAll(Id, ObjectData::hashImageIconClan, ObjectData::ICON_CLAN);
}

Ref<MainImage> Potion::getIconClanBig(int16_t Id) {
    return ObjectData::getImageAll(Id, ObjectData::hashImageIconClanBig, ObjectData::ICON_CLAN_BIG);
}

// Paints the picture and the count, and a sparkle over what is precious.
void Potion::paintWithCount(mGraphics& g, int x, int y, int w, bool isAlwaysCounted) {
    // Leaves early, so a flag or badge gets neither a count nor a sparkle.
    if (isIconClan) return paintImgItem(g, getIconClan(idIcon), x, y);
    MainItem::paint(g, x, y, w);
    if (isAlwaysCounted)
        paintNumPotionQuay(g, x, y, w, numPotion);
    else
        paintPotion(g, x, y, w);
    const bool isPrecious = (idIcon >= 210 && idIcon <= 239) || (idIcon >= 319 && idIcon <= 324);
    const auto& sparkle = AvMain::fraEffDasieucap;
    // The sparkle may be absent or have no frames, and a remainder by zero must not be taken.
    if (isPrecious && sparkle && sparkle->nFrame > 0)
        AvMain::paintFrame(g, sparkle, GameCanvas::gameTickChia4 % sparkle->nFrame, x, y, mGraphics::TRANS_NONE,
                           anchorCentre);
}

void Potion::paint(mGraphics& g, int x, int y, int w) { paintWithCount(g, x, y, w, false); }

void Potion::paintQuay(mGraphics& g, int x, int y, int w) { paintWithCount(g, x, y, w, true); }

void Potion::paintHotkey(mGraphics& g, int x, int y, int w, int yLech) {
    MainItem::paint(g, x, y, w);
    // A negative count means that no number is painted; 0 still is.
    if (numPotion < 0) return;
    g.drawImage(AvMain::imgBgnum, x, y + yLech + 18, anchorCentre);
    mFont::sans_7_yellow->drawString(g, std::to_string(numPotion), x, y + yLech + 13, mFont::CENTER);
}

Ref<MainImage> Potion::getImage() {
    return ObjectData::getImageAll(idIcon, ObjectData::hashImagePotion, ObjectData::POTION);
}

// Asks the server to use the potion. The server answers with how many are left.
void Potion::Use_Item() {
    const auto& hero = GameScreen::player;
    const auto service = GlobalService::gI();
    // A clan's potion takes a path of its own: it neither looks at the hero's delay nor starts
    // one, as the return below comes before setDelaySkill.
    if (typeObject == MainObject::CAT_POTION_CLAN) {
        if (OnePress::acceptPress(OnePress::ClanPotion, ID))
            service->Clan_CMD(GlobalService::CLAN_USE_POTION, "", ID, MainObject::CAT_POTION_CLAN);
        return;
    }
    // Looks up the delay by indexHotKey, the same key under which setDelaySkill starts it at the
    // end.
    const bool isReady = DelaySkill::getDelay(indexHotKey)->isCoolDown();
    // A POTION_CATCH that is still cooling down falls through to the other branch, where !isReady
    // ends the method.
    if (Hp_Mp_Other == POTION_CATCH && isReady) {
        const auto critter = GameScreen::checkCritter();
        if (critter == -1)
            GameCanvas::Start_Normal_Only_CmdClose_DiaLog(T::noCritter);
        else if (OnePress::acceptPress(OnePress::Potion, ID))
            service->Use_Catch(ID, critter);
    } else {
        const bool isHp = Hp_Mp_Other == POTION_HP, isMp = Hp_Mp_Other == POTION_MP;
        // Death stops only the two drinks for health and mana; other kinds still go to the server.
        if (!isReady || (hero->Action == MainObject::AC_DIE && (isHp || isMp))) return;
        const auto refuse = [](const std::string& why) {
            Interface_Game::addInfoPlayerNormal(why, mFont::sans_7_white);
        };
        // A refusal returns before setDelaySkill, so trying to drink with a full bar costs no
        // waiting time.
        if (isHp && hero->Hp >= hero->maxHp) return refuse(T::HPFull);
        if (isMp && hero->Mp >= hero->maxMp) return refuse(T::MpFull);
        // In a fight the server may take long to answer, and the next drink must not wait for that.
        if (!isHp && !isMp && !OnePress::acceptPress(OnePress::Potion, ID)) return;
        service->Use_Potion(ID);
    }
    // Starts the delay on the client at once. For health and mana this is what holds back the next
    // request, since they skip OnePress.
    hero->setDelaySkill(indexHotKey, timeDelayPotion, true, false);
}

// -- Commands that a potion offers -----------------------------------------------------------------------------------

// Returns whether a potion is a stone. For stones, bag and chest also offer to move all of them at once.
static bool isStone(int id) { return id >= 44 && id <= 79; }

MainItem::Commands Potion::getActionInven(int8_t type) {
    const auto& bag = GameCanvas::tabInven;
    switch (type) {
        case MainTabShop::INVENTORY: {
            // The text "null" in nameUse marks a potion that cannot be used.
            const bool isUsable = nameUse != "null";
            // The bag has one such command for all its potions, so its caption has to be set anew
            // for the potion at hand.
            if (isUsable && bag->cmdUsePotion) bag->cmdUsePotion->caption = nameUse;
            const bool isForKeys = Hp_Mp_Other == POTION_HP || Hp_Mp_Other == POTION_MP ||
                                   Hp_Mp_Other == POTION_CATCH || Hp_Mp_Other == POTION_THA_DEN ||
                                   Hp_Mp_Other == POTION_DOT_PHAO;
            // An empty handle stands for a button that is not offered. It also gives both sides of
            // each choice below the same type.
            const Ref<iCommand> none;
            return commandList({isQuickOpen ? bag->cmdUseFastPotion : none, isUsable ? bag->cmdUsePotion : none,
                                isForKeys ? bag->cmdSetHotKey : none,
                                Hp_Mp_Other == POTION_DA_KHAM ? bag->cmdMenuMaterial : bag->cmdRemoveItem});
        }
        case MainTabShop::INVENTORY_SHOP:
            return commandList({bag->cmdMenuSellShop});
        case MainTabShop::INVENTORY_CHEST:
            return commandList({bag->cmdSetChestPotion, isStone(ID) ? bag->cmdChucnang : Ref<iCommand>()});
        case MainTabShop::INVENTORY_CLAN:
            return commandList({GameCanvas::tabInvenClan->cmdUsePotion});
        case MainTabShop::INVENTORY_MARKET:
            // Both ends of the range count. A potion outside these three groups gets no command on
            // this tab.
            if ((ID >= 310 && ID <= 315) || ID == SplitScreen::CHARM || canSell())
                return commandList({GameCanvas::tabInvenMarket->cmdSellMarket});
            return commandList({});
        default:
            return commandList({});
    }
}

MainItem::Commands Potion::getActionShop(int8_t typeShop) {
    if (typeShop == MainTabShop::SHOP_CARGO) return commandList({TabShop::cmdChangeShip, TabShop::cmdShip});
    return commandList({isIconClan ? TabShop::cmdBuyIconClan : TabShop::cmdBuyPotion});
}

MainItem::Commands Potion::getActionChest() {
    // Stones get cmdChucnang in the place where other potions get cmdUpgrade.
    return commandList({TabChest::cmdGetPotion, isStone(ID) ? TabChest::cmdChucnang : TabChest::cmdUpgrade});
}

MainItem::Commands Potion::getActionSplit() {
    const auto& screen = SplitScreen::instance;
    if (!screen) return commandList({});
    // The answer depends on the mode of the screen: the first group takes a potion of whatever id,
    // the next two modes only the ids named there, and other modes none. A new mode must be added
    // here before potions can be put in.
    const auto isAccepted = [&] {
        switch (screen->typeRebuild) {
            case SplitScreen::RE_KHAM:
            case SplitScreen::RE_NANGCAPDA:
            case SplitScreen::RE_RELIC_CHEST:
            case SplitScreen::RE_HOAN_MY:
            case SplitScreen::RE_KICH_AN:
            case SplitScreen::RE_DA_SIEU_CAP:
            case SplitScreen::RE_DO_9X:
            case SplitScreen::RE_HANH_TRINH:
                return true;
            case SplitScreen::RE_DUT:
                return ID == SplitScreen::CHARM_VIP || ID == SplitScreen::CHARM;
            case SplitScreen::RE_DUC_LO_DIAL:
                return ID == SplitScreen::DIAL_HAMMER;
            default:
                return false;
        }
    };
    return isAccepted() ? commandList({screen->cmdBovao}) : commandList({});
}
