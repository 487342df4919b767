#include "engine/scene/node.h"

#include <algorithm>
#include <numbers>

#include "engine/base/log.h"
#include "engine/draw/canvas.h"
#include "engine/layout/timeline.h"
#include "engine/scene/heartbeat.h"
#include "engine/scene/node_extras.h"

static uint32_t s_arrivals = 0;

Node::Node() = default;

Node::~Node() {
    Heartbeat::forget(*this);
    for (auto& child : _children) {  // some live on elsewhere
        child->_parent = nullptr;
        if (_pauses) child->changePause(-_pauses);
    }
}

Node::Extras& Node::extras() {
    if (!_extras) _extras = std::make_unique<Extras>();
    return *_extras;
}

// --- Place

void Node::setPosition(Vec2 position) {
    _position = position;
    _transformStale = true;
}

void Node::setScale(float x, float y) {
    _scale = {x, y};
    _transformStale = true;
}

void Node::setRotation(float degrees) {
    _rotation = degrees;
    _transformStale = true;
}

void Node::setAnchor(Vec2 fraction) {
    _anchor = fraction;
    _transformStale = true;
}

void Node::setSize(Size size) {
    _size = size;
    _transformStale = true;
}

void Node::setExtraTransform(const Affine& map) {
    extras().extraTransform = map;
    _transformStale = true;
}

const Affine& Node::transform() const {
    if (!_transformStale) return _transform;
    float cos = 1, sin = 0;
    if (_rotation != 0) {
        float angle = -_rotation * std::numbers::pi_v<float> / 180;
        cos = std::cos(angle);
        sin = std::sin(angle);
    }
    Vec2 foot{_anchor.x * _size.width, _anchor.y * _size.height};
    Affine& t = _transform;
    t = {cos * _scale.x, sin * _scale.x, -sin * _scale.y, cos * _scale.y, 0, 0};
    t.tx = _position.x - t.a * foot.x - t.c * foot.y;
    t.ty = _position.y - t.b * foot.x - t.d * foot.y;
    if (_extras && _extras->extraTransform != Affine{}) t = _extras->extraTransform * t;
    _transformStale = false;
    return t;
}

Affine Node::worldTransform() const {
    Affine map = transform();
    for (Node* node = _parent; node; node = node->_parent) {
        map.tx += node->_childrenOffset.x;
        map.ty += node->_childrenOffset.y;
        map = node->transform() * map;
    }
    return map;
}

Vec2 Node::toWorld(Vec2 point) const {
    return worldTransform()(point);
}
Vec2 Node::toNode(Vec2 world) const {
    return worldTransform().inverse()(world);
}

Vec2 Node::toWorldFromAnchor(Vec2 point) const {
    return toWorld(point + Vec2{_anchor.x * _size.width, _anchor.y * _size.height});
}

Vec2 Node::toNodeFromAnchor(Vec2 world) const {
    return toNode(world) - Vec2{_anchor.x * _size.width, _anchor.y * _size.height};
}

Vec2 Node::worldPosition() const {
    return toWorldFromAnchor({});
}

Rect Node::boundingBox() const {
    return bounds(transform(), {{}, _size});
}

// --- Look

void Node::setColor(Color color) {
    _color = {color.r, color.g, color.b, _color.a};
}

const std::string& Node::picture() const {
    static const std::string none;
    return none;
}

void Node::setShader(Shader* shader) {
    if (_extras || shader) extras().shader = shader;
}

Shader* Node::shader() const {
    return _extras ? _extras->shader.get() : nullptr;
}

// --- Tree

void Node::addChild(Node* child) {
    if (!child || child == this) return;
    Ref<Node> kept(child);
    if (Node* before = child->_parent) before->detach(child);  // it moves: what it does goes on
    child->_parent = this;
    child->_arrival = ++s_arrivals;
    _children.push_back(child);
    _ordered = false;
    if (_pauses) child->changePause(_pauses);
    if (_running) child->enterTree();
}

void Node::addChild(Node* child, int z) {
    if (!child) return;
    child->_z = z;
    addChild(child);
}

void Node::detach(Node* child) {
    auto place = std::find_if(_children.begin(), _children.end(), [&](auto& c) { return c.get() == child; });
    if (place == _children.end()) return;
    ReleasePool::add(child);  // callers up the stack may still be using it
    if (child->_running) child->exitTree();
    place = std::find_if(_children.begin(), _children.end(), [&](auto& c) { return c.get() == child; });
    if (place == _children.end()) return;  // its own exit hook was quicker
    _children.erase(place);
    _ordered = false;
    child->_parent = nullptr;
    if (_pauses) child->changePause(-_pauses);
}

void Node::removeChild(Node* child) {
    if (!child || child->_parent != this) return;
    detach(child);
    child->endAllBelow();
}

void Node::removeFromParent() {
    if (_parent) _parent->removeChild(this);
}

void Node::removeAllChildren() {
    auto leaving = _children;
    for (auto& child : leaving) removeChild(child);
}

void Node::setZ(int z) {
    if (z == _z) return;
    _z = z;
    _arrival = ++s_arrivals;
    if (_parent) _parent->_ordered = false;
}

const std::vector<Node*>& Node::drawingOrder() const {
    static const std::vector<Node*> none;
    if (_children.empty()) return none;
    auto& order = const_cast<Node*>(this)->extras().order;
    if (_ordered) return order;
    order.assign(_children.begin(), _children.end());
    std::sort(order.begin(), order.end(), [](const Node* a, const Node* b) {
        return a->_z != b->_z ? a->_z < b->_z : a->_arrival < b->_arrival;
    });
    _ordered = true;
    return order;
}

Node* Node::child(std::string_view name) const {
    for (auto& child : _children)
        if (child->_name == name) return child;
    return nullptr;
}

Node* Node::findPath(std::string_view path, bool& reported) const {
    const Node* node = this;
    for (size_t from = 0; from <= path.size();) {
        size_t to = std::min(path.find('/', from), path.size());
        Node* next = node->child(path.substr(from, to - from));
        if (!next) {
            reported = true;
            reportMissing(path.substr(0, to), "is missing");
            return nullptr;
        }
        node = next;
        from = to + 1;
    }
    return const_cast<Node*>(node);
}

void Node::reportMissing(std::string_view path, const char* why) const {
    const Node* node = this;
    std::string above;
    while (node && !(node->_marks && !node->_marks->file.empty())) {
        above = node->_name + "/" + above;
        node = node->_parent;
    }
    warnOnce("%s: \"%s%s\" %s", node ? node->_marks->file : "a node without layout", above, path, why);
}

// --- Life in the running scene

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
    stopAllActions();
    _extras->timers.clear();
    for (auto& timeline : std::exchange(_extras->timelines, {})) timeline->attachTo(nullptr);
    for (auto& listener : std::exchange(_extras->events, {})) listener->node = nullptr;
    _extras->touches.clear();
    _extras->multiTouches.clear();
    _extras->keys.clear();
    for (auto& component : std::exchange(_extras->components, {})) {
        component->_added = false;
        component->onRemove();
        ReleasePool::add(component);
    }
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

static void end(Ref<Action>& running) {
    Ref<Action> action = std::exchange(running, nullptr);
    ReleasePool::add(action);  // it may be what is just being stepped
    action->stop();
}

void Node::stopActions(int tag) {
    if (!_extras) return;
    for (auto& running : _extras->actions)
        if (running.action && running.action->tag() == tag) end(running.action);
}

void Node::stopAllActions() {
    if (!_extras) return;
    for (auto& running : _extras->actions)
        if (running.action) end(running.action);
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

// --- Copies

void Node::setLayoutMarks(const LayoutMarks& marks) {
    _marks = std::make_shared<const LayoutMarks>(marks);
}

Ref<Node> Node::newOfSameKind() const {
    return makeRef<Node>();
}

Node* Node::copy() const {
    Ref<Node> copied = twin();
    ReleasePool::add(copied);
    return copied;
}

Ref<Node> Node::twin() const {
    Ref<Node> made = newOfSameKind();
    made->copyFrom(*this);
    made->_children.reserve(_children.size());
    for (auto& child : _children) {
        Ref<Node> copied = child->twin();
        copied->_parent = made;
        copied->_arrival = ++s_arrivals;
        made->_children.push_back(std::move(copied));
    }
    made->_ordered = false;
    return made;
}

void Node::copyFrom(const Node& other) {
    _position = other._position;
    _scale = other._scale;
    _anchor = other._anchor;
    _size = other._size;
    _rotation = other._rotation;
    _transform = other._transform;
    _transformStale = other._transformStale;
    _color = other._color;
    _visible = other._visible;
    _grey = other._grey;
    _name = other._name;
    _z = other._z;
    _tag = other._tag;
    _marks = other._marks;
    _childrenOffset = other._childrenOffset;
    timelineMay = other.timelineMay;
    setShader(other.shader());
    if (other._extras && other._extras->extraTransform != Affine{})
        setExtraTransform(other._extras->extraTransform);
}

// --- Drawing

void Node::drawSelf(Canvas& canvas) {
    canvas.setGrey(_grey);
    canvas.setShader(shader());
    draw(canvas);
}

void Node::visit(Canvas& canvas) {
    if (!_visible || _color.a == 0) return;
    canvas.enter(transform(), _color);
    bool moved = _childrenOffset != Vec2{};
    auto& order = drawingOrder();
    auto front = std::find_if(order.begin(), order.end(), [](Node* child) { return child->_z >= 0; });
    auto draw = [&](auto from, auto to) {
        if (from == to) return;
        if (moved) canvas.enter(Affine::translation(_childrenOffset), {});
        for (; from != to; ++from) (*from)->visit(canvas);
        if (moved) canvas.leave();
    };
    draw(order.begin(), front);
    drawSelf(canvas);
    draw(front, order.end());
    canvas.leave();
}
