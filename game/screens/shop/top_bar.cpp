#include "game/screens/shop/top_bar.h"

#include "engine/base/text.h"
#include "engine/draw/view.h"
#include "engine/widgets/widget.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/pages.h"
#include "game/screens/shop/dialog_shop_item.h"
#include "game/ui/counting.h"
#include "game/ui/game_utils.h"
#include "game/ui/node_action.h"

// --- The currencies, as cGameUtils::createDiamondEffect numbers them

static std::string dotted(int64_t amount) {
    return cUtils::ConvertDotNumber(amount, ".");
}

struct Currency {
    const char *label, *ground, *plus;
    int (cUserProfiler::*amount)() const;
    std::string (*write)(int64_t);
    const char *earned, *spent;
    bool isCounting;  // runs to its new value
};
constexpr Currency kCurrencies[]{
    {"lblGold", "bg_gold", "btnBuyGold", &cUserProfiler::getCurGold, &cUtils::ConvertMinimizeNumber,
     event_gold_added, event_gold_reduced, false},
    {"lblDiamond", "bg_diamond", "btnBuyDiamond", &cUserProfiler::getCurDiamond, &dotted, event_diamond_added,
     event_diamond_reduced, true},
    {"lblCrystal", nullptr, nullptr, &cUserProfiler::getCurCrystal, &dotted, nullptr, nullptr, true},
};

static int amountOf(int kind) {
    return (cSingleton<cUserProfiler>::GetInstance()->*kCurrencies[kind].amount)();
}

static std::string wordsOf(int kind) {
    return kCurrencies[kind].write(amountOf(kind));
}

static void count(Text* label, int kind, int from, int to) {
    auto* counting = HPCounting::create(0.7f, from, to);
    counting->_dotted = true;
    label->run(act::sequence({counting, act::call([=] { label->setText(kCurrencies[kind].write(to)); })}));
}

static void showChange(Text* label, int change, int kind, float aside) {
    Node* effect = cGameUtils::createDiamondEffect(change, kind)->owner();
    effect->setPosition(label->position() + Vec2{aside, 0});
    label->parent()->addChild(effect);
}

// At the currency's shelf.
static bool openShop(int kind) {
    if (cGameUtils::checkIsBanned()) return false;
    auto* features = cSingleton<cUnlockFeature>::GetInstance();
    if (features->isUnlocked(feature_shop)) {
        cLobbyPage::get("shop").enter();
        auto* shop = cDialog::find<cDialogShopItem>();
        if (shop) kind == 0 ? shop->scrollToGold() : shop->scrollToDiamond();
        return shop;
    }
    int stage = features->getLevelUnlock(feature_shop);
    cGameUtils::showRefusal(format(cText::getText(text_main, "txt_unlock_feature"), stage));
    return false;
}

static void wireShop(Node* bar, const Currency& currency, const std::function<void()>& open) {
    for (const char* name : {currency.ground, currency.plus}) {
        if (auto* touch = name ? bar->find<Widget>(name) : nullptr)
            touch->onClick([open] {
                cSound::playClick();
                open();
            });
    }
    if (Node* plus = currency.plus ? bar->find(currency.plus) : nullptr)
        plus->setVisible(cLobbyPage::get("shop").isOpen());
}

// --- The whole wallet

void cTopBar::onAdd() {
    Size screen = View::visibleSize();
    owner()->setScale(0.8f);
    owner()->setPosition({screen.width / 2, screen.height});
    for (size_t kind = 0; kind < _purses.size(); ++kind)
        _purses[kind].label = owner()->find<Text>(kCurrencies[kind].label);
    wireShop(owner(), kCurrencies[0], [this] { buyGold(); });
    wireShop(owner(), kCurrencies[1], [this] { buyDiamond(); });
    addDBListener(db_user, [this] {
        if (_isEnabled) updateInfos();
    });
    owner()->listen(event_wallet_moves, [this](const Event& event) { setEnableRefesh(event.number == 1); });
    updateInfos();
}

void cTopBar::updateInfos() {
    for (int kind = 0; kind < int(_purses.size()); ++kind) {
        auto& [label, shown] = _purses[size_t(kind)];
        int before = std::exchange(shown, amountOf(kind));
        if (!label || (!_isFirst && before == shown)) continue;
        label->setText(wordsOf(kind));
        if (_isFirst) continue;
        showChange(label, shown - before, kind, 0);
        label->stopAllActions();
        cGameUtils::runActionScale(label, 0.8f, false, 0.6f);
        if (kCurrencies[kind].isCounting) count(label, kind, before, shown);
    }
    _isFirst = false;
}

void cTopBar::setEnableRefesh(bool on) {
    _isEnabled = on;
    if (on) updateInfos();
}

void cTopBar::buyGold() {
    openShop(0);
}
void cTopBar::buyDiamond() {
    openShop(1);
}

// --- A single purse

void cTopBarPurse::onAdd() {
    const Currency& currency = kCurrencies[_kind];
    wireShop(owner(), currency, [this] {
        if (_isTouchable && openShop(_kind) && _callBackOpenShop) _callBackOpenShop();
    });
    _label = owner()->find<Text>(currency.label);
    if (!_label) return;
    _restScale = _label->scale();
    _label->setText(wordsOf(_kind));
    owner()->listen(currency.spent, [this](const Event& event) { showSpent(int(event.number)); });
    owner()->listen(currency.earned, [this](const Event& event) { showEarned(int(event.number)); });
}

void cTopBarPurse::setEnableTouch(bool on) {
    _isTouchable = on;
    if (Node* plus = owner()->find(kCurrencies[_kind].plus)) cUtils::setBright(plus, on);
}

void cTopBarPurse::setEnableRefesh(bool on) {
    _isEnabled = on;
    if (int change = on ? std::exchange(_keptBack, 0) : 0) showEarned(change);
}

void cTopBarPurse::showSpent(int change) {
    int shown = amountOf(_kind) - _keptBack;
    pulse(change, 0);
    count(_label, _kind, shown - change, shown);
}

void cTopBarPurse::showEarned(int change) {
    if (!_isEnabled) {
        _keptBack += change;
        return;
    }
    _label->setText(wordsOf(_kind));
    pulse(change, 30);
}

void cTopBarPurse::pulse(int change, float aside) {
    _label->stopAllActions();
    showChange(_label, change, _kind, aside);
    cGameUtils::runActionScale(_label, _restScale + 0.2f, false, _restScale);
}
