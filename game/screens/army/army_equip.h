// A slot of an army for a piece of gear or a gem. A tap leads to what fits there.
#pragma once

#include <functional>
#include <string>

#include "engine/scene/node.h"

class cArmyData;

class cArmyEquip : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmyEquip";
    cArmyEquip() { setName(COMPONENT_NAME); }

    void setType(int kind, int gemSlot = -1);  // of eEquipment; first of all
    void setArmyId(const std::string& armyId);
    void setUnlock();
    void setLockLevel(int level);  // closed until the army reaches it

    void equipWeapon(int position);  // in the kind's sheet; the old piece goes back to the bag
    void unEquip();
    int getBetterId() const { return _betterId; }  // the best piece in the bag that beats this one, or -1

    std::function<void()> _callBackChange;  // the army wears something else

    void onAdd() override;

private:
    bool isGem() const { return _gemSlot != -1; }
    bool isEmpty() const { return isGem() ? _gemId.empty() : _equipId == -1; }
    void load();
    void press();
    void openPiece();
    void openList();
    void changed();

    int _kind = -1, _gemSlot = -1, _lockLevel = 0;
    int _equipId = -1, _betterId = -1;
    std::string _gemId;
    cArmyData* _army = nullptr;
};
