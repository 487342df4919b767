#include "game/screens/army/army_slot_node.h"

#include "game/core/phrases.h"
#include "game/rules/army/army_data.h"
#include "game/ui/layout_parts.h"

void cArmySlotNode::setArmyData(const cArmyData* army) {
    setPartPicture(owner(), "border", army->getBorder());
    setPartPicture(owner(), "sprIcon", army->getIconPromote(1, ""));
    setPartPicture(owner(), "icon_type", army->getClassTypeIcon());
    setPartText(owner(), "lblLevel", levelText(army->getCurLevel()));
}
