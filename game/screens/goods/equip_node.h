// A piece of gear: an icon at the end of a battle, or a cell to tap in the lists of the forge.
#pragma once

#include <functional>

#include "game/screens/goods/result_icon.h"

class cEquipNode : public cResultIcon {
public:
    static constexpr const char* COMPONENT_NAME = "cEquipNode";
    cEquipNode() { setName(COMPONENT_NAME); }
    static cEquipNode* createEquip(const cUnitContent& piece);

    void setEquip(const cUnitContent& piece);  // marked as new the first time that any cell shows it
    void setEquip(int kind, int position);     // with a badge when it can be merged
    void setNum(int count);
    int getKind() const { return _kind; }          // of eEquipment
    int getPosition() const { return _position; }  // in the kind's sheet
    std::function<void(cEquipNode*)> _callBackTouch;

    void onAdd() override;

private:
    int _kind = -1, _position = -1;
};
