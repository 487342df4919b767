#include "game/ui/node_action.h"

#include <algorithm>

#include "engine/base/chance.h"
#include "engine/layout/layout.h"

static constexpr const char* kRemoval = "cNodeAction removes its node";

cNodeAction::cNodeAction() : cNodeAction(makeRef<Timeline>(makeRef<Animation>())) {}

cNodeAction::cNodeAction(Ref<Timeline> timeline) : _timeline(std::move(timeline)) {
    setName(COMPONENT_NAME);
}

cNodeAction* cNodeAction::create(const std::string& url) {
    return make<cNodeAction>(Layout::loadTimeline(url));
}

cNodeAction* cNodeAction::create() {
    return make<cNodeAction>();
}

void cNodeAction::playEffect(Node* node, const std::string& url, const std::string& name) {
    if (!node || node->component(COMPONENT_NAME)) return;
    auto* action = create(url);
    node->addComponent(action);
    action->playActionLoop(name);
}

bool cNodeAction::initWithFile(const std::string& url) {
    load(url);
    return true;
}

Timeline* cNodeAction::load(const std::string& url) {
    setTimeline(Layout::loadTimeline(url));
    return _timeline;
}

void cNodeAction::setTimeline(Timeline* timeline) {
    Node* node = _timeline->node();
    _timeline->attachTo(nullptr);
    _timeline = timeline;
    if (node) _timeline->attachTo(node);
}

void cNodeAction::onAdd() {
    _timeline->attachTo(owner());
}
void cNodeAction::onRemove() {
    _timeline->attachTo(nullptr);
    owner()->cancelAfter(kRemoval);
}

// --- Playing

void cNodeAction::playActionNoLoop(const std::string& name, Callback callback) {
    if (!_isEnable) return;
    _curAnimName = name;
    if (isAnimExist(name)) {
        _timeline->onEnd(name, std::move(callback));
        _timeline->play(name, false);
    } else if (callback) {
        callback();
    }
}

void cNodeAction::playActionLoop(const std::string& name) {
    if (!_isEnable) return;
    _curAnimName = name;
    _timeline->play(name, true);
}

void cNodeAction::playActionContinue(const std::string& first, const std::string& then) {
    playActionNoLoop(first, [this, then] { playActionLoop(then); });
}

void cNodeAction::gotoFrameAndPlay(int from, int callbackFrame, Callback callback) {
    if (!_isEnable) return;
    _timeline->playFrom(from, callbackFrame != 0);
    _timeline->clearFrame(callbackFrame);
    _timeline->onFrame(callbackFrame, "end_func", std::move(callback));
}

void cNodeAction::playRandomFrame(int from, int to, bool loop) {
    if (!_isEnable) return;
    float frame = Chance::unit() * float(to - from) + float(from);
    _timeline->playFrames(from, to, int(frame), loop);
}

void cNodeAction::playRandomFrame(const std::string& name, bool loop) {
    if (isAnimExist(name)) playRandomFrame(getStartFrame(name), getEndFrame(name), loop);
}

// --- Playing once and being gone

void cNodeAction::setAutoHide(int fromFrame) {
    setVisible(true);
    _timeline->playFrom(fromFrame, false);
    _timeline->onLastFrame([this] { hideOwner(); });
}

void cNodeAction::setAutoHideAnim(const std::string& name) {
    playActionNoLoop(name, [this] { hideOwner(); });
}

void cNodeAction::setAutoRemoved(int fromFrame) {
    setVisible(true);
    _timeline->playFrom(fromFrame, false);
    _timeline->onLastFrame([this] { removeOwner(); });
}

void cNodeAction::setAutoRemoved(const std::string& name) {
    setVisible(true);
    // In the tick after: without such an animation the end comes before the caller has set _removeCallback.
    playActionNoLoop(name, [this] { owner()->after(0, kRemoval, [this] { removeOwner(); }); });
}

void cNodeAction::hideOwner() {
    if (auto callback = std::exchange(_hideCallback, nullptr)) callback();
    setVisible(false);
}

void cNodeAction::removeOwner() {
    Ref<Node> node = owner();
    if (auto callback = _removeCallback) callback();
    node->removeFromParent();
}

// --- The timeline as it runs

void cNodeAction::start() {
    _timeline->stop();
    _timeline->resume();
}

void cNodeAction::addFrameEndCallFunc(int frame, const std::string& key, Callback callback) {
    _timeline->onFrame(frame, key, std::move(callback));
}

void cNodeAction::setOpacity(float opacity) {
    owner()->setOpacity(uint8_t(std::clamp(opacity, 0.f, 255.f)));
}
