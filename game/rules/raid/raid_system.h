// The board of the air ship's missions. Each day it brings new ones in place of those that nobody has begun,
// or that are over.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/core/singleton.h"
#include "game/rules/raid/air_ship.h"
#include "game/rules/raid/raid.h"

class cRaidSystem : public DroppedAtReload {
public:
    void loadRaid();  // builds the board, and renews it when its day is over
    const std::vector<cQuestRaid>& getListQuest() const { return _listQuest; }  // by slot
    int getNumRaid() const { return int(_listQuest.size()); }
    const cAirShip& getAirShip() const { return _airShip; }

    // All three send "raids_changed". The first sends one army for each slot, or nobody and false.
    bool startQuest(cQuestRaid quest, const std::vector<std::string>& armies);
    void shortenQuest(cQuestRaid quest, int seconds);  // the ad has been watched
    void finishQuest(cQuestRaid quest);                // claims it, once it is over
    void checkNotify();                                // the badge of those that have come back
    int getTimeToClaim() const;  // seconds until the next one does, -1 when none is on its way

    // --- The next renewal
    int getTimeToReset() const;  // game time
    int getTimeLeftReset() const;
    bool isCanShowAdsReset() const;       // an ad may bring it nearer, once a day
    void reduceTimeToReset(int seconds);  // the ad has been watched

    // --- Armies that are away
    bool isArmyInRaid(const std::string& armyId) const;
    void setArmyRaid(const std::string& armyId, bool isAway) { _armiesInRaid[armyId] = isAway; }

    // --- Places of the board
    // A mission that is unlocked, or one that has been claimed when no other is left.
    void generateQuest(int slot);
    std::string getQuestIDSlot(int slot) const;
    std::string getRaritySlot(int slot) const;
    void setQuestIDSlot(int slot, const std::string& rarity, const std::string& id);
    bool isQuestInProcess(const std::string& id) const;  // it is on the board
    bool isQuestDone(const std::string& id) const;       // it has been claimed; so has "-1"
    int getNumDone() const;                              // different missions that have been claimed

private:
    void loadSlot(int slot, bool isRenewal);
    std::vector<cQuestRaid> candidates() const;

    cAirShip _airShip;
    std::vector<cQuestRaid> _listQuest;
    bool _listPending = true;  // not built in this run
    std::map<std::string, bool> _armiesInRaid;
};
