// The lobby's lessons, as somebody goes through them who touches only what the hand points at.
#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/data_base.h"
#include "game/rules/boosts/boost_system.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/material.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/shop/shop_item.h"
#include "game/screens/boosts/item_boost_node.h"
#include "game/screens/quests/dialog_daily_quest.h"
#include "tests/game/lessons/lesson_run.h"

struct LessonCase {
    const char* name;
    int stagesWon;
    const char* mark;
    int learnt;
    const char* misc = "";  // what is saved before
    const char* ending = "sLobby";
    void (*prepare)() = [] {};
};

class LobbyLessons : public LessonRun {
protected:
    void enterLobby(int stagesWon) {
        settings.setText("db_stage_level", "Stage_1:" + std::to_string(stagesWon) + ";");
        launch();
        ASSERT_EQ(wait(5), "sLogo sSplashScreen sLobby");
        LobbyLesson::leave();
        closeNews();
    }

    void begin(const LessonCase& lesson) {
        std::string due = *lesson.mark ? format("%s:0;", lesson.mark) : "";
        settings.setText("db_misc", LEARNT + due + lesson.misc);
        enterLobby(lesson.stagesWon);
        lesson.prepare();
        sdk.calls.clear();
        ASSERT_TRUE(LobbyLesson::start(lesson.name));
    }

    static int mark(const char* name) { return cDataBase::getTable(db_misc)->getInt(name); }
};

static void raiseCat() {
    firstCat()->addExp(firstCat()->getRequireExp());
}
static void giveGiftPoints() {
    player().addGiftPoint(5);
}

constexpr LessonCase kLessonCases[]{
    {"quests", 1, "ShowTutGetQuest", 1},
    {"gift", 2, "ShowTutGetGift", 1},
    {"campaign", 1, "ShowTutPlayCampaign", 1, "", "sLoadingToGame"},
    {"army", 1, "ShowTutUpgradeArmy", 2, "ShowTutUpgradeArmy:1;", "sLobby", &raiseCat},
    {"forge", 6, "ShowTutForge", 0, "ShowTutForge:1;"},
    {"spells", 3, "ShowTutSpell", 0, "ShowTutSpell:1;"},
    {"levels", 1, "ShowTutExpClaim", 0, "ShowTutExpClaim:1;"},
    {"skill", 3, "ShowTutUpgradeSkill", 2, "", "sLobby", &giveSkillCards},
    {"chest", 5, "ShowTutGetChest", 1, "", "sLobby", &giveGiftPoints},
    {"shop", 20, "StartShowTutShop", 0, "StartShowTutShop:1;"},
    {"training", 20, "StartShowTutBarrack", 0, "StartShowTutBarrack:1;"},
    {"boosts", 20, "StartShowTutBoost", 0, "StartShowTutBoost:1;"},
    {"gems", 20, "ShowTutUsingGem", 2, "", "sLobby", &giveGem},
};

class FollowedLesson : public LobbyLessons,
                       public testing::WithParamInterface<std::tuple<LessonCase, Size>> {};

TEST_P(FollowedLesson, IsLearnt) {
    auto& [lesson, screen] = GetParam();
    View::setFrameSize(screen);
    begin(lesson);
    follow();
    EXPECT_EQ(mark(lesson.mark), lesson.learnt);
    EXPECT_EQ(sdk.count("logEvent(tutorial_complete, )"), 1);
    EXPECT_EQ(sceneName(), lesson.ending);
    if (sceneName() == "sLobby") expectFreeTouches();
}

// --- What may come between

static void disable(Node& node, Vec2 point) {
    if (auto* widget = dynamic_cast<Widget*>(&node); widget && widget->isHit(point))
        widget->setEnabled(false);
    for (auto& child : node.children()) disable(*child, point);
}

struct Trouble {
    const char* name;
    void (*happen)(Vec2 point);  // where the hand points
};
constexpr Trouble kTroubles[]{
    {"BackKey",
     [](Vec2) {
         Input::key({Key::Back}, true);
         Input::key({Key::Back}, false);
     }},
    {"PageClosed",
     [](Vec2) {
         if (!cDialog::_dialogList.empty()) cDialog::_dialogList.back()->close();
     }},
    {"TargetUsedUp", [](Vec2 point) { disable(*Loop::scene(), point); }},
    {"AllHidden",
     [](Vec2) {
         Node* page = cDialog::_dialogList.empty() ? sLobby::getInstance()->getUI()
                                                   : cDialog::_dialogList.back()->getUI();
         page->setVisible(false);
     }},
    {"Covered", [](Vec2) { cDialog::createDialog<cDialogSetting>(); }},
    {"LobbyBuiltAnew", [](Vec2) { cSceneSystem::setScene(scene_lobby); }},
};

class DisturbedLesson : public LobbyLessons,
                        public testing::WithParamInterface<std::tuple<LessonCase, int, Trouble>> {};

TEST_P(DisturbedLesson, GivesTheTouchesBack) {
    auto& [lesson, taps, trouble] = GetParam();
    begin(lesson);
    follow(taps);
    wait(1);
    if (!LobbyLesson::isInTutorial()) return;  // it has fewer steps
    trouble.happen(wayThrough().value_or(Vec2{}));
    wait(4);
    follow();  // where it goes on
    EXPECT_FALSE(LobbyLesson::isInTutorial());
    if (sceneName() == "sLobby") expectFreeTouches();
}

// --- What they give

TEST_F(LobbyLessons, GiveTheirScrollsOnce) {
    auto scrolls = [] { return player().getMaterial()->getNumMaterial("0"); };
    begin({"levels", 1, "", 0, "ShowTutExpClaim:1;"});
    follow(1);
    wait(1);
    EXPECT_EQ(scrolls(), 3);
    cDialog::_dialogList.back()->close();
    wait(1);
    ASSERT_TRUE(LobbyLesson::start("levels")) << "nothing has been claimed";
    follow();
    EXPECT_EQ(scrolls(), 3);
    EXPECT_FALSE(LobbyLesson::start("levels"));
}

TEST_F(LobbyLessons, PayNoQuestAgain) {
    begin({"quests", 1, "ShowTutGetQuest", 0});
    follow();
    int paid = cSingleton<cQuestDailySystem>::GetInstance()->getCurExp();
    EXPECT_GT(paid, 0);
    cDialog::_dialogList.back()->close();
    cDataBase::getTable(db_misc)->setInt("ShowTutGetQuest", 0);
    ASSERT_TRUE(LobbyLesson::start("quests"));
    follow();
    EXPECT_EQ(cSingleton<cQuestDailySystem>::GetInstance()->getCurExp(), paid);
    EXPECT_EQ(mark("ShowTutGetQuest"), 1) << "there is nothing to show";
}

TEST_F(LobbyLessons, LeaveOutOneAd) {
    constexpr const char *kBought = "boost_game_spd", *kNext = "boost_atk";
    auto timeLeft = [](const char* boost) { return cBoostSystem::getBoostTimeLeft(boost); };
    begin({"boosts", 20, "StartShowTutBoost", 0, "StartShowTutBoost:1;", "",
           [] { cBoostSystem::useBoostItem(kBought, true); }});
    int bought = timeLeft(kBought);
    follow(1);
    wait(1);
    cDialog::_dialogList.back()->close();
    wait(1);
    EXPECT_FALSE(cItemBoostNode::_ignoreAds) << "only while it is shown";
    ASSERT_TRUE(LobbyLesson::start("boosts"));
    follow();
    EXPECT_EQ(timeLeft(kBought), bought);
    EXPECT_GT(timeLeft(kNext), 0);
    EXPECT_FALSE(LobbyLesson::start("boosts"));
    cDialog::_dialogList.back()->close();

    cDataBase::getTable(db_misc)->setInt("StartShowTutShop", 1);
    ASSERT_TRUE(LobbyLesson::start("shop"));
    follow();
    EXPECT_TRUE(cShopItem::isBoughtItem(0));
    EXPECT_EQ(sdk.count("showAds()"), 0);
}

static cArmyData* archer() {
    return armies().getArmy("Archer");
}

// Gear that waits for the first cat is news, too, but brings it no points.
TEST_F(LobbyLessons, RaiseTheCatThatHasPoints) {
    begin({"army", 5, "", 0, "ShowTutUpgradeArmy:1;", "", [] {
               cSingleton<cListEquipment>::GetInstance()->addEquip(equip_weapon, 0, 1);
               archer()->addExp(archer()->getRequireExp());
           }});
    int points = archer()->getCurAttributePoint();
    Input::finger(1, TouchPhase::Began, {400, 240});  // the thumb that holds the phone
    wait(1);
    EXPECT_EQ(wordsIn(*hand()->parent()), "A cat has reached a new level!");
    follow();
    EXPECT_LT(archer()->getCurAttributePoint(), points);
    EXPECT_EQ(archer()->getEquipId(equip_weapon), 0) << "the last step is for those who have one";
    EXPECT_EQ(mark("ShowTutUpgradeArmy"), 2);
}

TEST_F(LobbyLessons, ShowNoPointsThatAreSpent) {
    begin({"quests", 1, "ShowTutGetQuest", 0, "ShowTutUpgradeArmy:1;"});
    EXPECT_FALSE(LobbyLesson::start("army"));
}

TEST_F(LobbyLessons, ScrollToWhatTheyPointAt) {
    begin({"quests", 1, "ShowTutGetQuest", 0, "ShowTutPlayCampaign:0;"});
    LobbyLesson::leave();
    auto* map = ui()->find<ScrollView>("scroll_location");
    map->jumpToPercentHorizontal(100);
    ASSERT_TRUE(LobbyLesson::start("campaign"));
    wait(0.5);
    EXPECT_LT(map->percentHorizontal(), 100);
    EXPECT_FALSE(map->isTouchable()) << "it stays there";
    LobbyLesson::leave();
    EXPECT_TRUE(map->isTouchable());
    ASSERT_TRUE(LobbyLesson::start("campaign"));
    follow();
    EXPECT_EQ(sceneName(), "sLoadingToGame");
}

TEST_F(LobbyLessons, LetFingersReachAllOfWhatStillGrows) {
    begin({"gift", 2, "ShowTutGetGift", 0});
    wait(0.1);
    Node* button = ui()->find("daily_gift");
    button->setScale(1.5f);
    wait(0.1);
    EXPECT_TRUE(hand()->isInTouch(button->worldPosition() + Vec2{35, 0}));
}

TEST_F(LobbyLessons, TakeEachOthersPlace) {
    begin({"gift", 2, "ShowTutGetGift", 0, "ShowTutGetQuest:0;"});
    ASSERT_TRUE(LobbyLesson::start("quests"));
    follow(1);
    EXPECT_NE(cDialog::find<cDialogDailyQuest>(), nullptr) << "the first one's hand is gone";
    EXPECT_TRUE(LobbyLesson::start("gift")) << "nothing else comes up";
    follow();
    expectFreeTouches();
}

static std::string nameOfFollowed(const testing::TestParamInfo<std::tuple<LessonCase, Size>>& test) {
    auto& [lesson, screen] = test.param;
    return format("%s_%.0fx%.0f", lesson.name, screen.width, screen.height);
}
static std::string nameOfDisturbed(const testing::TestParamInfo<std::tuple<LessonCase, int, Trouble>>& test) {
    auto& [lesson, taps, trouble] = test.param;
    return format("%s_%d_%s", lesson.name, taps, trouble.name);
}

INSTANTIATE_TEST_SUITE_P(, FollowedLesson,
                         testing::Combine(testing::ValuesIn(kLessonCases), testing::ValuesIn(kScreens)),
                         nameOfFollowed);
INSTANTIATE_TEST_SUITE_P(, DisturbedLesson,
                         testing::Combine(testing::ValuesIn(kLessonCases), testing::Range(0, 5),
                                          testing::ValuesIn(kTroubles)),
                         nameOfDisturbed);
