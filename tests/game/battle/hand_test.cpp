#include "game/battle/cards/hero_bar_list.h"

#include <set>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/battle/behaviours/behavior_move_to_attack.h"
#include "game/battle/behaviours/state_names.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/buy_more_card.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/spells/gp_item_list.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/shop/skip_ads.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"
#include "tests/game/battle/battle_run.h"

class Hand : public BattleRun {
protected:
    Hand() { wait(1); }

    static cHeroBarList& hand() { return *view().getHeroBarList(); }
    static cCardOnHand& slot(int index) { return *hand().getCardOnHand(index); }
    static void put(int index, const std::string& army, int star = 1) {
        slot(index).setCard(cCardLevel(army, star));
    }
    static void putSpell(int index, const std::string& item) {
        cCardLevel card;
        card.setSpellCard(item);
        slot(index).setCard(card);
    }
    void drag(int index, Vec2 to) {
        wait(0.7);  // cards fly in
        throwCard(index, to);
    }
    static void throwCard(int index, Vec2 to, TouchPhase end = TouchPhase::Ended) {
        Vec2 from = slot(index).getPosSlot();
        Input::finger(0, TouchPhase::Began, from);
        Loop::tick();
        Input::finger(0, TouchPhase::Moved, to);
        Loop::tick();
        Input::finger(0, end, to);
        Loop::tick();
    }
    void dragToField(int slot, Vec2 point) { drag(slot, view().convertToWorldSpace(point)); }
    static std::string text(const std::string& path) { return view().getNodeUI()->find<Text>(path)->text(); }
    static int units() { return int(view().getTeam(0).getListHero().size()); }
};

TEST_F(Hand, MarksThePlaceThatTheBattlePassOpens) {
    int open = player().getNumMisc("slot_on_hand");
    for (int i = 0; i < 7; ++i) EXPECT_EQ(slot(i).owner()->find("card_pass")->isVisible(), i == open) << i;
}

TEST_F(Hand, PlacesAUnitForItsMana) {
    put(0, "Swordsman");
    int cost = slot(0).getManaCost(), reserve = hand().getNumArmy();
    float mana = view().getManaBar()->getCurMana();
    EXPECT_FALSE(view().getIsStartGame());
    dragToField(0, {300, 150});
    EXPECT_EQ(units(), 1);
    EXPECT_TRUE(view().getIsStartGame()) << "the first card calls the enemies";
    EXPECT_NEAR(view().getManaBar()->getCurMana(), mana - float(cost), 1);
    EXPECT_EQ(hand().getNumArmy(), reserve - 1);
    EXPECT_EQ(text("bot_bar/army_max/lblMax"), format("%d/%d", reserve - 1, reserve));
    EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 1);
    EXPECT_GT(armies()._mapExpPending["Swordsman"], 0);

    drag(1, slot(1).getPosSlot());
    drag(1, hand().getLastCardOnHand()->getPosSlot());
    EXPECT_EQ(units(), 1) << "what is let go over the hand stays in it";
}

TEST_F(Hand, TakesACardBackWhoseFingerWasLost) {
    put(0, "Swordsman");
    wait(0.7);
    throwCard(0, view().convertToWorldSpace({300, 150}), TouchPhase::Cancelled);
    EXPECT_EQ(units(), 0);
    EXPECT_TRUE(slot(0).isCanPick());
}

TEST_F(Hand, PlaysOnWhileAThumbLiesOnTheField) {
    put(0, "Swordsman");
    wait(0.7);
    Input::finger(1, TouchPhase::Began, view().convertToWorldSpace({500, 200}));
    throwCard(0, view().convertToWorldSpace({200, 80}));
    EXPECT_EQ(units(), 1);
}

TEST_F(Hand, PlaysTheCardsOfBothThumbs) {
    auto touch = [](int thumb, TouchPhase phase, Vec2 point) {
        Input::finger(thumb, phase, point);
        Loop::tick();
    };
    const Vec2 goals[]{view().convertToWorldSpace({200, 80}), view().convertToWorldSpace({500, 200})};
    touch(2, TouchPhase::Began, view().convertToWorldSpace({350, 250}));  // the hand that holds the phone
    for (int dragsFirst : {0, 1})
        for (int dropsFirst : {0, 1}) {
            put(0, "Swordsman");
            put(1, "Archer");
            view().getManaBar()->addCost(-100);
            wait(0.7);
            int reserve = hand().getNumArmy();
            for (int thumb : {0, 1}) touch(thumb, TouchPhase::Began, slot(thumb).getPosSlot());
            for (int thumb : {dragsFirst, 1 - dragsFirst}) touch(thumb, TouchPhase::Moved, goals[thumb]);
            for (int thumb : {dropsFirst, 1 - dropsFirst}) {
                touch(thumb, TouchPhase::Ended, goals[thumb]);
                EXPECT_EQ(hand().getNumArmy(), --reserve) << dragsFirst << dropsFirst << thumb;
            }
        }

    put(0, "Swordsman");
    put(1, "Swordsman");
    view().getManaBar()->setMana(float(slot(0).getManaCost()));
    wait(0.7);
    for (int thumb : {0, 1}) touch(thumb, TouchPhase::Began, slot(thumb).getPosSlot());
    touch(0, TouchPhase::Moved, goals[0]);
    for (int thumb : {1, 0}) touch(thumb, TouchPhase::Ended, goals[thumb]);
    EXPECT_GE(view().getManaBar()->getCurMana(), 0) << "it is spent once";
}

TEST_F(Hand, PlacesUnitsOfTheArenaOnThePlayersHalf) {
    begin(0, cStage::ARENA);
    put(0, "Swordsman");
    dragToField(0, {600, 150});
    ASSERT_EQ(units(), 1);
    EXPECT_LE(view().getTeam(0).getListHero()[0]->position().x, view()._rectGame.maxX() / 2 + 1);
}

TEST_F(Hand, MergesEqualCardsAndUnits) {
    put(0, "Swordsman");
    put(1, "Swordsman");
    put(2, "Archer");
    float mana = view().getManaBar()->getCurMana();
    drag(0, slot(1).getPosSlot());
    EXPECT_EQ(slot(1).getCard().heroStar, 2);
    EXPECT_EQ(view().getManaBar()->getCurMana(), mana) << "in the hand it is free";

    cHero* unit = place("Archer", 0, {300, 150});
    int health = unit->getMaxHealth();
    drag(2, view().convertToWorldSpace(unit->getCenterPos()));
    EXPECT_EQ(units(), 1);
    EXPECT_EQ(unit->getStar(), 2);
    EXPECT_GT(unit->getMaxHealth(), health);
    EXPECT_GT(armies()._mapExpPending["Archer"], 0) << "all archers learn by it";
}

TEST_F(Hand, MergesACardThatCoversAUnitOrIsLetGoOnItsFace) {
    cHero* unit = place("Archer", 0, {300, 150});
    for (float height : {-20, 65}) {
        put(0, "Archer", unit->getStar());
        dragToField(0, unit->position() + Vec2{0, height});
        EXPECT_EQ(units(), 1) << height;
    }
    EXPECT_EQ(unit->getStar(), 3);
}

TEST_F(Hand, WithAFullArmyCardsJoinTheWeakest) {
    view().getArmyLimit()->setArmyLimit(2);
    cHero* strong = place("Swordsman", 0, {200, 100});
    cHero* weak = place("Swordsman", 0, {200, 250});
    view().getArmyLimit()->setCurArmy(2);
    weak->setHealth(10);
    put(0, "Swordsman");
    put(1, "Archer");
    dragToField(0, {500, 180});
    EXPECT_EQ(weak->getStar(), 2);
    EXPECT_EQ(strong->getStar(), 1);
    dragToField(1, {500, 180});
    EXPECT_EQ(units(), 2) << "nobody takes an archer";
    EXPECT_TRUE(Loop::scene()->child("EffectSpamText")) << "the player is told why";
    EXPECT_EQ(slot(1).getCard().id, "Archer");
}

TEST_F(Hand, RunsDryAndIsFilledAgain) {
    hand().setNumArmy(0);
    put(0, "Swordsman");
    dragToField(0, {300, 150});
    EXPECT_TRUE(slot(0).isCardNone());
    hand().addMoreCard(2);
    EXPECT_FALSE(slot(0).isCardNone());
    EXPECT_EQ(hand().getNumArmy(), 1);
    wait(31);
    EXPECT_EQ(hand().getNumArmy(), 2) << "one comes every half minute";

    arena().buyBattlePass();
    begin(0);
    wait(1);
    int reserve = hand().getNumArmy();
    put(0, "Swordsman");
    dragToField(0, {300, 150});
    EXPECT_EQ(hand().getNumArmy(), reserve) << "with the battle pass it never ends";
}

TEST_F(Hand, IsSoldMoreCardsOnceTheReserveIsEmpty) {
    Node* button = view().getNodeUI()->find("bot_bar/army_buy");
    auto* shop = button->component<cBuyMoreCard>(cBuyMoreCard::COMPONENT_NAME);
    EXPECT_FALSE(button->isVisible());
    hand().setNumArmy(0);
    put(0, "Swordsman");
    dragToField(0, {300, 150});
    EXPECT_TRUE(button->isVisible());

    player().getSkipAds()->addSkipAds(2);
    click(button, "touch");
    click(button, "touch");
    EXPECT_TRUE(view().isPause());
    wait(0.6);
    EXPECT_FALSE(view().isPause());
    EXPECT_FALSE(button->isVisible());
    EXPECT_EQ(hand().getNumArmy(), 4) << "five, and one filled the empty slot";
    EXPECT_EQ(player().getSkipAds()->getNumSkipAds(), 1) << "two taps are one purchase";

    const ulo::Json& prices = cDataJson::getJson(json_game_init).at("buy_card").at("price");
    int first = prices.at(0).toInt(), second = prices.at(1).toInt(), rest = second - 1;
    player().reduceGold(player().getCurGold());
    player().addGold(first + second + rest);
    for (auto [isSold, left] : {std::pair{true, second + rest}, {true, rest}, {false, rest}}) {
        shop->setVisible(true);
        EXPECT_EQ(shop->buySlot(), isSold);
        EXPECT_EQ(player().getCurGold(), left);
    }
}

TEST_F(Hand, IsSoldCardsForAnAdWhileTheBattleWaits) {
    sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    view().getNodeUI()->find<Widget>("bot_bar/army_buy/touch")->click();
    for (int result : {0, 1}) BridgeInbox::deliver("org/qmxSDK/qmxAdReward.nativeAddRewarded", {result});
    wait(1);
    EXPECT_TRUE(view().isPause()) << "as long as the player can't play";
    wait(1.5);
    EXPECT_FALSE(view().isPause());
}

TEST_F(Hand, UnlikeClassesMakeAHybrid) {
    armies().unlockArmy("Axe", true);
    EXPECT_EQ(view().getDeck().getMergeValue("Swordsman", "Swordsman"), "Swordsman");
    EXPECT_EQ(view().getDeck().getMergeValue("Swordsman", "Nobody"), "");
    std::string hybrid = view().getDeck().getMergeValue("Swordsman", "Archer");

    cHero* unit = place("Swordsman", 0, {300, 150});
    auto* enemy =
        place("Zombie", 1, {400, 150})->setStateBehavior<cBehaviorMoveToAttack>(STATE_MOVE_TO_ATTACK);
    enemy->setHeroTarget(unit);
    cHero* merged = unit->transformHero(hybrid);
    EXPECT_EQ(enemy->getHeroTarget(), merged);
    EXPECT_EQ(merged->getHeroID(), hybrid);
    EXPECT_EQ(merged->getStar(), 2);
    EXPECT_TRUE(unit->isDestroy());
}

TEST_F(Hand, CastsSpellsInQuickSuccession) {
    cHero *friendly = place("Swordsman", 0, {300, 150}), *enemy = place("Zombie", 1, {340, 150});
    friendly->setHealth(100);
    putSpell(0, "item_frozen");
    putSpell(1, "item_heal");
    Vec2 there = view().convertToWorldSpace({320, 150});
    float mana = view().getManaBar()->getCurMana();
    int cost = slot(0).getManaCost() + slot(1).getManaCost();
    EXPECT_GT(cost, 10);
    wait(0.7);
    throwCard(0, there);
    throwCard(1, there);
    EXPECT_EQ(view().getManaBar()->getCurMana(), mana) << "they cost it when they strike";
    wait(1.2);
    EXPECT_LT(view().getManaBar()->getCurMana(), mana - float(cost) + 5);
    EXPECT_TRUE(enemy->isSubState(cHero::SUB_FROZEN));
    EXPECT_GT(friendly->getHealth(), 100);
}

TEST_F(Hand, CastsNothingAfterTheBattle) {
    cHero* enemy = place("Zombie", 1, {340, 150});
    putSpell(0, "item_frozen");
    dragToField(0, {320, 150});
    view().endGame(cGameView::LOST, false);
    wait(1);
    EXPECT_FALSE(enemy->isSubState(cHero::SUB_FROZEN));
}

TEST_F(Hand, KeepsAMysteryThatTurnsOutToBeASpell) {
    cSingleton<cUserItem>::GetInstance()->addItemUsing("item_frozen");
    view().getDeck().loadArmyBasic();
    for (int i = 0; i < 20; ++i) {
        putSpell(0, cCardGenerate::RANDOM_SPELL);
        dragToField(0, {400, 150});
        if (slot(0).getCard().id == "item_frozen") break;
    }
    ASSERT_EQ(slot(0).getCard().id, "item_frozen");
    float mana = view().getManaBar()->getCurMana();
    EXPECT_FALSE(hand().onTouchBegin(slot(0).getPosSlot())) << "it is still on its way back";
    wait(2);
    EXPECT_GE(view().getManaBar()->getCurMana(), mana);
    EXPECT_TRUE(hand().onTouchBegin(slot(0).getPosSlot()));
}

TEST_F(Hand, AMysteryHidesEnemiesOnlyOnLaterStages) {
    for (auto [won, hidesEnemies] : {std::pair{1, false}, {50, true}}) {
        cDataBase::getTable(db_stage_level)->setInt("Stage_1", won);
        std::set<int> outcomes;
        for (int draw = 0; draw < 200; ++draw) outcomes.insert(view().getDeck().getTypeRandomSpell());
        EXPECT_TRUE(outcomes.contains(cCardGenerate::TO_ARMY));
        EXPECT_EQ(outcomes.contains(cCardGenerate::TO_ENEMY), hidesEnemies) << won << " stages won";
    }
}

TEST_F(Hand, AMysteryCallsNobodyBeyondTheField) {
    const Vec2 aboveIt{260, 390}, atTheCastle{-95, -34}, atItsEnd{view()._rectGame.maxX(), 100};
    for (int outcome : {cCardGenerate::TO_ARMY, cCardGenerate::TO_GOLD, cCardGenerate::TO_ENEMY})
        for (Vec2 point : {aboveIt, atTheCastle, atItsEnd}) cItemIG::usingSpellRandom(point, outcome);
    for (int team : {0, 1}) {
        EXPECT_GE(view().getTeam(team).getListHero().size(), 3u);
        for (const Ref<cHero>& unit : view().getTeam(team).getListHero())
            EXPECT_EQ(unit->position(), view().moveInside(unit->position())) << unit->getHeroID();
    }
}

TEST_F(Hand, SpellsStrikeWhoseFaceTheyAreLaidOn) {
    cHero* giant = place("Golem", 1, {400, 100});
    putSpell(0, "item_frozen");
    dragToField(0, giant->position() + Vec2{0, 0.6f * giant->getTall()});
    wait(2);
    EXPECT_TRUE(giant->isSubState(cHero::SUB_FROZEN));
}

TEST_F(Hand, WaitsForTheNextSpellOnceTheLastHasStruck) {
    begin(20);  // its cards are drawn
    cSingleton<cUserItem>::GetInstance()->addItemUsing("item_frozen");
    view().getDeck().loadArmyBasic();
    auto cardsToSpell = [] {
        int count = 0;
        for (int draw = 0; draw < 20; ++draw) {
            cCardLevel card = view().getDeck().generateCard();
            if (card.id == cCardGenerate::RANDOM_SPELL) continue;  // it has a turn of its own
            ++count;
            if (card.typeCard == cCardLevel::SPELL) break;
        }
        return count;
    };
    EXPECT_EQ(cardsToSpell(), 5);
    putSpell(0, "item_frozen");
    dragToField(0, {400, 150});
    wait(1);
    EXPECT_EQ(cardsToSpell(), 5);
}

TEST_F(Hand, IsTakenInPlaceOfAChosenItem) {
    auto* bag = cSingleton<cUserItem>::GetInstance();
    bag->setItemInSlot(0, "item_frozen");
    bag->addItem("item_frozen", 2);
    begin(7);
    view().skipWave();
    wait(10);  // until the item is ready
    auto* items = cGPItemList::of(view().getNodeUI());
    Vec2 item = items->owner()->worldPosition();
    for (int cost : {0, 1000}) {  // then no card can be paid
        view().getManaBar()->addCost(cost);
        items->onTouchBegin(item);
        ASSERT_TRUE(items->onTouchEnded(item));
        put(0, "Swordsman");
        dragToField(0, {300, 150});
        EXPECT_EQ(units(), 1);
        EXPECT_FALSE(items->isInSelectItem());
        EXPECT_EQ(bag->getItemNum("item_frozen"), 2) << "it would strike where the cat is to stand";
    }
}

TEST_F(Hand, TheBinTakesSpellsToo) {
    putSpell(0, "item_frozen");
    float mana = view().getManaBar()->getCurMana();
    constexpr Vec2 kBeside{-26, 30};  // a card hides what the finger points at
    drag(0, view().getNodeUI()->find("trash_card/bg")->worldPosition() + kBeside);
    wait(0.5);  // by then it would have struck
    EXPECT_NE(slot(0).getCard().id, "item_frozen");
    EXPECT_GE(view().getManaBar()->getCurMana(), mana);
    EXPECT_EQ(text("trash_card/lblNumleft"), "4");
    for (auto [seconds, isReady] : {std::pair{0, false}, {15, true}}) {
        wait(seconds);
        putSpell(0, "item_frozen");
        drag(0, view().getNodeUI()->find("trash_card/bg")->worldPosition() + kBeside);
        wait(0.5);
        EXPECT_EQ(slot(0).getCard().id != "item_frozen", isReady) << "after " << seconds << " seconds";
    }
}

TEST_F(Hand, SpellsReachWhoStandsInTheirArea) {
    cHero *friendly = place("Swordsman", 0, {300, 150}), *near = place("Zombie", 1, {330, 150});
    cHero* far = place("Zombie", 1, {700, 150});
    for (cHero* unit : {friendly, near, far}) unit->setHealth(100);
    view().dropSpell("item_heal", 1, {310, 150}, 0);
    view().dropSpell("item_frozen", 1, {310, 150}, 0);
    wait(1);
    EXPECT_GT(friendly->getHealth(), 100);
    EXPECT_EQ(near->getHealth(), 100);
    EXPECT_TRUE(near->isSubState(cHero::SUB_FROZEN));
    EXPECT_FALSE(far->isSubState(cHero::SUB_FROZEN));
    EXPECT_FALSE(friendly->isSubState(cHero::SUB_FROZEN));
    view().dropSpell("item_big_cat", 1, {310, 150}, 0);
    wait(1);
    for (const char* sound : {"heal", "freeze", "explosion"})
        EXPECT_NE(loudspeaker.log.find(sound), std::string::npos) << sound;
    EXPECT_LT(near->getHealth(), 100);
    EXPECT_EQ(far->getHealth(), 100);
}

TEST_F(Hand, SpellsGrowForTheirPrice) {
    cItemIG frost("item_frozen");
    int price = frost.getCurPrice()._amount;
    ASSERT_GT(price, 0);
    player().reduceGold(player().getCurGold());
    player().addGold(price - 1);
    EXPECT_FALSE(frost.upgradeSkill(false));
    player().addGold(1);
    EXPECT_FALSE(frost.upgradeSkill(false)) << "it takes material, too";
    EXPECT_EQ(player().getCurGold(), price) << "nothing is taken for nothing";
    for (int i = 0; i < 2; ++i) frost.getCurPriceMaterial().acquire();
    EXPECT_TRUE(frost.upgradeSkill(false));
    EXPECT_EQ(frost.getCurLevel(), 2);
    EXPECT_EQ(player().getCurGold(), 0);
    EXPECT_GT(frost.getCurPrice()._amount, price);
    EXPECT_TRUE(frost.upgradeSkill(true));
    EXPECT_EQ(frost.getCurLevel(), 3);
    EXPECT_FALSE(frost.upgradeSkill(true)) << "all material has been used";
    EXPECT_FALSE(cItemIG("nothing").isValid());
    EXPECT_FALSE(cItemIG("nothing").upgradeSkill(false));
}
