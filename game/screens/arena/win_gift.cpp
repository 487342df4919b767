#include "game/screens/arena/win_gift.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"

// Every tenth tier begins another metal.
static constexpr int kTiersOfMetal = 10;

void cWinGift::drawTier(Node* node, const char* label, int tier) {
    size_t metal = std::min(size_t(tier / kTiersOfMetal), colours::kMetal.size() - 1);
    setPartPicture(node, "bg_level", format("pvp/bg_tier_%d.png", int(metal)));
    setPartText(node, label, std::to_string(tier));
    auto* number = node->find<Text>(label);
    if (!number) return;
    number->setTextColor(colours::kMetal[metal]);
    number->setShadow(colours::kMetalShadow[metal], {2, -2});
}

void cWinGift::drawStep() {
    if (Node* plate = owner()->find("step")) drawTier(plate, "lblCurGift", _step + 1);
}

bool cWinGift::isSpecial(bool ofPass) const {
    return ofPass && (_step + 1) % kTiersOfMetal == 0;
}
