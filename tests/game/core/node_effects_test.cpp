#include "game/ui/node_effects.h"

#include "engine/base/clock.h"
#include "engine/draw/view.h"
#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/ui/countdown.h"
#include "tests/game/ui/given_layout.h"

namespace {
struct ScreenFit : LayoutStage {
    ~ScreenFit() override { show({800, 480}); }
    static void show(Size frame) {
        View::setFrameSize(frame);
        cUtils::checkMultiScreen();
    }
};
}

TEST_F(ScreenFit, GivesTheScreenWhatItShowsMore) {
    for (auto [frame, more] :
         {std::pair<Size, Size>{{2400, 1080}, {266, 0}}, {{1024, 768}, {0, 120}}, {{800, 480}, {0, 0}}}) {
        show(frame);
        EXPECT_EQ(cUtils::getSizeMore(), more);
        EXPECT_EQ(cUtils::getSizeExpand(), GAME_SIZE + more);
    }
    Node* node = add();
    cUtils::expandScaleBG(node, GAME_SIZE);
    EXPECT_EQ(node->scale(), 1);
    show({1600, 480});
    cUtils::expandScaleBG(node, GAME_SIZE);
    EXPECT_EQ(node->scale(), 2);
}

TEST_F(ScreenFit, MovesPercentPlacesOfALayout) {
    given.files["fit.csb"] = R"(<layout><node name="a" at="700 50" percentX="1" percentY="0.5">
        <image name="b" at="5 5" size="10 20" percentWidth="1"/><node name="c" at="3 100" percentY="0.25"/></node></layout>)";
    struct Case {
        Size frame;
        Vec2 a, c;
        float width;
    };
    for (auto& [frame, a, c, width] :
         {Case{{1600, 480}, {1600, 50}, {3, 120}, 1600}, Case{{800, 960}, {700, 480}, {3, 240}, 800}}) {
        show(frame);
        Node* layout = Layout::load("fit.csb");
        cUtils::autoAlignment(layout);
        EXPECT_EQ(layout->find("a")->position(), a);
        EXPECT_EQ(layout->find("a/c")->position(), c);
        EXPECT_EQ(layout->find("a/b")->size(), (Size{width, 20}));
    }
}

TEST_F(ScreenFit, CentresARowWithoutItsHiddenNodes) {
    Node* row = add({}, {300, 50});
    for (int i = 0; i < 4; ++i) {
        Node* child = make<Node>();
        child->setSize({80, 10});
        child->setVisible(i != 1);
        row->addChild(child);
    }
    cUtils::alignCenter(row, 1);
    std::vector<float> places;
    for (auto& child : row->children()) places.push_back(child->position().x);
    EXPECT_EQ(places, (std::vector<float>{30, 0, 110, 190}));
}

TEST_F(ScreenFit, ANewPulseReplacesTheOneBefore) {
    Node* node = add();
    cGameUtils::runActionScale(node, 2, true, 1);
    cGameUtils::runActionScale2(node, 1, false, 1.5f);
    cGameUtils::runActionFadeLoop(node);
    EXPECT_EQ(node->actionCount(), 2);
    ticks(11);
    EXPECT_FLOAT_EQ(node->scale(), 1.5f);
    ticks(60);
    EXPECT_EQ(node->scale(), 1);
    EXPECT_EQ(node->actionCount(), 1);
}

TEST_F(ScreenFit, ATimeLeftOfDaysIsShownInDays) {
    cSingleton<cText>::DeleteInstance();
    given.files["text/text.xml"] =
        R"(<params><text id="txt_end_in" eng="In "/><text id="txt_day_param" eng="%d days"/>)"
        R"(</params>)";
    Clock::setUnixTime(1'800'000'000);
    auto* label = add<Text>();
    cGameUtils::runEffectTimeLeft(label, 172799, note("never"));
    ticks(2);
    EXPECT_EQ(label->text(), "In 47:59:59");
    cGameUtils::runEffectTimeLeft(label, 172800, note("never"));
    ticks(90);
    EXPECT_EQ(label->text(), "In 2 days");
    cGameUtils::runEffectTimeLeft2(label, -5, note("over"));
    ticks(3);
    EXPECT_EQ(label->text(), "00:00");
    EXPECT_EQ(log, "over ");
    Clock::setUnixTime({});
    cSingleton<cText>::DeleteInstance();
}

TEST_F(ScreenFit, ChangesOfMoneyShowTheirSign) {
    given.files["nodes/top_bar/gold_change.csb"] =
        R"(<layout><node name="root"><sprite name="icon"/><text name="lblValue"/></node></layout>)";
    for (auto [amount, words] : {std::pair{1234567, "+1.234.567"}, {0, "-0"}, {-1000, "-1.000"}}) {
        Node* effect = cGameUtils::createDiamondEffect(amount, "diamond")->owner();
        EXPECT_EQ(effect->find<Text>("root/lblValue")->text(), words);
    }
}
