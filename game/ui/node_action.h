// Plays the animations of one node's layout by name: "show", "hide", "idle". It sits on the node as a
// component and is found there by COMPONENT_NAME.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"
#include "engine/scene/timeline.h"

class cNodeAction : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cNodeAction";
    using Callback = std::function<void()>;

    // For a node of this layout, or one that resembles it: the animations run once it is added there.
    static cNodeAction* create(const std::string& url);
    static cNodeAction* create();  // without animations
    // Loops the animation on a node that plays nothing yet; one that has a cNodeAction is left alone.
    static void playEffect(Node* node, const std::string& url, const std::string& name);

    cNodeAction();
    explicit cNodeAction(Ref<Timeline> timeline);
    bool initWithFile(const std::string& url);
    Timeline* load(const std::string& url);
    Timeline* timeline() const { return _timeline; }
    void addToParent(Node* parent) { parent->addChild(owner()); }

    // --- Playing. A new call replaces what plays, whose callback then doesn't run. While disabled, they do
    // nothing and drop the callback.
    // Without such an animation the callback runs at once.
    virtual void playActionNoLoop(const std::string& name, Callback callback = {});
    virtual void playActionLoop(const std::string& name);
    void playActionContinue(const std::string& first, const std::string& then);  // once, then in a loop
    // To the end of the whole timeline, and again unless `callbackFrame` is 0.
    void gotoFrameAndPlay(int from, int callbackFrame, Callback callback);
    void playRandomFrame(int from, int to, bool loop);  // begins anywhere in between
    void playRandomFrame(const std::string& name, bool loop);

    // --- Playing once and being gone. The callbacks may be set after the call.
    void setAutoHide(int fromFrame);
    void setAutoHideAnim(const std::string& name);
    void setAutoRemoved(int fromFrame);
    void setAutoRemoved(const std::string& name);
    Callback _hideCallback;    // before the node is hidden, once
    Callback _removeCallback;  // before the node is removed from its parent

    // --- The timeline as it runs
    void start();
    void stop(int frame) { _timeline->showFrame(frame); }  // rests there
    void pause() { _timeline->pause(); }
    void resume() { _timeline->resume(); }
    void setSpeedUp(float factor) { _timeline->setSpeed(factor); }
    bool isPlaying() const { return _timeline->isPlaying(); }
    bool isPlaying(const std::string& name) const { return name == _curAnimName && isPlaying(); }
    bool isAnimExist(const std::string& name) const { return _timeline->hasRange(name); }
    int getStartFrame(const std::string& name) const { return _timeline->startFrame(name); }
    int getEndFrame(const std::string& name) const { return _timeline->endFrame(name); }
    float getActionTime() const { return float(_timeline->duration()); }  // in frames
    // Each time the frame has been played; one callback for each frame and key.
    void addFrameEndCallFunc(int frame, const std::string& key, Callback callback);
    void setFrameEventCallFunc(std::function<void(const Animation::Event&)> callback) {
        _timeline->onEvent(std::move(callback));
    }
    void setLastFrameCallFunc(Callback callback) { _timeline->onLastFrame(std::move(callback)); }

    // --- The node
    void setPosition(Vec2 position) { owner()->setPosition(position); }
    void setPositionX(float x) { owner()->setX(x); }
    void setPositionY(float y) { owner()->setY(y); }
    void setScale(float scale) { owner()->setScale(scale); }
    void setScaleX(float scale) { owner()->setScaleX(scale); }
    void setScaleY(float scale) { owner()->setScaleY(scale); }
    float getScale() const { return owner()->scale(); }
    float getScaleX() const { return owner()->scaleX(); }
    void setVisible(bool visible) { owner()->setVisible(visible); }
    bool isVisible() const { return owner()->isVisible(); }
    void setRotation(float degrees) { owner()->setRotation(degrees); }
    float getRotation() const { return owner()->rotation(); }
    void setOpacity(float opacity);

    const std::string& getCurAnimName() const { return _curAnimName; }  // asked for last
    void setCurAnimName(const std::string& name) { _curAnimName = name; }
    bool getIsEnable() const { return _isEnable; }
    void setIsEnable(bool enable) { _isEnable = enable; }
    int getTagId() const { return _tagId; }  // free for callers
    void setTagId(int tag) { _tagId = tag; }

    void onAdd() override;
    void onRemove() override;

private:
    void setTimeline(Timeline* timeline);
    void hideOwner();
    void removeOwner();

    Ref<Timeline> _timeline;
    std::string _curAnimName;
    bool _isEnable = true;
    int _tagId = 0;
};
