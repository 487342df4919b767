// A hasty player taps everything twice and closes windows by their middle, on all pages, in lessons and in
// battles. What isn't tapped fast on purpose must pay, claim and begin only what one tap would have.
//
// HASTY_TAPS=200 HASTY_SEED=7 build/play/tests --gtest_filter='HastyPlayer*' looks longer, and elsewhere.
#include <random>

#include "engine/draw/view.h"
#include "engine/widgets/scroll_view.h"
#include "game/battle/cards/hero_bar_list.h"
#include "game/battle/game_view.h"
#include "game/core/data_base.h"
#include "game/core/utils.h"
#include "game/lessons/tutorial_hand.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_system.h"
#include "game/rules/shop/skip_ads.h"
#include "game/screens/pages.h"
#include "game/ui/lobby_lesson.h"
#include "tests/game/game_run.h"

namespace {
int setting(const char* name, int otherwise) {
    const char* text = std::getenv(name);
    return text ? std::atoi(text) : otherwise;
}

class HastyPlayer : public GameRun {
protected:
    HastyPlayer() {
        settings.setText("db_stage_level", "Stage_1:60;Stage_2:10;");
        launch();
        wait(5);
        closeNews();
        sdk.answer("org/qmxSDK/qmxAdReward", "isAdsAvailable", "()Z", true);
    }

    // --- What a tap may have done
    struct Deeds {
        std::vector<int> purse;
        std::vector<std::string> begun;
        long asked;  // of the store, or for a video
        int scene;
    };
    Deeds deeds() const {
        Deeds done{
            {player().getCurGold(), player().getCurDiamond(), player().getCurCrystal(),
             player().getSkipAds()->getNumSkipAds()},
            {},
            std::ranges::count_if(
                sdk.calls,
                [](auto& call) { return call.starts_with("showAds") || call.starts_with("purchase"); }),
            cSceneSystem::_curSceneID};
        for (int set : {db_castle, db_raid2, db_quest, db_training, db_wheel, db_event_season, db_quest_daily,
                        db_achievement})
            done.begun.push_back(cDataBase::getTable(set)->getDataStr());
        return done;
    }
    static std::string difference(const Deeds& before, const Deeds& after) {
        if (after.asked != before.asked) return "asks again";
        if (after.scene != before.scene) return "goes elsewhere";
        for (size_t i = 0; i < before.purse.size(); ++i)
            if (after.purse[i] < before.purse[i]) return "pays";
        for (size_t i = 0; i < before.begun.size(); ++i)
            if (after.begun[i] != before.begun[i])
                return "changes " + before.begun[i].substr(0, 80) + " into " + after.begun[i].substr(0, 80);
        return "";
    }

    // --- Taps
    bool tapAt(Vec2 point, const Widget& widget) {  // whether this one feels it
        Input::finger(0, TouchPhase::Began, point);
        wait(1 / 60.0);
        bool isFelt = widget.isPressed();
        Input::finger(0, TouchPhase::Ended, point);
        wait(1 / 60.0);
        return isFelt;
    }
    static void collect(Node* node, std::vector<Widget*>& widgets, cTutorialHand*& hand) {
        if (!node->isVisible()) return;
        if (auto* found = dynamic_cast<cTutorialHand*>(node)) hand = found;
        auto* widget = dynamic_cast<Widget*>(node);
        if (widget && widget->isTouchable() && !dynamic_cast<ScrollView*>(widget)) widgets.push_back(widget);
        for (auto& child : node->children()) collect(child, widgets, hand);
    }
    static Vec2 middleOf(const Widget* widget) {
        return widget->toWorld({widget->size().width / 2, widget->size().height / 2});
    }
    static std::string pathOf(const Node* node) {
        std::string path;
        for (; node; node = node->parent())
            if (!node->name().empty()) path = node->name() + (path.empty() ? "" : "/") + path;
        return path;
    }

    void tapAround(std::string_view where, int taps) {
        for (int i = 0; i < taps; ++i) {
            std::vector<Widget*> widgets;
            cTutorialHand* hand = nullptr;
            collect(Loop::scene(), widgets, hand);
            std::erase_if(widgets, [&](auto* widget) {
                Vec2 point = middleOf(widget);
                return !Rect({}, View::visibleSize()).contains(point) || (hand && !hand->isInTouch(point));
            });
            if (widgets.empty()) {
                wait(0.5);
                continue;
            }
            Widget* widget = widgets[chance() % widgets.size()];
            tapTwice(*widget, std::string(where) + ": " + pathOf(widget));
        }
    }
    void tapTwice(Widget& widget, const std::string& where) {
        Ref<Widget> alive(&widget);
        Vec2 point = middleOf(&widget);
        std::string gear = cDataBase::getTable(db_army)->getDataStr();
        Deeds before = deeds();
        bool isFelt = tapAt(point, widget);
        std::string done = difference(before, deeds());
        if (where.ends_with("/panel")) {  // the paper of a window, and what lies below it
            EXPECT_EQ(done, "") << where;
            EXPECT_EQ(cDataBase::getTable(db_army)->getDataStr(), gear) << where;
        }
        wait(0.1 + 0.4 * double(chance() % 100) / 100);
        before = deeds();
        bool isFirst = (tapAt(point, widget) || !isFelt) && done.empty();  // the one before came too early
        std::string more = difference(before, deeds());
        EXPECT_TRUE(more.empty() || isFirst || where.ends_with("btn_merge")) << where << " " << more;
        wait(1);
        if (sdk.count("showAds()") == _videos) return;
        _videos = sdk.count("showAds()");
        BridgeInbox::deliver("org/qmxSDK/qmxAdReward.nativeAddRewarded", {1});
        wait(2);
    }

    // --- Places
    void goHome() {
        while (cSceneSystem::_curSceneID < scene_lobby) wait(1);  // another language begins the game anew
        if (!sLobby::getInstance()) {
            cSceneSystem::toLobby();
            wait(8);
        }
        LobbyLesson::leave();
        closeNews();
        cListUnitContent("money:gold:1000000|money:diamond:10000|money:crystal:10000").acquireAll();
        auto& tickets = *player().getSkipAds();
        tickets.addSkipAds(chance() % 2 ? 50 : -tickets.getNumSkipAds());
    }

    void enterBattle(std::string_view kind) {
        auto* stage = make<cStage>();
        stage->load(kind == "desert" ? 2 : 1, kind == "lesson" ? 0 : 9, cStage::CAMPAIGN, 0);
        if (kind == "arena") stage->setModeGame(cStage::ARENA);
        if (kind == "endless") stage->setModeGame(cStage::SPECIAL_MAP), stage->setIsRecord(true);
        if (kind == "challenge") {
            auto* challenges = cSingleton<cQuestSystem>::GetInstance();
            challenges->addQuest("under_siege", 0);
            challenges->playQuest(0);
        } else {
            cSceneSystem::toBattle(stage);
        }
        wait(12);
    }

    std::mt19937 chance{unsigned(setting("HASTY_SEED", 1))};
    const int taps = setting("HASTY_TAPS", 15);

private:
    int _videos = 0;
};
}

TEST_F(HastyPlayer, DoesNothingTwiceOnAnyPage) {
    for (const cLobbyPage& page : cLobbyPage::all()) {
        goHome();
        page.enter();
        wait(1);
        tapAround(page.name, taps);
    }
}

TEST_F(HastyPlayer, DoesNothingTwiceInLessons) {
    for (const char* lesson : {"army", "gift", "quests", "forge", "spells", "levels", "campaign", "skill",
                               "chest", "shop", "training", "boosts", "gems"}) {
        goHome();
        cDataBase::getTable(db_misc)->loadData(
            "ShowTutUpgradeArmy:1;ShowTutForge:1;ShowTutSpell:1;ShowTutExpClaim:1;StartShowTutBarrack:1;");
        if (LobbyLesson::start(lesson)) tapAround(lesson, taps);
    }
}

TEST_F(HastyPlayer, DoesNothingTwiceInAnyBattle) {
    for (const char* kind : {"lesson", "campaign", "desert", "endless", "challenge", "arena"}) {
        for (int result : {cGameView::WON, cGameView::LOST}) {
            goHome();
            enterBattle(kind);
            ASSERT_TRUE(cGameView::_gameViewInstance) << kind;
            drag(battle().getHeroBarList()->getCardOnHand(0)->getPosSlot(), {300, 250});
            tapAround(kind, taps);
            if (cGameView::_gameViewInstance) battle().endGame(result, false);
            wait(4);
            tapAround(std::string(kind) + "'s result", taps);
        }
    }
}
