// The wallet: above the lobby, and single purses on the pages that sell something.
#pragma once

#include <array>
#include <functional>

#include "engine/widgets/text.h"
#include "game/core/data_listener.h"

// All three currencies. A change is shown as it happens.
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
        Weak<Text> label;
        int shown = 0;
    };
    std::array<Purse, 3> _purses;  // gold, diamonds, crystals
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
    explicit cTopBarPurse(int kind) : _kind(kind) {}

private:
    void showSpent(int change);
    void showEarned(int change);
    void pulse(int change, float aside);

    int _kind;
    Weak<Text> _label;
    float _restScale = 1;
    bool _isTouchable = true, _isEnabled = true;
    int _keptBack = 0;
};

class cTopBarGold : public cTopBarPurse {
public:
    cTopBarGold() : cTopBarPurse(0) {}
};

class cTopBarDiamond : public cTopBarPurse {
public:
    cTopBarDiamond() : cTopBarPurse(1) {}
};
