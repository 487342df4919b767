// The forge's anvil: three pieces of one kind become one of the next, several times over if the player wants.
#pragma once

#include <functional>

#include "game/rules/gear/equipment.h"
#include "game/ui/node_action.h"

class cMergeEquipNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cMergeEquipNode";
    static cMergeEquipNode* create() { return make<cMergeEquipNode>(); }
    cMergeEquipNode() { setName(COMPONENT_NAME); }

    void selectEquip(cEquipment piece);  // offers as many as the player can pay
    void refesh() { selectEquip(_piece); }
    void setCurNum(int count);
    void setFree(bool isFree);  // the next merge takes no money

    std::function<void()> _callBackMerge;  // it has been done

    void onAdd() override;

private:
    void loadPrice();
    void merge();
    void celebrate();

    cEquipment _piece;
    int _count = 1;
    bool _isFree = false;
    Weak<cNodeAction> _effect;
};
