#include "engine/scene/node.h"

#include <algorithm>
#include <numbers>

#include "engine/base/log.h"
#include "engine/draw/canvas.h"
#include "engine/scene/heartbeat.h"
#include "engine/scene/node_extras.h"
#include "engine/scene/timeline.h"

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
