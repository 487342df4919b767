// The wallet: above the lobby, and single purses on the pages that sell something.
#pragma once

#include <functional>
#include <vector>

#include "engine/widgets/text.h"
#include "game/core/data_listener.h"

struct Currency;
class cDialogShopItem;

// All currencies. A change is shown as it happens.
class cTopBar : public Component, public cDataListener {
public:
    static cTopBar* create() { return make<cTopBar>(); }

    void updateInfos();
    void setEnableRefesh(bool on);  // see cWalletPause

    void buyGold();
    void buyDiamond();

    void onAdd() override;
    void onRemove() override { cDataListener::onExit(); }

private:
    struct Purse {
        const Currency* money;
        Weak<Text> label;
        int shown = 0;
    };
    std::vector<Purse> _purses;
    bool _isFirst = true, _isEnabled = true;
};

// One currency on a page of its own, with a way to the shop.
class cTopBarPurse : public Component {
public:
    void setEnableTouch(bool on);
    void setEnableRefesh(bool on);            // while off, it keeps back what the player has earned
    std::function<void()> _callBackOpenShop;  // the page may want to leave

    void onAdd() override;

protected:
    cTopBarPurse(const char* money, void (cDialogShopItem::*scrollToShelf)());

private:
    void showSpent(int change);
    void showEarned(int change);
    void pulse(int change, float aside);

    const Currency& _money;
    void (cDialogShopItem::*_scrollToShelf)();
    Weak<Text> _label;
    float _restScale = 1;
    bool _isTouchable = true, _isEnabled = true;
    int _keptBack = 0;
};

class cTopBarGold : public cTopBarPurse {
public:
    cTopBarGold();
};

class cTopBarDiamond : public cTopBarPurse {
public:
    cTopBarDiamond();
};
