#include "engine/scene/node.h"

#include "tests/engine/stage.h"

namespace {
struct Probe : Component {
    explicit Probe(std::string& log, std::string name = "probe") : _log(log) { setName(std::move(name)); }
    void onAdd() override { _log += "add "; }
    void onEnter() override { _log += "enter "; }
    void onExit() override { _log += "exit "; }
    void onRemove() override { _log += owner() ? "remove " : "remove-orphan "; }
    void update(float) override { _log += "update "; }
    std::string& _log;
};

struct NodeTree : Stage {
    std::string log;
};
}

TEST_F(NodeTree, PointsGoThroughMirroredTurnedAndScrolledParents) {
    auto* parent = add({100, 50}, {200, 100});
    parent->setAnchor({0.5f, 0.5f});
    parent->setScale(-2, 1);
    parent->setRotation(90);  // clockwise: up becomes right
    auto* child = make<Node>();
    child->setPosition({10, 20});
    parent->addChild(child);

    Vec2 place = child->worldPosition();
    EXPECT_NEAR(place.x, 100 + (20 - 50), 1e-3);
    EXPECT_NEAR(place.y, 50 + 2 * (10 - 100), 1e-3);
    Vec2 back = parent->toNode(place);
    EXPECT_NEAR(back.x, 10, 1e-3);
    EXPECT_NEAR(back.y, 20, 1e-3);
    EXPECT_EQ(parent->toWorldFromAnchor({}), parent->position());

    parent->setScale(0);  // flat things are asked, too
    EXPECT_TRUE(std::isfinite(parent->toNode({1, 1}).x));
}

TEST_F(NodeTree, ComponentsLiveWithTheirNode) {
    Ref<Node> node = make<Node>();
    auto* first = make<Probe>(log);
    EXPECT_EQ(node->addComponent(first), first);
    EXPECT_EQ(node->addComponent(make<Probe>(log)), first);  // the name is taken
    EXPECT_NE(node->addComponent(make<Probe>(log, "")), first);
    node->removeComponent(node->component(""));
    log.clear();

    scene()->addChild(node);
    node->setUpdating(true);
    ticks(1);
    node->removeFromParent();
    EXPECT_EQ(log, "enter update exit remove ");
    EXPECT_EQ(node->component("probe"), nullptr);

    log.clear();
    Ref<Node> brief = makeRef<Node>();
    brief->addComponent(make<Probe>(log));
    brief = nullptr;
    EXPECT_EQ(log, "add remove ");  // its node is still whole then
}

TEST_F(NodeTree, WhoIsTakenInItsLastCallsLivesOn) {
    struct Keeper : Component {
        void onRemove() override { *kept = owner(); }
        Ref<Node>* kept = nullptr;
    };
    Ref<Node> node = makeRef<Node>(), kept;
    auto* keeper = make<Keeper>();
    keeper->kept = &kept;
    node->addComponent(keeper);
    node = nullptr;
    scene()->addChild(kept);
    ticks(1);
    EXPECT_TRUE(kept->isRunning());
}

TEST_F(NodeTree, WhatBeginsInTheLastCallsEndsWithTheNode) {
    struct Starter : Component {
        void onRemove() override {
            owner()->listen("gold_added", [](auto&) { ADD_FAILURE(); });
        }
    };
    Ref<Node> node = makeRef<Node>();
    node->addComponent(make<Starter>());
    node = nullptr;
    sendEvent("gold_added");  // to nobody, not to where the node was
}

TEST_F(NodeTree, ComponentsThatLeaveInTheirHooksHearEachOnce) {
    struct Leaver : Probe {
        using Probe::Probe;
        void onEnter() override {
            Probe::onEnter();
            if (victim) owner()->removeComponent(victim);
        }
        void onExit() override {
            Probe::onExit();
            owner()->removeComponent(this);
        }
        Component* victim = nullptr;
    };
    Ref<Node> node = make<Node>();
    auto* leaver = make<Leaver>(log, "leaver");
    node->addComponent(leaver);
    node->addComponent(leaver->victim = make<Probe>(log, "victim"));
    log.clear();
    scene()->addChild(node);
    node->removeFromParent();
    EXPECT_EQ(log, "enter remove exit remove ");
}

TEST_F(NodeTree, ComponentsMayRemoveEachOtherInTheirUpdate) {
    struct Leaver : Component {
        void update(float) override {
            owner()->removeComponent(victim);
            owner()->removeComponent(this);
        }
        Component* victim = nullptr;
    };
    auto* node = add();
    auto *leaver = make<Leaver>(), *second = make<Leaver>();
    node->addComponent(leaver);
    node->addComponent(make<Probe>(log, "stays"));
    node->addComponent(second);
    node->addComponent(leaver->victim = make<Probe>(log, "victim"));
    node->setUpdating(true);
    log.clear();
    ticks(2);
    EXPECT_EQ(log, "exit remove update update ");
}

TEST_F(NodeTree, WhoComesWhileTheParentLeavesLeavesToo) {
    struct Dialog : Node {
        void onEnter() override { ++*open; }
        void onExit() override {
            --*open;
            if (next) scene()->addChild(next);
        }
        int* open = nullptr;
        Ref<Dialog> next;
    };
    int open = 0;
    auto *dialog = make<Dialog>(), *next = make<Dialog>();
    dialog->open = next->open = &open;
    dialog->next = next;
    scene()->addChild(dialog);
    Loop::switchTo(make<Scene>());
    ticks(1);
    EXPECT_EQ(open, 0);
}

TEST_F(NodeTree, MovingToAnotherParentKeepsWhatGoesOn) {
    auto *left = add(), *right = add();
    auto* node = make<Node>();
    left->addChild(node);
    node->run(act::moveTo(0.5f, {60, 0}));
    ticks(11);
    right->addChild(node);
    ticks(25);
    EXPECT_EQ(node->position().x, 60);
}

TEST_F(NodeTree, PauseOfASubtreeNestsAndReachesNewcomers) {
    auto* field = add();
    auto* unit = make<Node>();
    field->pauseTree();
    field->pauseTree();
    field->addChild(unit);
    unit->run(act::moveTo(1 / 60.f, {5, 0}));
    field->resumeTree();
    ticks(5);
    EXPECT_EQ(unit->position().x, 0);
    unit->resumeTree();  // it has no pause of its own
    ticks(5);
    EXPECT_EQ(unit->position().x, 0);
    field->resumeTree();
    ticks(2);
    EXPECT_EQ(unit->position().x, 5);
}

TEST_F(NodeTree, WhoOutlivesAPausedParentIsFree) {
    Ref<Node> unit = make<Node>();
    add()->addChild(unit);
    unit->parent()->pauseTree();
    unit->parent()->removeFromParent();
    ticks(1);
    scene()->addChild(unit);
    unit->run(act::moveTo(0, {5, 0}));
    ticks(1);
    EXPECT_EQ(unit->position().x, 5);
}

TEST_F(NodeTree, EventsReachRunningListenersWhileTheListChanges) {
    int heard = 0;
    auto *first = add(), *second = add();
    Ref<Node> outside = make<Node>();
    outside->listen("gold_added", [&](auto&) { heard += 1000; });
    first->listen("gold_added", [&](const Event& event) {
        heard += int(event.number);
        first->removeFromParent();
        second->listen("gold_added", [&](auto&) { heard += 100; });
    });
    second->listen("gold_added", [&](auto&) { heard += 10; });
    sendEvent("gold_added", 5);
    EXPECT_EQ(heard, 15);
    sendEvent("gold_added", 5);
    EXPECT_EQ(heard, 15 + 110);
}

TEST_F(NodeTree, PathsReportWhatIsMissingAndAnswerNull) {
    auto* root = add();
    auto* button = make<Node>();
    button->setName("btnConfirm");
    root->addChild(button);
    EXPECT_EQ(root->find("btnConfirm"), button);
    testing::internal::CaptureStderr();
    EXPECT_EQ(root->find("btnConfirm/price"), nullptr);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("btnConfirm/price"), std::string::npos);
}
