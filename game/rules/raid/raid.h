// A mission of the air ship: armies that fit it go away for some hours, and come back with its gift.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "game/core/json.h"
#include "game/core/wait.h"

// What it asks for, and its clock.
class cRaid {
public:
    static constexpr int kMostSlots = 3;

    void load(const ulo::Json& mission, const std::string& id);

    void startTime();
    bool isRuning() const { return getTimeFinish() != 0; }  // also when it is over, until it is drawn again
    int getTimeFinish() const;                              // game time, 0 before the start
    int getTimeLeft() const;                                // in seconds
    bool isCanClaim() const { return isRuning() && getTimeLeft() == 0; }
    bool isCanShowAds() const;     // an ad may cut the time, once
    void reduceTime(int seconds);  // the ad has been watched
    void reload();                 // as if nobody had gone

    std::string _id;
    int _slotCount = 0;
    std::array<std::string, kMostSlots> _slotClass;  // "-1" for any
    std::array<int, kMostSlots> _slotLevel{};        // at least
    float _time = 0;                                 // in hours
    std::string _gift;                               // several, as tables write them

private:
    Wait journey() const;
};

// The mission in its place on the board, with the armies that are away for it.
class cQuestRaid {
public:
    bool loadQuest(const std::string& rarity, const std::string& id);  // false when the table has none such

    std::string getName() const;

    int getSlotIdx() const { return _slotIdx; }
    void setSlotIdx(int slot) { _slotIdx = slot; }

    std::string getArmySelect(int slot) const;
    void setArmySelect(int slot, const std::string& armyId);
    std::vector<std::string> getArmyInQuest() const;  // none before the start and after the claim

    // One army for each slot. False, and nobody goes, when one of them is away or the mission isn't new.
    bool startTime(const std::vector<std::string>& armies);
    bool finishQuest();  // brings the armies home, and gives and shows the gift. False before the end
    void reload();       // for the next time

    enum State { OPEN, CLAIMED };
    int getState() const;
    void setState(int state);

    std::string _id, _rarity;
    cRaid _raid;

private:
    int _slotIdx = 0;
};
