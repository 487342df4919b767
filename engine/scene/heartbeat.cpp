#include "engine/scene/heartbeat.h"

#include <algorithm>

#include "engine/scene/node_extras.h"
#include "engine/scene/timeline.h"

Heartbeat::Roster Heartbeat::s_acting{{}, &Node::Extras::beating};
Heartbeat::Roster Heartbeat::s_updating{{}, &Node::Extras::updating};
uint32_t Heartbeat::s_round = 0;

void Heartbeat::Roster::add(Node& node) {
    int& index = node.extras().*place;
    if (index >= 0) return;
    index = int(nodes.size());
    nodes.push_back(&node);
}

void Heartbeat::Roster::remove(Node& node) {
    if (!node._extras || (*node._extras).*place < 0) return;
    nodes[std::exchange((*node._extras).*place, -1)] = nullptr;
    ++holes;
}

void Heartbeat::Roster::walk(auto visit) {
    if (holes * 4 > int(nodes.size())) {
        std::erase(nodes, nullptr);
        for (int i = 0; i < int(nodes.size()); ++i) (*nodes[i]->_extras).*place = i;
        holes = 0;
    }
    for (size_t i = 0, count = nodes.size(); i < count; ++i)
        if (Node* node = nodes[i]; node && node->_pauses == 0) visit(*node);
}

void Heartbeat::watch(Node& node) {
    if (!node._running || !node._extras) return forget(node);
    auto& extras = *node._extras;
    if (extras.actions.empty() && extras.timers.empty() && extras.timelines.empty())
        s_acting.remove(node);
    else
        s_acting.add(node);
    if (node._updating)
        s_updating.add(node);
    else
        s_updating.remove(node);
}

void Heartbeat::forget(Node& node) {
    s_acting.remove(node);
    s_updating.remove(node);
}

void Heartbeat::stepActions(double seconds) {
    ++s_round;
    s_acting.walk([&](Node& node) { step(node, seconds); });
}

void Heartbeat::stepUpdates(double seconds) {
    s_updating.walk([&](Node& node) {
        Ref<Node> alive(&node);
        node.update(float(seconds));
    });
}

void Heartbeat::step(Node& node, double seconds) {
    Ref<Node> alive(&node);  // its callbacks may remove it
    auto& extras = *node._extras;

    // By index: callbacks add to these lists, which may move them.
    for (size_t i = 0; i < extras.actions.size(); ++i) {
        Ref<Action> action = extras.actions[i].action;
        if (!action || extras.actions[i].since == s_round) continue;
        uint32_t run = extras.actions[i].run;
        bool first = std::exchange(extras.actions[i].first, false);
        bool ended = action->runs() != run || action->step(first ? 0 : seconds) >= 0;
        if (action->runs() != run)
            extras.actions[i].action = nullptr;  // runs again elsewhere
        else if (ended && extras.actions[i].action) {
            extras.actions[i].action = nullptr;
            action->stop();
        }
    }
    std::erase_if(extras.actions, [](auto& running) { return !running.action; });

    for (size_t i = 0; i < extras.timers.size(); ++i) {
        auto& timer = extras.timers[i];
        if (timer.since == s_round) continue;
        if (!std::exchange(timer.first, false)) timer.left -= seconds;
        if (timer.left > 1e-6 || !timer.callback) continue;
        auto callback = std::exchange(timer.callback, nullptr);
        callback();
    }
    std::erase_if(extras.timers, [](auto& timer) { return !timer.callback; });

    auto timelines = extras.timelines;
    for (auto& timeline : timelines)
        if (timeline->node() == &node) timeline->step(seconds);
    if (extras.actions.empty() && extras.timers.empty() && extras.timelines.empty()) watch(node);
}
