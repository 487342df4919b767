// Lessons in battle, as fingers go through them.
#include "game/battle/boosts/game_speed_ui.h"
#include "game/battle/cards/army_limit.h"
#include "game/battle/cards/dialog_tips.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/tutorial_task.h"
#include "game/core/data_base.h"
#include "game/lessons/spare/tutorial_control_2.h"
#include "game/lessons/spare/tutorial_control_3.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"
#include "tests/game/battle/battle_run.h"
#include "tests/game/lessons/lesson_run.h"

class Lessons : public BattleRun {
protected:
    static constexpr Vec2 kFirstPlace{300, 230}, kSecondPlace{300, 70};

    void teach(int level) {
        auto* stage = make<cStage>();
        stage->load(1, level, cStage::CAMPAIGN, 0);
        sdk.calls.clear();
        beginLesson(stage);
        wait(1);
    }
    void doDrag(Vec2 from, Vec2 to) {
        drag(from, to);
        wait(0.7);
    }
    void closeTip() {
        ASSERT_TRUE(cDialog::find<cDialogTips>());
        back();
        wait(1);
    }

    static int mark(const char* name) { return cDataBase::getTable(db_misc)->getInt(name); }
    static cHeroBarList& hand() { return *view().getHeroBarList(); }
    static Vec2 slot(int index) { return hand().getCardOnHand(index)->getPosSlot(); }
    static Vec2 field(Vec2 point) { return view().convertToWorldSpace(point); }
    static Vec2 body(int unit) { return field(view().getTeam(0).getHeroAtIdx(unit)->getCenterPos()); }

    // Drags everything everywhere, but not this from there to there.
    void tryAllBut(Vec2 from, Vec2 to) {
        std::vector<Vec2> things{slot(0), slot(1), slot(2), slot(3)};
        for (auto& unit : view().getTeam(0).getListHero()) things.push_back(field(unit->getCenterPos()));
        std::vector<Vec2> places = things;
        for (Vec2 point : {kFirstPlace, kSecondPlace, Vec2{550, 150}}) places.push_back(field(point));
        places.push_back(view().getNodeUI()->find("trash_card")->worldPosition());
        constexpr float kAsGood = 85;
        for (Vec2 thing : things) {
            for (Vec2 place : places) {
                if (thing == from && place.distanceTo(to) < kAsGood) continue;
                drag(thing, place);
                wait(0.05);
            }
        }
    }
};

TEST_F(Lessons, NobodyLosesTheWayThroughTheFirstBattle) {
    teach(0);
    EXPECT_EQ(wordsIn(*view().getNodeUI()), "Drag a cat onto the battlefield!");
    auto onlyThisGoes = [this](auto from, auto to) {
        wait(0.7);  // cards fly in
        float mana = view().getManaBar()->getCurMana();
        int units = view().getArmyLimit()->getCurArmy();
        tryAllBut(from(), to());
        EXPECT_EQ(view().getManaBar()->getCurMana(), mana);
        EXPECT_EQ(view().getArmyLimit()->getCurArmy(), units);
        EXPECT_TRUE(view().isInTutoralState(TASK_CARD_PLAYED));
        doDrag(from(), to());
    };
    auto card = [](int index) { return [index] { return slot(index); }; };
    auto place = [](Vec2 point) { return [point] { return field(point); }; };
    auto unit = [](int index) { return [index] { return body(index); }; };

    onlyThisGoes(card(0), place(kFirstPlace));
    onlyThisGoes(card(1), place(kSecondPlace));
    onlyThisGoes(unit(0), unit(1));
    EXPECT_FALSE(cDialog::find<cDialogTips>()) << "what they became is seen first";
    wait(1);
    closeTip();
    onlyThisGoes(card(0), card(1));
    EXPECT_EQ(hand().getCardOnHand(1)->getCard().heroStar, 2);
    onlyThisGoes(card(1), unit(1));

    EXPECT_FALSE(view().isInTutorial());
    EXPECT_EQ(sdk.count("logEvent(tutorial_complete, )"), 1);
    EXPECT_EQ(view().getTeam(0).getHeroAtIdx(0)->getStar(), 3);
    doDrag(slot(2), field({500, 150}));
    EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 2) << "all cards can be played again";
    EXPECT_TRUE(waitUntil(20, [] { return !view().getTeam(1).getListHero().empty(); })) << "enemies come";
}

TEST_F(Lessons, TheSpeedButtonIsShownToWhoHasNotFoundIt) {
    auto fourArrive = [] {
        for (int i = 0; i < 4; ++i) view().checkDoneTask(TASK_ENEMY_ARRIVES);
    };
    auto pressSpeed = [] { tap(view().getGameSpeedUI()->owner()); };
    constexpr const char* kMark = "ShowTutUsingGameSpd";
    cBoostSystem::useBoostItem(cBoostSystem::GAME_SPEED, true);
    teach(1);
    EXPECT_FALSE(view().isInTutorial()) << "it has been found";

    for (bool isHidden : {false, true}) {
        cDataBase::getTable(db_misc)->setInt(kMark, 1);
        teach(1);
        if (isHidden)
            view().getGameSpeedUI()->setVisible(false);
        else
            pressSpeed();
        wait(0.1);
        fourArrive();
        EXPECT_FALSE(view().isPause());
        EXPECT_EQ(mark(kMark), 2);
    }

    cDataBase::getTable(db_misc)->setInt(kMark, 1);
    teach(1);
    fourArrive();
    EXPECT_TRUE(view().isPause());
    tap(view().getNodeUI()->find("btnIGM"));
    wait(1);
    EXPECT_TRUE(cDialog::_dialogList.empty()) << "only one button can be pressed";
    pressSpeed();
    wait(0.1);
    EXPECT_FALSE(view().isPause());
    EXPECT_EQ(mark(kMark), 2);
    tap(view().getNodeUI()->find("btnIGM"));
    wait(1);
    EXPECT_FALSE(cDialog::_dialogList.empty());
}

TEST_F(Lessons, EachNewHybridIsShownOnce) {
    constexpr std::pair<const char*, const char*> kHybrids[] = {{"Axe", "ShowTutNewAxe"},
                                                                {"Sword-caster", "ShowTutNewSwordCaster"},
                                                                {"Sorcerer", "ShowTutNewSorcerer"}};
    for (auto [army, name] : kHybrids) armies().unlockArmy(army, true);
    for (auto [army, name] : kHybrids) {
        ASSERT_EQ(mark(name), 1);
        teach(4);
        doDrag(slot(0), field(kFirstPlace));
        closeTip();
        doDrag(slot(0), field(kFirstPlace));
        EXPECT_TRUE(view().getTeam(0).getListHero().empty()) << "first they merge";
        doDrag(slot(0), slot(1));
        doDrag(slot(1), field({550, 150}));
        EXPECT_EQ(mark(name), 1);
        doDrag(slot(1), field(kFirstPlace));
        EXPECT_EQ(mark(name), 0);
        EXPECT_FALSE(view().isInTutorial()) << "other tips come back";
        ASSERT_EQ(view().getTeam(0).getListHero().size(), 1u);
        EXPECT_EQ(view().getTeam(0).getHeroAtIdx(0)->getHeroID(), army);
    }
    teach(4);
    EXPECT_FALSE(view().isInTutorial());

    cDataBase::getTable(db_misc)->setInt("ShowTutNewAxe", 1);
    armies().unlockArmy("Ninja", true);
    armies().setArmyUsing("Ninja");
    teach(4);
    EXPECT_FALSE(view().isInTutorial()) << "the two cards make a ninja now";
}

TEST_F(Lessons, WhoHasNeverUsedAnItemIsShownHow) {
    auto* items = cSingleton<cUserItem>::GetInstance();
    auto hand = [] { return view().getNodeUI()->child("TUTORIAL_HAND")->child("TutorialHand"); };
    auto isPointing = [&] { return hand()->isVisible(); };
    auto follow = [&] {
        tap(hand());
        wait(0.3);
    };
    auto meetEnemies = [&] {
        teach(7);
        view().skipWave();
        for (int i = 0; i < 4; ++i) view().checkDoneTask(TASK_ENEMY_ARRIVES);
        EXPECT_FALSE(isPointing()) << "nobody is to be seen yet";
        view().dropSpell("item_heal", 1, kFirstPlace, 0);  // a card, not an item
        waitUntil(20, isPointing);
    };
    teach(7);
    EXPECT_FALSE(view().isInTutorial()) << "there is none";

    for (const char* item : {"item_frozen", "item_heal", "item_mana", "item_frozen_all"}) {
        cDataBase::getTable(db_misc)->setInt("ShowTutUsingItem", 0);
        items->setItemInSlot(0, item);
        items->addItem(item, 2);
        meetEnemies();
        drag(slot(0), field(kFirstPlace));
        EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 0) << "only one thing can be touched";
        follow();
        if (!cItemIG(item).isImmediateSkill()) {
            back();  // the menu puts the item back
            wait(1);
            back();
            wait(1);
            follow();
            EXPECT_EQ(items->getItemNum(item), 2);
            follow();
        }
        EXPECT_EQ(items->getItemNum(item), 1) << item;
        EXPECT_FALSE(view().isInTutorial());
        doDrag(slot(0), field(kFirstPlace));
        EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 1) << "the battle goes on";
    }
    teach(7);
    EXPECT_FALSE(view().isInTutorial()) << "once is enough";

    cDataBase::getTable(db_misc)->setInt("ShowTutUsingItem", 0);
    items->setItemInSlot(0, "item_frozen");
    meetEnemies();
    follow();
    view().getHeroFactory().killAll(1);  // by arrows that were in the air
    wait(0.2);
    EXPECT_FALSE(isPointing()) << "there is nobody to cast it on";
    doDrag(slot(0), field(kFirstPlace));
    EXPECT_EQ(view().getArmyLimit()->getCurArmy(), 1) << "this finger casts no spell";
    ASSERT_TRUE(waitUntil(60, isPointing)) << "others have come";

    cHero* enemy = view().getTeam(1).getHeroFront();
    enemy->setPosHero({400, view()._rectGame.maxY()});
    follow();
    EXPECT_EQ(hand()->worldPosition().x, enemy->worldPosition().x) << "also at the field's upper edge";
}

template <class T>
static std::unique_ptr<cTutorialGP> always(const cGameView&) {
    return std::make_unique<T>();
}

// Its hand rests where the gesture begins, and then where it ends.
TEST_F(Lessons, WhoFollowsTheHandWinsTheLongerFirstBattles) {
    auto usual = cGameView::_chooseTutorial;
    for (auto choose : {always<cTutorialControl2>, always<cTutorialControl3>}) {
        cGameView::_chooseTutorial = choose;
        teach(0);
        int gestures = 0;
        for (int second = 0; second < 200 && !view().isEndGame(); ++second) {
            Weak<Node> pointer = view().getNodeUI()->child("TutorialHand");
            if (!pointer) {
                wait(0.2);
                continue;
            }
            Vec2 from = pointer->worldPosition();
            wait(1.5);
            if (!pointer) continue;
            drag(from, pointer->worldPosition());
            wait(0.2);
            ++gestures;
        }
        EXPECT_GE(gestures, 4);
        EXPECT_EQ(view().getEndState(), cGameView::WON);
    }
    cGameView::_chooseTutorial = usual;
}
