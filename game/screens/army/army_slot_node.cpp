#include "game/screens/army/army_slot_node.h"

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/rules/army/army_data.h"
#include "game/ui/layout_parts.h"

void cArmySlotNode::setArmyData(const cArmyData* army) {
    setPartPicture(owner(), "border", army->getBorder());
    setPartPicture(owner(), "sprIcon", army->getIconPromote(1, ""));
    setPartPicture(owner(), "icon_type", army->getClassTypeIcon());
    setPartText(owner(), "lblLevel", format(cText::getText(text_main, "txt_level_arg"), army->getCurLevel()));
}
