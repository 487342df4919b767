// Opens a chest before the player's eyes, and turns its rewards over one by one.
#pragma once

#include "engine/widgets/particles.h"
#include "game/screens/goods/dialog_rewards.h"

class cParticleList;

class cDialogChestOpen : public cDialogRewards {
public:
    static cDialogChestOpen* create() { return make<cDialogChestOpen>(); }
    cDialogChestOpen() : cDialogRewards("dialogs/chest_reward/reward_node_2.csb") {}
    bool init() { return cDialog::init("dialogs/chest_rewards_2.csb"); }

    void loadUnitContent(const cListUnitContent& contents, const std::string& chestId);
    bool isAcquireAll() const { return !hasNext(); }  // all cards have been turned

    void onEnter() override;
    void update(float) override;  // while it waits for its turn

private:
    void open();
    void begin() override;
    bool canGoOn() const override;
    void showCard(const cUnitContent& gift) override;
    void showChest(const std::string& picture);
    void takeFromChest();
    void finish() override;
    void showSummary();

    std::string _chestId;
    Weak<cNodeAction> _chestAction;
    Weak<Particles> _particleTouch;
    Weak<cParticleList> _particles;
    bool _isFirst = true, _isNewUnit = false;  // the card on show
};
