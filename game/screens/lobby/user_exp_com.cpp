#include "game/screens/lobby/user_exp_com.h"

#include <utility>

#include "engine/base/text.h"
#include "engine/draw/view.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/player/user_level.h"
#include "game/screens/goods/dialog_chest_claim.h"
#include "game/screens/goods/dialog_chest_open.h"
#include "game/screens/goods/dialog_level_up.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/screens/goods/summary_gifts.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/place_title.h"
#include "game/screens/pages.h"
#include "game/ui/counting.h"

static cUserLevel& level() {
    return *cSingleton<cUserLevel>::GetInstance();
}

namespace {
// What the bar has shown last, also in former lobbies. Another player's begins anew.
struct ShownLevel : DroppedAtReload {
    int level = ::level().getCurLevel(), exp = ::level().getCurExp();
};
}

static ShownLevel& shown() {
    return *cSingleton<ShownLevel>::GetInstance();
}

void cUserExpCom::begin() {
    shown();
}

static int percent(int exp) {
    int most = level().getExpRequire();
    return most > 0 ? int(int64_t(exp) * 100 / most) : 0;
}

void cUserExpCom::onAdd() {
    owner()->setScale(0.8f);
    owner()->setPosition({0, View::visibleSize().height});
    _touch = owner()->find<Widget>("touch");
    if (!_touch) return;
    _lblLevel = _touch->find<Text>("lblLevel");
    _lblExp = _touch->find<Text>("lblExp");
    _bar = _touch->find<LoadingBar>("loading");
    _touch->onClick([this] {
        cSound::playClick();
        level()._expPendingEffect = 0;  // the page tells it
        shown() = ShownLevel();
        loadCurExp();
        cLobbyPage::get("levels").enter();
    });
    owner()->listen(event_level_up, [this](const Event&) {  // a reward's dialog may be about to open
        owner()->after(0, "level up", [this] { showLevelUp(); });
    });
    owner()->listen(event_level_gift, [this](const Event&) { loadNotify(); });
    owner()->listen(event_exp_gained, [this](const Event&) {
        if (!cDialog::find<cDialogChestOpen>()) loadExp();  // which asks for it card by card
    });
    if (level()._expPendingEffect == 0) shown() = ShownLevel();  // the player has left while it flew
    loadCurExp();
    loadNotify();
}

// Who hands something out is not interrupted: the next visit of the lobby tells it.
void cUserExpCom::showLevelUp() {
    bool isBusy = cDialog::find<cDialogUnlockNewCat>() || cDialog::find<cDialogChestClaim>() ||
                  cDialog::find<cSummaryGifts>() || cDialog::find<cDialogChestOpen>();
    if (isBusy || !level().getIsUserLevelUp()) return;
    level().setIsUserLevelUp(false);
    cDialog::createDialog<cDialogLevelUp>();
}

void cUserExpCom::loadNotify() {
    bool hasGift = cLobbyPage::get("levels").isOpen() && level().hasGiftToClaim();
    showBadge(owner()->find("notify"), 0, hasGift ? Mark::Due : Mark::None);
}

void cUserExpCom::loadExp() {
    if (auto* lobby = sLobby::getInstance()) lobby->updateEffectLevelPoint();
}

void cUserExpCom::loadCurExp() {
    int exp = shown().level == level().getCurLevel() ? shown().exp : 0;  // a new one begins with nothing
    if (_lblLevel) _lblLevel->setText(std::to_string(level().getCurLevel()));
    bool isMax = level().isMaxLevel();
    if (_lblExp)
        _lblExp->setText(isMax ? cText::getText(text_ui, "max")
                               : format("%d/%d", exp, level().getExpRequire()));
    if (_bar) _bar->setPercent(isMax ? 100 : float(percent(exp)));
}

void cUserExpCom::playAnimGetExp() {
    constexpr float kFlight = 2;  // seconds
    if (!_touch || !_lblLevel) return;
    _touch->setEnabled(false);
    _lblLevel->stopAllActions();
    _lblLevel->run(act::sequence({act::delay(kFlight), act::call([this] { playAnimExp(); })}));
}

void cUserExpCom::playAnimExp() {
    ShownLevel before = std::exchange(shown(), ShownLevel());
    _touch->setEnabled(true);
    bool isLevelUp = shown().level > before.level;
    if (!_bar || !_lblExp || level().isMaxLevel() || (!isLevelUp && shown().exp == before.exp))
        return loadCurExp();
    _lblLevel->setText(std::to_string(shown().level));
    auto* counting = HPCounting::create(0.75f, isLevelUp ? 0 : before.exp, shown().exp);
    counting->_suffix = format("/%d", level().getExpRequire());
    _lblExp->stopAllActions();
    _lblExp->run(counting);
    _bar->stopAllActions();
    int from = int(_bar->percent()), to = percent(shown().exp);
    auto fill = [](float seconds, int start, int end) { return LoadingTo::create(seconds, start, end, {}); };
    auto* done = act::call([this] { loadCurExp(); });
    _bar->run(isLevelUp ? act::sequence({fill(0.5f, from, 100), fill(0.5f, 0, to), done})
                        : act::sequence({fill(1, from, to), done}));
}
