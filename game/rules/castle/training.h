// The barracks: armies train there for a while, and come back with experience. Of the two slots, slot 1 is
// for holders of the battle pass and brings more.
#pragma once

#include <cstdint>
#include <string>

class cListUnitContent;

// Belongs to the player's profile.
class cTraining {
public:
    static constexpr int kSlots = 2, kPremiumSlot = 1;

    // --- A training. Times are game seconds.
    std::string getArmyIdTrain(int slot) const;  // empty for a free slot
    int getTimeStartTrain(int slot) const;
    int getTimeEndTrain(int slot) const;
    int getTimeToTrain() const;  // in seconds, as the next ones
    int getTimeLeft(int slot) const;
    int getExpToAcquire(int slot) const;
    bool startTrain(int slot, const std::string& armyId);  // false for a slot that is taken
    int acquireTrain(int slot);  // frees the slot; the army gets the experience, also before the end
    bool isTraining() const;
    bool isTrainingFinish(int slot) const;
    int64_t getPriceToSkip(int slot) const;  // gold, to finish now
    int64_t getTotalPriceToSkip() const;
    [[nodiscard]] bool buyEnd(int slot);  // false when the player can't pay

    // --- The building, whose level counts from 1
    int getLevelBarrack() const;
    cListUnitContent getListUnitMaterial() const;  // for the next level
    void upgradeBarrack();                         // or tells the player what is missing
    // Also ends all trainings for gold, and hands out their experience. False when anything is missing.
    [[nodiscard]] bool buyUpgradeNow();
    int getLevelArmyLimit() const;  // armies below it may train
    int getNextLevelArmyLimit() const;
    int getNextExpToAcquire() const;
    int getBarrackRequire(int armyLevel) const;  // the next barrack level that allows it
};
