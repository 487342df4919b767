// A hasty player taps everything twice and closes windows by their middle, on all pages, in lessons and in
// battles; misses buttons and tries again at once, swipes across lists, and stops them with a tap. What isn't
// tapped fast on purpose must pay, claim and begin only what one tap would have; swipes nothing.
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
            Ref<Widget> widget = widgets[chance() % widgets.size()];
            std::string path = std::string(where) + ": " + pathOf(widget);
            if (Ref<ScrollView> list = listAround(*widget)) {
                if (feels(*widget)) swipe(*widget, *list, path);
                if (feels(*widget)) stopList(*widget, *list, path);
            }
            if (feels(*widget)) missOnce(*widget, path);
            if (widget->isRunning()) tapTwice(*widget, path);
        }
    }

    static ScrollView* listAround(const Widget& widget) {
        for (Node* node = widget.parent(); node; node = node->parent())
            if (auto* list = dynamic_cast<ScrollView*>(node); list && list->isTouchable()) return list;
        return nullptr;
    }
    void expectNothing(const Deeds& before, const std::string& where) {
        constexpr double kBounce = 0.6;  // stages begin only after it
        wait(kBounce);
        EXPECT_EQ(difference(before, deeds()), "") << where;
    }
    void swipe(const Widget& widget, const ScrollView& list, const std::string& where) {
        bool isVertical = list.direction() == ScrollView::Direction::Vertical;
        Vec2 from = middleOf(&widget), to = from + (isVertical ? Vec2{15, 0} : Vec2{0, 15});
        Deeds before = deeds();
        Input::finger(0, TouchPhase::Began, from);
        Input::finger(0, TouchPhase::Moved, to);
        wait(1 / 60.0);
        EXPECT_FALSE(widget.isPressed()) << where << " swiped across";
        Input::finger(0, TouchPhase::Ended, to);
        expectNothing(before, where + " swiped across");
    }
    void stopList(const Widget& widget, ScrollView& list, const std::string& where) {
        bool isVertical = list.direction() == ScrollView::Direction::Vertical;
        float way = (isVertical ? list.percentVertical() : list.percentHorizontal()) < 50 ? -60 : 60;
        Vec2 from = middleOf(&widget), to = from + (isVertical ? Vec2{0, -way} : Vec2{way, 0});
        Input::finger(0, TouchPhase::Began, from);
        for (int i = 1; i <= 4; ++i, wait(1 / 60.0))
            Input::finger(0, TouchPhase::Moved, from + (to - from) * (float(i) / 4));
        Input::finger(0, TouchPhase::Ended, to);
        wait(1 / 60.0);
        Vec2 place = list.innerPosition();
        wait(1 / 60.0);
        if (list.innerPosition().distanceTo(place) < 1) return;  // it is too short to glide
        Deeds before = deeds();
        EXPECT_FALSE(tapAt(from, widget)) << where << " on a gliding list";
        expectNothing(before, where + " on a gliding list");
    }

    // Whether a finger would reach it; it is taken back.
    bool feels(const Widget& widget) {
        Input::finger(0, TouchPhase::Began, middleOf(&widget));
        wait(1 / 60.0);
        bool isFelt = widget.isPressed();
        Input::finger(0, TouchPhase::Cancelled, middleOf(&widget));
        wait(1 / 60.0);
        return isFelt;
    }
    void missOnce(const Widget& widget, const std::string& where) {
        constexpr float kMissed = 8;
        Vec2 beside = widget.toWorld({widget.size().width / 2, -kMissed});
        if (beside.distanceTo(middleOf(&widget)) > 29) return;  // a place of its own
        size_t windows = cDialog::_dialogList.size();
        tapAt(beside, widget);
        bool isFelt = feels(widget);
        wait(0.7);
        bool isThere = cDialog::_dialogList.size() == windows && feels(widget);
        EXPECT_TRUE(isFelt || !isThere) << where << " after a miss";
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
        EXPECT_TRUE(more.empty() || isFirst) << where << " " << more;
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
