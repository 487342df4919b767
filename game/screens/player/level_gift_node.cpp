#include "game/screens/player/level_gift_node.h"

#include "game/ui/layout_parts.h"

void cLevelGiftNode::drawStep() {
    setPartText(owner(), "step/lblCurGift", std::to_string(_step + 1));
}
