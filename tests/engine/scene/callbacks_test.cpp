// Every callback may do anything to any node, also to its own. Here each does something by chance, and the
// sanitizers tell what the engine does not stand.
#include <random>

#include "engine/layout/layout_reader.h"
#include "engine/scene/timeline.h"
#include "engine/widgets/scroll_view.h"
#include "tests/engine/stage.h"

namespace {
struct Callbacks : Stage {
    std::mt19937 random;
    std::vector<Weak<Node>> nodes;
    Ref<Action> kept;
    Ref<Timeline> timeline;
    Ref<Node> keptNode;
    int depth = 0;
    LayoutFile layout = readLayout("any.csb", R"(<layout><node name="a"/><timeline frames="9">
        <range name="show" from="0" to="5"/>
        <track path="a" property="position"><key at="0" value="0 0"/><key at="5" value="9 9"/></track>
        </timeline></layout>)");

    int upTo(int count) { return int(random() % uint32_t(count)); }
    bool maybe() { return upTo(2); }
    std::string anyName() { return std::to_string(upTo(3)); }
    auto callback() {
        return [this, captured = std::string(40, 'x')](auto&&...) {
            doAnything();
            EXPECT_EQ(captured.size(), 40u);  // the closure is still there
        };
    }

    // Hears "enter" and "exit" in turn.
    struct Balance {
        Callbacks* test = nullptr;
        bool isIn = false;
        void change(bool in) {
            EXPECT_NE(std::exchange(isIn, in), in);
            if (test->upTo(8) == 0) test->doAnything();
        }
    };
    struct AnyComponent : Component {
        Balance balance;
        void onEnter() override { balance.change(true); }
        void onExit() override { balance.change(false); }
        void onRemove() override { EXPECT_FALSE(balance.isIn); }
        void update(float) override { balance.test->doAnything(); }
    };
    template <class T>
    struct Any : T {
        Balance balance;
        void onEnter() override { balance.change(true); }
        void onExit() override { balance.change(false); }
    };

    template <class T>
    T* made() {
        auto* node = make<Any<T>>();
        node->balance.test = this;
        node->setSize({200, 200});
        nodes.push_back(node);
        return node;
    }
    template <class T>
    Node* madeWidget() {
        T* widget = made<T>();
        widget->setTouchable(true);
        widget->setSwallowing(maybe());
        widget->onClick(callback());
        widget->onTouch(callback());
        return widget;
    }
    Ref<Node> anyNode() {
        std::erase_if(nodes, [](auto& node) { return !node; });
        return nodes.empty() ? scene() : nodes[size_t(upTo(int(nodes.size())))].get();
    }

    void doAnything() {
        if (depth > 4 || !scene()) return;
        ++depth;
        Ref<Node> held = anyNode();
        doAnythingTo(*held);
        --depth;
    }

    void doAnythingTo(Node& node) {
        switch (upTo(24)) {
            case 0:
            case 1:
            case 2:
                return node.addChild(made<Node>(), upTo(3) - 1);
            case 3:
                return node.addChild(madeWidget<Widget>());
            case 4:
                return node.addChild(maybe() ? madeWidget<ScrollView>() : madeWidget<ListView>());
            case 5:
                return node.removeFromParent();
            case 6:
                return node.removeAllChildren();
            case 7:
                if (&node != scene()) scene()->addChild(&node);
                return;
            case 8:
                kept = act::sequence({act::moveBy(0.05f, {1, 1}), act::call(callback()), act::delay(0.02f)});
                node.run(kept, upTo(3));
                return;
            case 9:
                if (kept) node.run(maybe() ? kept.get() : act::sequence({kept, act::call(callback())}));
                return;
            case 10:
                node.run(act::forever(act::together({act::call(callback()), act::delay(0.05f)})), upTo(3));
                return;
            case 11:
                return maybe() ? node.stopAllActions() : node.stopActions(upTo(3));
            case 12:
                return node.after(float(upTo(4)) * 0.02f, anyName(), callback());
            case 13:
                return node.listen(anyName(), callback());
            case 14:
                return maybe() ? node.unlisten(anyName()) : sendEvent(anyName());
            case 15: {
                auto* component = make<AnyComponent>();
                component->balance.test = this;
                component->setName(anyName());
                node.addComponent(component);
                return node.setUpdating(true);
            }
            case 16:
                if (auto* component = node.component(anyName())) node.removeComponent(component);
                return;
            case 17:
                timeline = makeRef<Timeline>(layout.animation);
                timeline->onEnd("show", callback());
                timeline->onFrame(upTo(6), "key", callback());
                timeline->attachTo(&node);
                return timeline->play("show", maybe());
            case 18:
                if (timeline) maybe() ? timeline->attachTo(&node) : timeline->play("show", maybe());
                return;
            case 19:
                return maybe() ? node.pauseTree() : node.resumeTree();
            case 20: {
                auto* listener = node.addTouchListener(make<TouchListener>());
                listener->began = [this, then = callback()](auto&) { return then(), maybe(); };
                listener->moved = listener->ended = listener->cancelled = callback();
                return;
            }
            case 21:
                node.onBackKey([this, then = callback()] { return then(), maybe(); });
                return;
            case 22: {
                Ref<Node> gone = std::exchange(keptNode, &node);
                return;
            }
            case 23:
                if (upTo(20) == 0) Loop::switchTo(make<Scene>());
        }
    }
};
}

TEST_F(Callbacks, MayDoAnythingToAnyNode) {
    for (uint32_t seed = 0; seed < 40; ++seed) {
        SCOPED_TRACE(seed);
        random.seed(seed);
        for (int tick = 0; tick < 1000 && !HasFailure(); ++tick) {
            doAnything();
            Input::finger(upTo(3), TouchPhase(upTo(4)), {float(upTo(250)), float(upTo(250))});
            Input::key({Key::Back}, maybe());
            ticks(1);
            if (nodes.size() > 300) scene()->removeAllChildren();
        }
    }
    kept = nullptr;
    timeline = nullptr;
    keptNode = nullptr;
}
