#include "game/ui/dialogs/dialog.h"

#include <algorithm>
#include <utility>

#include "engine/scene/loop.h"
#include "engine/widgets/widget.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/info_panel.h"
#include "game/ui/resources_ex.h"
#include "game/ui/scene.h"

void cDialog::addToScene(cDialog* dialog) {
    constexpr int kBelowWallet = 999, kOverWallet = 9999;
    int z = dialog->_around.wallet.value_or(false) ? kBelowWallet : kOverWallet;
    if (Loop::scene()) Loop::scene()->addChild(dialog, z);
}

cDialog::cDialog(Around around) : _around(around) {
    onBackKey([this] {
        if (_isCovered) return false;
        onKeyRelease();
        return true;
    });
}

bool cDialog::init(const std::string& layout) {
    if (layout.empty()) return true;
    _actionUI = layouts().createWithURL(layout);
    addChild(getUI());
    cUtils::autoAlignment(getUI());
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
    arrange();
}

void cDialog::onExit() {
    leaveList();
    if (_dialogList.empty()) arrange();  // else the scene may be leaving with all of them
}

void cDialog::leaveList() {
    auto place = std::find(_dialogList.begin(), _dialogList.end(), this);
    if (place != _dialogList.end()) _dialogList.erase(place);
}

void cDialog::comeUp() {
    if (_dialogList.back() == this) return;
    leaveList();
    _dialogList.push_back(this);
    setZ(z() + 1), setZ(z() - 1);  // over its equals
    arrange();
}

// --- What is around it

void cDialog::setAround(Around around) {
    _around = around;
    arrange();
}

static void showBanner(bool isWanted) {
    static bool isShown = false;
    if (std::exchange(isShown, isWanted) == isWanted) return;
    isWanted ? qmxAdReward::showAdBanner() : qmxAdReward::hideAdBanner();
}

// Reckoned anew from those that are open, so that nothing stays hidden by who has gone.
void cDialog::arrange() {
    Around all;
    std::vector<Weak<cDialog>> back;
    for (size_t i = _dialogList.size(); i-- > 0;) {
        cDialog* dialog = _dialogList[i];
        bool isCovered = all.below == ALL_HIDDEN;
        if (std::exchange(dialog->_isCovered, isCovered) != isCovered) {
            if (Node* ui = dialog->getUI()) ui->setVisible(!isCovered);
            if (!isCovered) back.emplace_back(dialog);
        }
        all.below = std::max(all.below, dialog->_around.below);
        if (!all.wallet) all.wallet = dialog->_around.wallet;
        if (!all.banner) all.banner = dialog->_around.banner;
    }
    showBanner(all.banner.value_or(false));
    if (auto* scene = dynamic_cast<sScene*>(Loop::scene()))
        scene->onDialogs(all.below == SHOWN, all.wallet.value_or(true));
    for (auto& dialog : back)
        if (dialog) dialog->reload();
}

// --- It comes and goes

static void call(const cDialog::Callback& callback) {
    if (auto copy = callback) copy();  // which may replace itself
}

void cDialog::show() {
    _actionUI->playActionNoLoop("show", [this] { call(_callBackShow); });
}

void cDialog::hide() {
    leaveList();
    arrange();
    _actionUI->playActionNoLoop("hide", [this] { close(); });
}

void cDialog::close() {
    leaveList();
    arrange();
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
    addInfoPanel(info, layout);
    if (auto* opener = getUI()->find<Widget>(button))
        opener->onClick([info] {
            if (info->isVisible()) return;
            cSound::playClick();
            toggleInfoPanel(info);
        });
}
