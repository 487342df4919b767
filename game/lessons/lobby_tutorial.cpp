#include "game/lessons/lobby_tutorial.h"

#include <algorithm>

#include "engine/draw/view.h"
#include "game/core/data_base.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/lessons/text_desc.h"
#include "game/lessons/tutorial_hand.h"
#include "game/screens/lobby/bot_bar.h"
#include "game/screens/lobby/lobby.h"
#include "game/ui/shadow_layer.h"

static constexpr float kPatience = 3;  // seconds
static constexpr float kTouch = 200;   // the most that can be touched, on each side
static constexpr Vec2 kNowhere{9999, 9999};

LobbyTutorial::LobbyTutorial() {
    addChild(_shadow = ShadowLayer::create());
    addChild(_info = make<cTextDesc>());
    addChild(_hand = cTutorialHand::create());
    _hand->_callBackTouchEnd = [] {
        cSound::playClick();
        LobbyLesson::checkDoneTask(TASK_TOUCH_STOPPED);
    };
    setUpdating(true);
}

void LobbyTutorial::addDialogComponent(Node* lobby) {
    constexpr int kOverPages = 10001;
    lobby->addChild(this, kOverPages);
}

void LobbyTutorial::leave() {
    letScroll();
    removeFromParent();
}

// --- Steps

void LobbyTutorial::teach(std::vector<Step> steps) {
    getTaskManager().reset();
    for (Step& step : steps) {
        auto done = step.done;
        getTaskManager().addTask(
            step.task, [this, step = std::move(step)](Object*) { enter(step); },
            [done](Object*) {
                if (done) done();
            });
    }
    getTaskManager().setTaskID(0);
}

void LobbyTutorial::enter(const Step& step) {
    letScroll();
    holdFingers();
    _step = step;
    _patience = kPatience;
    _openDialogs = cDialog::_dialogList.size();
    if (_step.begin) _step.begin();
}

static bool isCovered(const Node* target) {
    if (cDialog::_dialogList.empty()) return false;
    while (target && target != cDialog::_dialogList.back()) target = target->parent();
    return !target;
}

static bool isUsable(const Node* target) {
    auto* widget = dynamic_cast<const Widget*>(target);
    if (widget && !(widget->isEnabled() && widget->isTouchable() && widget->isBright())) return false;
    bool isShown = target && target->isRunning();
    for (; isShown && target; target = target->parent()) isShown = target->isVisible();
    return isShown;
}

static Rect boxOf(const Node* target) {
    return bounds(target->worldTransform(), Rect({}, target->size()));
}

static bool isOnScreen(const Node* target) {
    Vec2 middle = boxOf(target).center();
    bool isInside = Rect({}, View::visibleSize()).contains(middle);
    while (isInside && (target = target->parent())) isInside = target->letsTouchThrough(middle);
    return isInside;
}

// Pages come and go with animations, so what is missing may be on its way.
void LobbyTutorial::update(float seconds) {
    Node::update(seconds);
    size_t dialogs = cDialog::_dialogList.size();
    if (dialogs < _openDialogs) return leave();
    _openDialogs = dialogs;
    Ref<Node> target = _step.target ? _step.target() : nullptr;
    if (target && isUsable(target) && !isCovered(target)) {
        bringIntoView(target);
        if (isOnScreen(target)) return pointAt(target);
    }
    holdFingers();
    if ((_patience -= seconds) > 0) return;
    if (_step.target && !(target && isCovered(target))) finish();
    leave();
}

// --- On the screen

void LobbyTutorial::pointAt(Node* target) {
    constexpr float kLight = 100;
    _patience = kPatience;
    bool isToTouch = _step.task != TASK_TOUCH_STOPPED;
    Rect box = boxOf(target);
    Size touch{std::min(box.width, kTouch), std::min(box.height, kTouch)};
    if (isToTouch) _hand->letPass(box.center(), touch);  // what has just come still grows
    if (box.center() == _point) return;
    _point = box.center();
    _shadow->setLight(_point, kLight);
    if (!_step.text.empty()) explainAt(_point);
    if (!isToTouch) return;
    _hand->play(_point, touch);
    turnHand();
}

// It comes from below, and from the right; from the other side where it would hang out of the screen.
void LobbyTutorial::turnHand() {
    constexpr float kHand = 60;
    bool isFromAbove = _point.y < kHand;
    _hand->setRotate(isFromAbove ? 180 : 0);
    _hand->setFlip(isFromAbove ? _point.x < kHand : _point.x > View::visibleSize().width - kHand);
}

// Towards the middle of the screen, where there is room.
void LobbyTutorial::explainAt(Vec2 point) {
    constexpr Vec2 kAside{100, 120};
    constexpr float kHalfHeight = 52;
    Vec2 middle = Vec2{View::visibleSize().width, View::visibleSize().height} / 2;
    bool isLeft = point.x > middle.x, isAbove = point.y < middle.y && !_step.isTextBelow;
    if (!_info->isVisible()) _info->setText(_step.text);
    _info->setPosition({point.x + (isLeft ? -kAside.x : kAside.x),
                        std::max(point.y + (isAbove ? kAside.y : -kAside.y), kHalfHeight)});
    _info->setDirection((isAbove ? 2 : 0) + (isLeft ? 1 : 0));
}

void LobbyTutorial::holdFingers() {
    _point = kNowhere;
    _shadow->setVisible(false);
    _info->setVisible(false);
    _hand->play(kNowhere, {});
}

// The lists around it rest meanwhile.
void LobbyTutorial::bringIntoView(Node* target) {
    bool isSeen = isOnScreen(target);
    for (Node* around = target->parent(); around; around = around->parent()) {
        auto* list = dynamic_cast<ScrollView*>(around);
        if (!list) continue;
        if (!isSeen) {
            Vec2 middle{list->size().width / 2, list->size().height / 2};
            list->stopScrolling();
            list->setInnerPosition(list->innerPosition() + middle - list->toNode(boxOf(target).center()));
        }
        if (!list->isTouchable()) continue;
        list->setTouchable(false);
        _heldLists.emplace_back(list);
    }
}

void LobbyTutorial::letScroll() {
    for (auto& list : _heldLists)
        if (list) list->setTouchable(true);
    _heldLists.clear();
}

// --- What scripts share

LobbyTutorial::Target LobbyTutorial::inLobby(const char* path) {
    return [path]() -> Node* {
        auto* lobby = sLobby::getInstance();
        return lobby ? lobby->getUI()->find(path) : nullptr;
    };
}

LobbyTutorial::Target LobbyTutorial::tab(const char* page) {
    return [page]() -> Node* {
        auto* lobby = sLobby::getInstance();
        return lobby && lobby->getBotBar() ? lobby->getBotBar()->getTab(page) : nullptr;
    };
}

std::string LobbyTutorial::words(const char* textKey) {
    return cText::getText(text_main, textKey);
}

void LobbyTutorial::mark(const char* key, int value) {
    cDataBase::getTable(db_misc)->setInt(key, value);
}
