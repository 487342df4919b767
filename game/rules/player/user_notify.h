// The red dots and "new" marks that call for the player's attention. Marks that are not said to be saved stay
// in memory until one that is.
#pragma once

#include <string>

#include "game/core/singleton.h"

class cUserNotify {
public:
    // --- Armies that the player can improve
    void checkNotify();  // finds them; not saved
    bool isNotifyArmy(const std::string& id) const;
    bool isNotifyArmyClass(const std::string& classKey) const;  // the one chosen for the class

    // --- Badges of the lobby
    enum Badge { UNITS, GEMS, RAIDS };
    int getNotifyNum(int badge) const;
    void setNotifyNum(int badge, int count);  // not saved
    bool isNotifyFeature(int badge) const;
    void setNotifyFeature(int badge, bool on);  // not saved

    // --- New things. All of these are saved.
    bool isNotifyNewArmy() const;
    void setNewArmy(bool isNew);  // a new unit waits in the list
    bool isNotifyNewBag() const;
    void setNewBag(bool isNew);
    bool isNotifyGem(const std::string& id) const;
    void setNotifyGem(const std::string& id, bool isNew);
    bool isNewSkill(const std::string& itemId) const;
    void setNewSkill(const std::string& itemId, bool isNew);
    bool isNewUnlocked(const std::string& armyId) const;  // its card has not been played yet
    void setNewUnlocked(const std::string& armyId, bool isNew);

    // --- Seen things. All of these are saved.
    bool isNewFeature(const std::string& word) const;  // its first announcement has been shown
    void setNewFeature(const std::string& word, bool isShown);
    bool isNewEquipment(int kind, const std::string& id) const;  // not yet seen
    void setNewEquipment(int kind, const std::string& id);       // seen
};
