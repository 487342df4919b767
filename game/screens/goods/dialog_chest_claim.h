// Shows rewards one after the other. A new cat comes first, in full size.
#pragma once

#include "game/screens/goods/dialog_rewards.h"

class cDialogChestClaim : public cDialogRewards {
public:
    static cDialogChestClaim* create() { return make<cDialogChestClaim>(); }
    cDialogChestClaim() : cDialogRewards("dialogs/chest_reward/reward_node.csb") {}
    bool init() { return cDialog::init("dialogs/chest_rewards.csb"); }

    // Without chests, which show themselves when this one has gone.
    void load(const cListUnitContent& rewards);
    bool isEmpty() const { return _listGift.empty(); }

    void onEnter() override;
    void onExit() override;

private:
    void begin() override;
    bool showUnit();
    void showFirst();
    bool canGoOn() const override;
    void showCard(const cUnitContent& gift) override;
    void showRemain();
    void finish() override;
    void leave();

    Weak<cNodeAction> _rewardRemain;
};
