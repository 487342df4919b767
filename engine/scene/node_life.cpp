// What goes on in a node while it is in the running scene, and how that ends.
#include <algorithm>

#include "engine/scene/heartbeat.h"
#include "engine/scene/node_extras.h"
#include "engine/scene/timeline.h"

// They may add and remove each other meanwhile: who comes waits for the next call, who has gone is left out.
void Node::callComponents(auto what) {
    if (!_extras) return;
    auto components = _extras->components;
    for (auto& component : components)
        if (component->_added) what(*component);
}

void Node::enterTree() {
    if (_running) return;
    _running = true;
    Heartbeat::watch(*this);
    callComponents([](Component& component) { component.enter(); });
    if (!_running || _entered) return;  // one of them took it away, or to another place
    _entered = true;
    onEnter();
    auto children = _children;
    for (auto& child : children)
        if (_running && child->_parent == this) child->enterTree();
}

void Node::exitTree() {
    if (!_running) return;
    if (std::exchange(_entered, false)) onExit();
    callComponents([](Component& component) { component.exit(); });
    auto exitChildren = [this] {
        auto children = _children;
        for (auto& child : children) child->exitTree();
    };
    exitChildren();
    _running = false;
    exitChildren();  // those that the others brought in while they left
    Heartbeat::forget(*this);
}

void Node::endAll() {
    if (!_extras) return;
    for (auto& component : std::exchange(_extras->components, {})) {  // first: they may begin something
        component->_added = false;
        component->exit();  // it may have come while the others left
        component->onRemove();
        ReleasePool::add(component);
    }
    stopAllActions();
    _extras->timers.clear();
    for (auto& timeline : std::exchange(_extras->timelines, {})) timeline->attachTo(nullptr);
    for (auto& listener : std::exchange(_extras->events, {})) listener->node = nullptr;
    _extras->touches.clear();
    _extras->multiTouches.clear();
    _extras->keys.clear();
}

void Node::endAllBelow() {
    endAll();
    auto children = _children;
    for (auto& child : children) child->endAllBelow();
}

void Node::setUpdating(bool updating) {
    _updating = updating;
    if (updating) extras();
    Heartbeat::watch(*this);
}

void Node::update(float seconds) {
    callComponents([=](Component& component) { component.update(seconds); });
}

void Node::pauseTree() {
    ++_ownPauses;
    changePause(1);
}
void Node::resumeTree() {
    if (_ownPauses == 0) return;
    --_ownPauses;
    changePause(-1);
}

void Node::changePause(int by) {
    _pauses += by;
    for (auto& child : _children) child->changePause(by);
}

// --- Components

Node* Component::owner() const {
    return static_cast<Node*>(_owner.get());
}

Component* Node::addComponent(Component* added) {
    if (!added) return nullptr;
    if (!added->name().empty())
        if (Component* present = component(added->name())) return present;
    Ref<Component> kept(added);
    extras().components.push_back(kept);
    added->_owner = this;
    added->_added = true;
    added->onAdd();
    if (_running && added->_added) added->enter();
    return added;
}

void Node::removeComponent(Component* removed) {
    if (!_extras) return;
    Ref<Component> kept(removed);
    if (!std::erase(_extras->components, kept)) return;
    ReleasePool::add(removed);
    removed->_added = false;
    removed->exit();
    removed->onRemove();
}

Component* Node::component(std::string_view name) const {
    if (_extras)
        for (auto& component : _extras->components)
            if (component->name() == name) return component;
    return nullptr;
}

// --- Actions and timers

Action* Node::run(Action* action, int tag) {
    if (!action) return nullptr;
    Ref<Action> kept(action);
    if (Node* before = action->target(); before && before->_extras)  // one run at a time
        for (auto& running : before->_extras->actions)
            if (running.action == kept) running.action = nullptr;
    action->setTag(tag);
    action->start(this);
    extras().actions.push_back({kept, action->runs(), Heartbeat::round()});
    Heartbeat::watch(*this);
    return action;
}

static void end(auto& running) {
    Ref<Action> action = std::exchange(running.action, nullptr);
    ReleasePool::add(action);  // it may be what is just being stepped
    if (action->runs() == running.run) action->stop();
}

void Node::stopActions(int tag) {
    if (!_extras) return;
    for (auto& running : _extras->actions)
        if (running.action && running.action->tag() == tag) end(running);
}

void Node::stopAllActions() {
    if (!_extras) return;
    for (auto& running : _extras->actions)
        if (running.action) end(running);
    for (auto& timeline : _extras->timelines) timeline->pause();
}

bool Node::isActing(int tag) const {
    return _extras && std::any_of(_extras->actions.begin(), _extras->actions.end(), [&](auto& running) {
               return running.action && running.action->tag() == tag;
           });
}

int Node::actionCount() const {
    if (!_extras) return 0;
    return int(std::count_if(_extras->actions.begin(), _extras->actions.end(),
                             [](auto& r) { return bool(r.action); }));
}

void Node::after(float seconds, const std::string& key, std::function<void()> callback) {
    cancelAfter(key);
    extras().timers.push_back({key, seconds, std::move(callback), Heartbeat::round()});
    Heartbeat::watch(*this);
}

void Node::cancelAfter(const std::string& key) {
    if (!_extras) return;
    for (auto& timer : _extras->timers)
        if (timer.key == key) timer.callback = nullptr;
}

// --- Listeners

TouchListener* Node::addTouchListener(TouchListener* listener) {
    extras().touches.push_back(listener);
    return listener;
}

MultiTouchListener* Node::addTouchListener(MultiTouchListener* listener) {
    extras().multiTouches.push_back(listener);
    return listener;
}

KeyListener* Node::addKeyListener(KeyListener* listener) {
    extras().keys.push_back(listener);
    return listener;
}

KeyListener* Node::onBackKey(std::function<bool()> handler) {
    auto* listener = make<KeyListener>();
    listener->released = [handler = std::move(handler)](const KeyEvent& event) {
        return event.key == Key::Back && handler();
    };
    return addKeyListener(listener);
}

void Node::removeListener(Object* listener) {
    if (!_extras || !listener) return;
    ReleasePool::add(listener);
    auto isIt = [&](auto& held) { return static_cast<Object*>(held.get()) == listener; };
    std::erase_if(_extras->touches, isIt);
    std::erase_if(_extras->multiTouches, isIt);
    std::erase_if(_extras->keys, isIt);
}
