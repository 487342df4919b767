// What the toolkit does under the player's fingers.
#include "engine/widgets/scroll_view.h"
#include "game/ui/button_switch.h"
#include "game/ui/check_scroll_enable.h"
#include "game/ui/spare/draggable_component.h"
#include "game/ui/spare/pan_zoom_layer.h"
#include "game/ui/widget_touch_state.h"
#include "tests/game/ui/given_layout.h"

namespace {
struct ToolkitTouch : LayoutStage {
    Widget* addWidget(Vec2 at) {
        auto* widget = add<Widget>(at, {40, 40});
        widget->setTouchable(true);
        return widget;
    }
};
}

TEST_F(ToolkitTouch, APressedButtonBouncesAndComesBackToItsScale) {
    Widget* button = addWidget({100, 100});
    Node* root = add();
    root->setScale(2);
    auto* state = make<cWidgetTouchState>();
    state->setRootEffect(root);
    state->_touchEndedCallback = [&](Widget*) { log += "ended "; };
    button->addComponent(state);
    for (int i = 0; i < 3; ++i) tap({100, 100});
    EXPECT_EQ(root->actionCount(), 1);
    press({100, 100});
    ticks(20);
    EXPECT_FLOAT_EQ(root->scale(), 2.2f);
    EXPECT_EQ(button->scale(), 1);
    release({100, 100});
    ticks(20);
    EXPECT_EQ(log, "");
    ticks(20);
    EXPECT_EQ(log, "ended ");
    EXPECT_EQ(root->scale(), 2);

    button->removeComponent(state);
    press({100, 100});
    ticks(20);
    EXPECT_EQ(root->scale(), 2);
}

TEST_F(ToolkitTouch, AListKnowsDragsFromTaps) {
    auto* list = add<ScrollView>({100, 100}, {100, 100});
    list->setInnerSize({100, 500});
    auto* guard = list->obtain<cCheckSCrollEnable>();
    press({100, 100});
    move({100, 109});
    EXPECT_FALSE(guard->isScrolling());
    move({100, 110});
    EXPECT_TRUE(guard->isScrolling());
    release({100, 110});
    EXPECT_FALSE(guard->isScrolling());

    guard->setReleaseDelay(0.5f);
    press({100, 100});
    move({100, 120});
    release({100, 120});
    ticks(20);
    press({100, 100});  // keeps it until its own end
    ticks(60);
    EXPECT_TRUE(guard->isScrolling());
    release({100, 100});
    ticks(32);
    EXPECT_FALSE(guard->isScrolling());
}

TEST_F(ToolkitTouch, ASwitchFirstJumpsThenMoves) {
    given.files["nodes/btn_switch_2.csb"] =
        R"(<layout><panel name="bg" size="20 20" touch="true"/><timeline frames="30">
        <range name="on" from="0" to="15"/><range name="off" from="16" to="30"/></timeline></layout>)";
    auto* action = layouts().createWithURL("nodes/btn_switch_2.csb");
    action->addToParent(scene());
    auto* toggle = make<cButtonSwitch2>();
    toggle->_onSwitch = [&](bool on) { log += on ? "on " : "off "; };
    action->owner()->addComponent(toggle);
    toggle->setState(false);
    EXPECT_EQ(action->timeline()->frame(), 30);
    EXPECT_FALSE(action->isPlaying());
    tap({});
    EXPECT_TRUE(action->isPlaying("on"));
    tap({});
    EXPECT_EQ(log, "on off ");
}

TEST_F(ToolkitTouch, ADraggedNodeStaysWithinItsLimits) {
    Widget* node = addWidget({100, 100});
    auto* drag = node->obtain<cDraggableComponent>();
    drag->addClickEventListener([&](Node*) { log += "click "; });
    drag->addReleaseCallBack([&](Node*) { log += "release "; });
    tap({110, 110});
    EXPECT_EQ(log, "click release ");
    EXPECT_EQ(node->position(), (Vec2{100, 100}));

    press({110, 110});
    move({130, 140});
    EXPECT_EQ(node->position(), (Vec2{120, 130}));
    drag->setSizeLimit({150, 0});
    drag->setIsOnlyX(true);
    move({400, 400});
    EXPECT_EQ(node->position(), (Vec2{170, 130})) << "its left edge stops at 150";
    release({400, 400});
    EXPECT_EQ(log, "click release release ");
    press({500, 500});
    move({10, 10});
    EXPECT_EQ(node->position(), (Vec2{170, 130}));
}

TEST_F(ToolkitTouch, AMapIsDraggedAndScaledWithinItsBounds) {
    auto* map = PanZoomLayer::create();
    scene()->addChild(map);
    map->SetPanBoundsRect({-1600, -960, 1600, 960});
    EXPECT_EQ(map->GetMinScale(), 2);
    map->SetMinScale(0.5f);
    map->setScale(3);
    EXPECT_EQ(map->scale(), 2);
    map->setScale(1);
    map->setPosition({50, -700});
    EXPECT_EQ(map->position(), (Vec2{0, -480}));

    press({100, 100});
    move({50, 150});
    EXPECT_EQ(map->position(), (Vec2{-50, -430}));
    press({250, 150}, 1);
    move({350, 150}, 1);
    EXPECT_EQ(map->scale(), 1) << "two fingers are locked";
    map->SetPinchLock(false);
    Vec2 held = map->toNode({50, 150});
    move({650, 150}, 1);
    EXPECT_EQ(map->scale(), 2);
    EXPECT_NEAR(map->toNode({50, 150}).x, held.x, 0.01);
    release({650, 150}, 1);
    map->Holding();
    move({100, 100});
    EXPECT_NEAR(map->toNode({50, 150}).x, held.x, 0.01);
}
