#include "game/ui/dialogs/dialog.h"

#include <algorithm>

#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/widgets/widget.h"
#include "game/core/sound.h"
#include "game/ui/resources_ex.h"

void cDialog::addToScene(cDialog* dialog) {
    constexpr int kOverScene = 999;
    if (Loop::scene()) Loop::scene()->addChild(dialog, kOverScene);
}

cDialog::cDialog() {
    onBackKey([this] {
        onKeyRelease();
        return true;
    });
}

bool cDialog::init(const std::string& layout) {
    if (layout.empty()) return true;
    _actionUI = cSingleton<cResourcesEx>::GetInstance()->createWithURL(layout);
    addChild(getUI());
    return true;
}

Node* cDialog::getUI() const {
    return _actionUI ? _actionUI->owner() : nullptr;
}

cNodeAction* cDialog::getActionUI() const {
    return _actionUI;
}

void cDialog::onEnter() {
    _dialogList.push_back(this);
}

void cDialog::onExit() {
    leaveList();
}

void cDialog::leaveList() {
    auto place = std::find(_dialogList.begin(), _dialogList.end(), this);
    if (place != _dialogList.end()) _dialogList.erase(place);
}

static void call(const cDialog::Callback& callback) {
    if (auto copy = callback) copy();  // which may replace itself
}

void cDialog::show() {
    _actionUI->playActionNoLoop("show", [this] { call(_callBackShow); });
}

void cDialog::hide() {
    leaveList();
    _actionUI->playActionNoLoop("hide", [this] { close(); });
}

void cDialog::close() {
    leaveList();
    call(_callBackClose);
    removeFromParent();
}

bool cDialog::isHiding() const {
    return _actionUI && _actionUI->isPlaying("hide");
}

bool cDialog::isMoving() const {
    return _actionUI && _actionUI->isPlaying();
}

void cDialog::onKeyRelease() {
    if (isHiding()) return;
    cSound::playClick();
    hide();
}

void cDialog::onPress(const std::string& path, Callback pressed) {
    auto* button = getUI()->find<Widget>(path);
    if (!button) return;
    button->onClick([this, pressed = std::move(pressed)] {
        if (isMoving()) return;
        cSound::playClick();
        pressed();
    });
}

void cDialog::onPressAlways(const std::string& path, Callback pressed) {
    auto* button = getUI()->find<Widget>(path);
    if (!button) return;
    button->onClick([this, pressed = std::move(pressed)] {
        if (isHiding()) return;
        cSound::playClick();
        pressed();
    });
}

void cDialog::addInfo(const std::string& button, const std::string& layout) {
    Node* info = getUI()->find("infomation");
    if (!info) return;
    auto* action = cNodeAction::create(layout);
    info->addComponent(action);
    info->setVisible(false);
    if (auto* opener = getUI()->find<Widget>(button))
        opener->onClick([info, action] {
            if (info->isVisible()) return;
            cSound::playClick();
            info->setVisible(true);
            action->playActionNoLoop("show");
        });
    if (auto* ground = info->find<Widget>("bg"))
        ground->onClick([action] {
            if (action->isPlaying()) return;
            cSound::playClick();
            action->setAutoHideAnim("hide");
        });
}
