// Hands rewards to the player, one after the other. Each is granted at the moment when it is shown.
#pragma once

#include <vector>

#include "game/content/unit_content.h"
#include "game/dialogs/dialog.h"

class cDialogChestClaim : public cDialog {
public:
    static cDialogChestClaim* create() { return make<cDialogChestClaim>(); }
    bool init() { return cDialog::init("dialogs/chest_rewards.csb"); }

    // Over the running scene, for what the player has been given already.
    static void showRewards(std::vector<cUnitContent> rewards);

    void acquireGift(const cUnitContent& reward) { _listGift.push_back(reward); }
    Callback _callBackExit;  // it has left the scene

    void onEnter() override;
    void onExit() override;
    void onKeyRelease() override {}  // rewards are not to be missed

private:
    void showNext();
    void grant(const cUnitContent& reward) const;

    std::vector<cUnitContent> _listGift;
    size_t _next = 0;
    bool _isGranted = false;
};
