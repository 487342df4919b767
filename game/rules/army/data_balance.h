// The game's balance: its global numbers, and the armies, talents and upgrade tables, which it owns.
#pragma once

#include <array>
#include <memory>

#include "game/core/expo_value.h"
#include "game/core/singleton.h"
#include "game/rules/army/army_list_data.h"
#include "game/rules/army/army_upgrade.h"
#include "game/rules/army/talents_list.h"

// How the hand of cards is drawn in battle.
struct cCardRandomRule {
    int stageCardEnemy = 0;
    int numCardRandomLoop = 1;
    int numCardSpellLoop = 1;
};

// Reached through balance().
class cDataBalance : public DroppedAtReload {
public:
    void load();  // once the tables are read and the save sets loaded

    cArmyListData* armyList() const { return _armyList.get(); }  // all of these are null before load()
    cTalentsList* talentList() const { return _talentList.get(); }
    cArmyUpgrade* getArmyUpgrade() const { return _armyUpgrade.get(); }
    cCardRandomRule* getCardRandomInfo() const { return _cardRandomInfo.get(); }

    int getPointLevel(int level) const;        // attribute points for an army level
    int getPointAttrRequire(int level) const;  // points to raise an attribute from this level
    int getSlotOnHand() const { return _slotOnHand; }
    void setSlotOnHand(int slots) { _slotOnHand = slots; }
    int getMaxEnemyClassic() const { return _maxEnemyClassic; }
    void setMaxEnemyClassic(int count) { _maxEnemyClassic = count; }
    int getMaxEnemyEndless() const { return _maxEnemyEndless; }
    void setMaxEnemyEndless(int count) { _maxEnemyEndless = count; }

    float chestPriceFactor = 1;                                  // on the shop's chests
    std::array<int, 5> slotCastleUpgrade{}, slotCastleReborn{};  // shown by the castle's slots

private:
    void loadBaseAttr();
    void loadCardRule();

    std::unique_ptr<cTalentsList> _talentList;
    std::unique_ptr<cArmyUpgrade> _armyUpgrade;
    std::unique_ptr<cArmyListData> _armyList;
    std::unique_ptr<cCardRandomRule> _cardRandomInfo;
    cExpoValue _pointLevel, _pointAttrRequire;
    int _slotOnHand = 0, _maxEnemyClassic = 0, _maxEnemyEndless = 0;
};

inline cDataBalance& balance() {
    return *cSingleton<cDataBalance>::GetInstance();
}
inline cArmyListData& armies() {
    return *balance().armyList();
}
