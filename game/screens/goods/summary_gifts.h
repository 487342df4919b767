// Shows once more, all together, what the player has just been given.
#pragma once

#include <string>
#include <vector>

#include "game/rules/goods/unit_content.h"
#include "game/rules/shop/wallet_pause.h"
#include "game/ui/dialogs/dialog.h"

class cSummaryGifts : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/summary_gifts.csb"); }
    void onEnter() override;
    void onKeyRelease() override {}

    void load(const std::vector<cUnitContent>& gifts);  // once

private:
    void addRow(int row, const std::vector<cUnitContent>& gifts, size_t count, float scale);
    Node* createIcon(const cUnitContent& gift, float scale);
    void leave();
    void announceLevel();

    std::vector<Weak<cNodeAction>> _icons;
    float _nextIcon = 0;  // seconds from one to the next
    cWalletPause _walletPause;
    std::string _armyUnlockId;
};

class cSummaryGiftsChest : public cSummaryGifts {
public:
    bool init() { return cDialog::init("dialogs/summary_gifts_2.csb"); }
    void setChestIcon(const std::string& picture);
};
