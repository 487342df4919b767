// A thing in the tree of a screen: it has a place, children, and may draw itself.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/geometry.h"
#include "engine/base/object.h"
#include "engine/scene/action.h"
#include "engine/scene/component.h"
#include "engine/scene/event.h"
#include "engine/scene/input.h"

class Canvas;
class Shader;
class Timeline;
struct LayoutMarks;

class Node : public Object {
public:
    Node();
    ~Node() override;

    // --- Place, in the parent's space
    Vec2 position() const { return _position; }  // where the anchor stands
    void setPosition(Vec2 position);
    void setX(float x) { setPosition({x, _position.y}); }
    void setY(float y) { setPosition({_position.x, y}); }
    float scaleX() const { return _scale.x; }  // negative mirrors
    float scaleY() const { return _scale.y; }
    float scale() const { return _scale.x; }
    void setScale(float scale) { setScale(scale, scale); }
    void setScale(float x, float y);
    void setScaleX(float x) { setScale(x, _scale.y); }
    void setScaleY(float y) { setScale(_scale.x, y); }
    float rotation() const { return _rotation; }
    void setRotation(float degrees);  // clockwise
    Vec2 anchor() const { return _anchor; }
    void setAnchor(Vec2 fraction);  // of the size: (0, 0) lower left, (1, 1) upper right
    Size size() const { return _size; }
    virtual void setSize(Size size);  // moves no child
    // On top of all the above, in the parent's space: for shakes.
    void setExtraTransform(const Affine& map);

    // --- Look
    bool isVisible() const { return _visible; }  // hidden nodes still act, and hear events
    void setVisible(bool visible) { _visible = visible; }
    uint8_t opacity() const { return _color.a; }
    void setOpacity(uint8_t opacity) { _color.a = opacity; }  // reaches the subtree, as the colour does
    Color color() const { return {_color.r, _color.g, _color.b, 255}; }
    void setColor(Color color);  // its alpha is not used
    bool isGrey() const { return _grey; }
    void setGrey(bool grey) { _grey = grey; }  // this node only
    // For nodes that show a picture: a frame of a loaded sheet, else a file.
    virtual void setPicture(const std::string&) {}
    virtual const std::string& picture() const;
    void setShader(Shader* shader);  // for this node's own drawing; null for the usual one
    Shader* shader() const;

    // --- Names
    const std::string& name() const { return _name; }
    void setName(std::string name) { _name = std::move(name); }
    int tag() const { return _tag; }
    void setTag(int tag) { _tag = tag; }

    // --- Tree
    Node* parent() const { return _parent; }
    const std::vector<Ref<Node>>& children() const { return _children; }  // in the order of adding
    virtual void addChild(Node* child);                                   // takes it from an earlier parent
    void addChild(Node* child, int z);
    virtual void removeChild(Node* child);
    void removeFromParent();
    void removeAllChildren();
    int z() const { return _z; }  // drawing and touch order among siblings; below 0 lies behind the parent
    void setZ(int z);
    Node* child(std::string_view name) const;  // direct children only; null when there is none
    // By path: "root/btnConfirm/price". What is missing, or of another kind, is null and reported.
    template <class T = Node>
    T* find(std::string_view path) const;

    // --- Points. The world is the space of the topmost node's parent, in a scene or not.
    Vec2 toWorld(Vec2 point) const;  // from the lower left corner of this node
    Vec2 toNode(Vec2 world) const;
    Vec2 toWorldFromAnchor(Vec2 point) const;
    Vec2 toNodeFromAnchor(Vec2 world) const;
    Vec2 worldPosition() const;       // of the anchor
    const Affine& transform() const;  // this node's space into its parent's
    Affine worldTransform() const;
    Rect boundingBox() const;  // in the parent's space

    // --- Life in the running scene
    bool isRunning() const { return _running; }
    virtual void onEnter() {}  // after the parent's and the components' own
    virtual void onExit() {}
    // Switches on update(dt) each tick; the node's own update moves its components on.
    void setUpdating(bool updating);
    virtual void update(float seconds);
    // Halts actions, timelines and updates of the whole subtree; calls nest.
    void pauseTree();
    void resumeTree();

    // --- Components
    // Refuses a second one of the same name, and returns the first.
    Component* addComponent(Component* component);
    void removeComponent(Component* component);
    Component* component(std::string_view name) const;
    template <class T>
    T* component(std::string_view name) const {
        return dynamic_cast<T*>(component(name));
    }
    // The component of this class that the node has, else a new one. Its name must be T::COMPONENT_NAME.
    template <class T>
    T* obtain();

    // --- Actions and timers
    Action* run(Action* action, int tag);
    Action* run(Action* action) { return run(action, action->tag()); }
    void stopActions(int tag);
    void stopAllActions();  // halts the layout's timeline, too, until it is played again
    bool isActing(int tag) const;
    int actionCount() const;  // timelines don't count
    void after(float seconds, const std::string& key,
               std::function<void()> callback);  // replaces one of that key
    void cancelAfter(const std::string& key);

    // --- Listeners: they live with the node and are silent while it is in no scene
    void listen(std::string_view event, std::function<void(const Event&)> callback);
    void unlisten(std::string_view event);
    TouchListener* addTouchListener(TouchListener* listener);
    MultiTouchListener* addTouchListener(MultiTouchListener* listener);
    KeyListener* addKeyListener(KeyListener* listener);
    void removeListener(Object* listener);
    // The back key, on release; `handler` answers whether the key is used up.
    KeyListener* onBackKey(std::function<bool()> handler);

    // --- Layouts
    // What a timeline may change here.
    struct TimelineSwitches {
        bool position = true, scale = true, rotation = true, picture = true, visible = true;
    };
    TimelineSwitches timelineMay;
    const LayoutMarks* layoutMarks() const { return _marks.get(); }  // null for nodes without
    void setLayoutMarks(const LayoutMarks& marks);

    // A copy of this node with its children; components, actions and listeners stay behind.
    Node* copy() const;

    // --- Drawing
    virtual void draw(Canvas&) {}        // itself, in its own space
    virtual void visit(Canvas& canvas);  // itself and its children
    // Whether a finger at this world point can reach the children: a clipping view says no outside itself.
    virtual bool letsTouchThrough(Vec2) const { return true; }

protected:
    // Where the children's space begins; scrolling views move it.
    void setChildrenOffset(Vec2 offset) { _childrenOffset = offset; }
    Vec2 childrenOffset() const { return _childrenOffset; }
    virtual Ref<Node> newOfSameKind() const;
    virtual void copyFrom(const Node& other);
    void onDeath() override { endAll(); }

private:
    friend class Timeline;
    friend class Scene;
    friend class TouchRoute;
    friend class Heartbeat;
    struct Extras;  // what only some nodes have

    Ref<Node> twin() const;
    void enterTree();
    void exitTree();
    void callComponents(auto what);
    void endAll();  // components, actions, timers and listeners of this node
    void endAllBelow();
    void detach(Node* child);
    void changePause(int by);
    const std::vector<Node*>& drawingOrder() const;
    Extras& extras();
    void drawSelf(Canvas& canvas);
    Node* findPath(std::string_view path, bool& reported) const;
    void reportMissing(std::string_view path, const char* why) const;

    Node* _parent = nullptr;
    std::vector<Ref<Node>> _children;
    std::unique_ptr<Extras> _extras;
    std::shared_ptr<const LayoutMarks> _marks;
    std::string _name;

    Vec2 _position, _scale{1, 1}, _anchor, _childrenOffset;
    Size _size;
    float _rotation = 0;
    mutable Affine _transform;
    mutable bool _transformStale = true, _ordered = true;
    Color _color;
    bool _visible = true, _grey = false, _updating = false;
    bool _running = false, _entered = false;  // entered: its own hook knows, too
    int _z = 0, _tag = -1;
    int _ownPauses = 0, _pauses = 0;  // of itself; with those of all above
    uint32_t _arrival = 0;            // decides among equal z
};

// What the layout's author wrote beside a node's properties.
struct LayoutMarks {
    std::string file;  // on the top node of each layout
    bool percentX = false, percentY = false, percentWidth = false, percentHeight = false;
    Vec2 position;  // fractions of the screen
    Size size;
    Vec2 morePosition;  // units to add to them
    Size moreSize;
    std::string textKey;  // the text is translated by it
};

template <class T>
T* Node::find(std::string_view path) const {
    bool reported = false;
    Node* node = findPath(path, reported);
    T* found = dynamic_cast<T*>(node);
    if (!found && !reported) reportMissing(path, "is of another kind");
    return found;
}

template <class T>
T* Node::obtain() {
    if (auto* present = component<T>(T::COMPONENT_NAME)) return present;
    auto* added = make<T>();
    addComponent(added);
    return added;
}
