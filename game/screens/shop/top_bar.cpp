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
#include "game/rules/goods/currency.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/game_config.h"
#include "game/screens/pages.h"
#include "game/screens/shop/dialog_shop_item.h"
#include "game/ui/counting.h"
#include "game/ui/messages.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"

// --- What layouts and events call a currency

// "lbl" is lblGold.
static std::string partOf(const Currency& money, const char* prefix) {
    std::string name = money.id;
    name[0] = char(std::toupper(name[0]));
    return prefix + name;
}

static int amountOf(const Currency& money) {
    return (player().*money.get)();
}

static std::string written(const Currency& money, int64_t amount) {
    return money.isLarge ? cUtils::ConvertMinimizeNumber(amount) : cUtils::ConvertDotNumber(amount, ".");
}

static void count(Text* label, const Currency& money, int from, int to) {
    auto* counting = HPCounting::create(0.7f, from, to);
    counting->_dotted = true;
    label->run(act::sequence({counting, act::call([=, &money] { label->setText(written(money, to)); })}));
}

static void showChange(Text* label, int change, const Currency& money, float aside) {
    Node* effect = cGameUtils::createDiamondEffect(change, money.id)->owner();
    effect->setPosition(label->position() + Vec2{aside, 0});
    label->parent()->addChild(effect);
}

static bool openShop(void (cDialogShopItem::*scrollToShelf)()) {
    if (cGameUtils::checkIsBanned()) return false;
    auto* features = cSingleton<cUnlockFeature>::GetInstance();
    if (features->isUnlocked(feature_shop)) {
        cLobbyPage::get("shop").enter();
        auto* shop = cDialog::find<cDialogShopItem>();
        if (shop) (shop->*scrollToShelf)();
        return shop;
    }
    int stage = features->getLevelUnlock(feature_shop);
    cGameUtils::showRefusal(format(cText::getText(text_main, "txt_unlock_feature"), stage));
    return false;
}

static void wireShop(Node* bar, const Currency& money, const std::function<void()>& open) {
    std::string plus = partOf(money, "btnBuy");
    for (const std::string& name : {std::string("bg_") + money.id, plus}) {
        if (auto* touch = bar->find<Widget>(name))
            touch->onClick([open] {
                cSound::playClick();
                open();
            });
    }
    if (Node* sign = bar->find(plus)) sign->setVisible(cLobbyPage::get("shop").isOpen());
}

// --- The whole wallet

void cTopBar::onAdd() {
    Size screen = View::visibleSize();
    owner()->setScale(0.8f);
    owner()->setPosition({screen.width / 2, screen.height});
    for (const Currency& money : Currency::all())
        _purses.push_back({&money, owner()->find<Text>(partOf(money, "lbl"))});
    wireShop(owner(), *Currency::find("gold"), [this] { buyGold(); });
    wireShop(owner(), *Currency::find("diamond"), [this] { buyDiamond(); });
    addDBListener(db_user, [this] {
        if (_isEnabled) updateInfos();
    });
    owner()->listen(event_wallet_moves, [this](const Event& event) { setEnableRefesh(event.number == 1); });
    updateInfos();
}

void cTopBar::updateInfos() {
    for (auto& [money, label, shown] : _purses) {
        int before = std::exchange(shown, amountOf(*money));
        if (!label || (!_isFirst && before == shown)) continue;
        if (_isFirst || money->isLarge) label->setText(written(*money, shown));
        if (_isFirst) continue;
        showChange(label, shown - before, *money, 0);
        label->stopAllActions();
        cGameUtils::runActionScale(label, 0.8f, false, 0.6f);
        if (!money->isLarge) count(label, *money, before, shown);
    }
    _isFirst = false;
}

void cTopBar::setEnableRefesh(bool on) {
    _isEnabled = on;
    if (on) updateInfos();
}

void cTopBar::buyGold() {
    openShop(&cDialogShopItem::scrollToGold);
}
void cTopBar::buyDiamond() {
    openShop(&cDialogShopItem::scrollToDiamond);
}

// --- A single purse

cTopBarGold::cTopBarGold() : cTopBarPurse("gold", &cDialogShopItem::scrollToGold) {}
cTopBarDiamond::cTopBarDiamond() : cTopBarPurse("diamond", &cDialogShopItem::scrollToDiamond) {}

cTopBarPurse::cTopBarPurse(const char* money, void (cDialogShopItem::*scrollToShelf)())
    : _money(*Currency::find(money)), _scrollToShelf(scrollToShelf) {}

void cTopBarPurse::onAdd() {
    wireShop(owner(), _money, [this] {
        if (_isTouchable && openShop(_scrollToShelf) && _callBackOpenShop) _callBackOpenShop();
    });
    _label = owner()->find<Text>(partOf(_money, "lbl"));
    if (!_label) return;
    _restScale = _label->scale();
    _label->setText(written(_money, amountOf(_money)));
    owner()->listen(_money.spent, [this](const Event& event) { showSpent(int(event.number)); });
    owner()->listen(_money.earned, [this](const Event& event) { showEarned(int(event.number)); });
}

void cTopBarPurse::setEnableTouch(bool on) {
    _isTouchable = on;
    if (Node* plus = owner()->find(partOf(_money, "btnBuy"))) cUtils::setBright(plus, on);
}

void cTopBarPurse::setEnableRefesh(bool on) {
    _isEnabled = on;
    if (int change = on ? std::exchange(_keptBack, 0) : 0) showEarned(change);
}

void cTopBarPurse::showSpent(int change) {
    int shown = amountOf(_money) - _keptBack;
    pulse(change, 0);
    count(_label, _money, shown - change, shown);
}

void cTopBarPurse::showEarned(int change) {
    if (!_isEnabled) {
        _keptBack += change;
        return;
    }
    _label->setText(written(_money, amountOf(_money)));
    pulse(change, 30);
}

void cTopBarPurse::pulse(int change, float aside) {
    _label->stopAllActions();
    showChange(_label, change, _money, aside);
    cGameUtils::runActionScale(_label, _restScale + 0.2f, false, _restScale);
}
