// What the toolkit shows by itself.
#include "engine/widgets/particles.h"
#include "game/battle/attacks/storm_efx.h"
#include "game/battle/units/hero.h"
#include "game/lessons/text_desc.h"
#include "game/ui/effect_spam_text.h"
#include "game/ui/fly_obj_effect.h"
#include "game/ui/messages.h"
#include "game/ui/shake.h"
#include "game/ui/spare/frame_call_back.h"
#include "game/ui/spare/matching_key_cp.h"
#include "game/ui/spare/physic_container.h"
#include "game/ui/spare/tiled_node.h"
#include "tests/game/ui/given_layout.h"

namespace {
struct Effects : LayoutStage {};
}

TEST_F(Effects, MessagesUseFreeTextsAgain) {
    auto show = [] { cGameUtils::showSpamText("#FF0000#no", {255, 255, 255}); };
    show();
    ticks(30);
    show();
    Node* messages = scene()->child("EffectSpamText");
    EXPECT_EQ(messages->children().size(), 2u);
    ticks(110);
    show();
    EXPECT_EQ(messages->children().size(), 2u);
    EXPECT_EQ(scene()->children().size(), 1u);
    EXPECT_EQ(messages->children()[0]->position(), (Vec2{400, 170}));
}

TEST_F(Effects, ABubbleHidesByTimeOrByTouch) {
    given.files["nodes/text_desc.csb"] =
        R"(<layout><node name="root"><text name="lblContent"/><node name="top_left"/>
        <node name="top_right"/><node name="bot_left"/><node name="bot_right"/></node><node name="btn_around"/></layout>)";
    auto* bubble = add<cTextDesc>();
    EXPECT_FALSE(bubble->isVisible());
    bubble->setText("one");
    bubble->autoHide();
    ticks(120);
    bubble->setText("two");
    ticks(120);
    EXPECT_TRUE(bubble->isVisible());
    bubble->autoHide();
    ticks(182);
    EXPECT_FALSE(bubble->isVisible());

    auto* below = add<Widget>({400, 200}, {100, 100});
    below->setTouchable(true);
    below->setZ(-1);
    below->onClick(note("click"));
    bubble->setText("three");
    bubble->addTouchHide();
    tap({400, 200});
    EXPECT_FALSE(bubble->isVisible());
    EXPECT_EQ(log, "click ");
}

TEST_F(Effects, FlyingIconsArriveAndTheirNodeGoes) {
    for (int count : {0, 1, 12}) {
        auto* effect = add<cFlyObjEffect>();
        Weak<Node> gone = effect;
        int made = 0;
        effect->_createIcon = [&] { return ++made, make<Node>(); };
        effect->generateNodesMana(count, {50, 50}, {50, 50}, note("all"));
        EXPECT_EQ(made, count);
        ticks(60);
        for (auto& icon : effect->children()) EXPECT_TRUE(std::isfinite(icon->position().x));
        ticks(30);
        EXPECT_TRUE(effect->children().empty());
        ticks(10);
        EXPECT_FALSE(gone);
    }
    EXPECT_EQ(log, "all all all ");
}

TEST_F(Effects, ABoltFollowsItsUnitsUntilTheyAreGone) {
    auto* target = add<cHero>({300, 0});
    auto* bolt = StormEfx::create("none.png", 1, 8);
    Weak<Node> gone = bolt;
    scene()->addChild(bolt);
    bolt->initStorm({}, {}, 1, 30, 10, 40);
    bolt->setUnits(nullptr, target);
    bolt->_life = 0.5f;
    cHero* hit = nullptr;
    int hits = 0;
    bolt->_callback = [&](cHero* unit) { hit = unit, ++hits; };
    ticks(1);
    EXPECT_EQ(bolt->points().front(), (Vec2{0, 0}));
    EXPECT_EQ(bolt->points().back(), (Vec2{300, 0}));
    target->removeFromParent();
    ticks(25);
    EXPECT_EQ(hits, 1);
    EXPECT_EQ(hit, nullptr);
    EXPECT_EQ(bolt->points().back(), (Vec2{300, 0}));
    ticks(60);
    EXPECT_FALSE(gone);
}

TEST_F(Effects, AShakeEndsWhereItBegan) {
    Node* node = add({100, 100});
    node->run(Shake::create(1, 40, 10));
    float farthest = 0;
    for (int i = 0; i < 59; ++i) {
        ticks(1);
        farthest = std::max(farthest, node->worldPosition().distanceTo({100, 100}));
    }
    EXPECT_GT(farthest, 2);
    EXPECT_LT(farthest, 15);
    ticks(2);
    EXPECT_EQ(node->worldPosition(), (Vec2{100, 100}));
    node->run(Shake::create(1, 40, 10));
    ticks(10);
    node->stopAllActions();
    EXPECT_EQ(node->worldPosition(), (Vec2{100, 100}));
}

TEST_F(Effects, KeysMustComeInTheirTime) {
    Node* node = add();
    auto* keys = make<cMatchingKeyCP>();
    node->addComponent(keys);
    keys->_callbackMiss = note("miss");
    keys->_callbackComplete = note("complete");
    auto play = [&](std::initializer_list<double> times) {  // windows: 1 to 2, and 2.5 to 3.5
        keys->clear();
        keys->addKey({cMatchingObj::Waiting, 1, 1, {Key::Left}});
        keys->addKey({cMatchingObj::Waiting, 0.5f, 1, {Key::Character, 'x'}});
        keys->start();
        double now = 0;
        for (KeyEvent key : {KeyEvent{Key::Left}, {Key::Character, 'x'}}) {
            double at = now == 0 ? *times.begin() : times.begin()[1];
            ticks(int((at - now) * 60));
            now = at;
            Input::key(key, true);
        }
        ticks(120);
        log += "| ";
    };
    play({1.5, 3});
    play({0.5, 3});
    play({1.5, 2.2});
    play({1.5, 3.8});
    EXPECT_EQ(log, "complete | miss | miss | miss | ");
}

TEST_F(Effects, CallbacksFireOncePerStart) {
    auto* frames = add()->obtain<cFrameCallBack>();
    frames->addCallBack("a", {0, note("0")});
    frames->addCallBack("a", {0.5f, note("half")});
    for (int i = 0; i < 2; ++i) {
        frames->start("a");
        ticks(2);
        log += "| ";
        ticks(60);
    }
    EXPECT_EQ(log, "0 | half 0 | half ");
}

TEST_F(Effects, OverlappingNodesHearOfEachOther) {
    auto addObject = [&](float x, const std::string& name) {
        auto* object = add({x, 0}, {10, 10})->obtain<cPhysicObject>();
        object->_callbackCollision = [this, name](cPhysicObject*) { log += name + " "; };
        return object;
    };
    addObject(0, "a");
    auto* b = addObject(5, "b");
    addObject(100, "far");
    auto* all = cSingleton<cPhysicContainer>::GetInstance();
    all->update(0);
    b->_inactive = 1;
    all->update(0);
    EXPECT_EQ(log, "a b ");
    b->_inactive = 0;
    b->owner()->removeFromParent();
    all->update(0);
    EXPECT_EQ(log, "a b ");
}

TEST_F(Effects, MapObjectsAreReadByGroup) {
    given.files["a.tmx"] =
        R"(<map orientation="orthogonal" width="10" height="10" tilewidth="10" tileheight="10">
        <objectgroup name="all"><object id="7" name="way" x="100" y="50"><polyline points="0,0 3.7,2.2"/></object>
        <object x="10" y="20" width="30"><properties><property name="kind" value="gate"/></properties></object>
        <object x="1" y="2"/></objectgroup></map>)";
    auto* map = cTiledNode::create("a.tmx");
    ASSERT_TRUE(map);
    auto objects = map->getObjectsByGroup("all");
    ASSERT_EQ(objects.size(), 3u);
    EXPECT_EQ(objects[0].type, cTiledObject::Polyline);
    EXPECT_EQ(objects[0].polylinePoints[1], (Vec2{103, 48}));
    EXPECT_EQ(objects[1].type, cTiledObject::Rectangle);
    EXPECT_EQ(objects[1].properties["kind"], "gate");
    EXPECT_EQ(objects[1].position, (Vec2{10, 80}));
    EXPECT_EQ(objects[2].type, cTiledObject::Point);
    EXPECT_TRUE(map->getObjectsByGroup("none").empty());
    EXPECT_EQ(cTiledNode::create("lost.tmx"), nullptr);
}
