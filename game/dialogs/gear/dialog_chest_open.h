// Opens a chest before the player's eyes.
#pragma once

#include "game/dialogs/gear/dialog_rewards.h"

class cDialogChestOpen : public cDialogRewards {
public:
    static cDialogChestOpen* create() { return make<cDialogChestOpen>(); }
    bool init() { return cDialog::init("dialogs/chest_rewards_2.csb"); }

    void loadUnitContent(const cListUnitContent& contents, const std::string& chestId);  // grants them all

    void onEnter() override;

private:
    void showCard(const cUnitContent& gift) override;
    void showSummary();

    std::string _chestId;
};
