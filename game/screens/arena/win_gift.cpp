#include "game/screens/arena/win_gift.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/ui/layout_parts.h"

// Every tenth tier begins another metal.
static constexpr int kTiersOfMetal = 10;
static constexpr std::array COLOR_RANK_GIFT{Color{255, 192, 165}, Color{203, 232, 255}, Color{255, 234, 124},
                                            Color{255, 193, 219}};
static constexpr std::array COLOR_RANK_GIFT_BORDER{Color{100, 33, 22}, Color{30, 49, 76}, Color{86, 31, 10},
                                                   Color{63, 0, 26}};

void cWinGift::drawTier(Node* node, const char* label, int tier) {
    size_t metal = std::min(size_t(tier / kTiersOfMetal), COLOR_RANK_GIFT.size() - 1);
    setPartPicture(node, "bg_level", format("pvp/bg_tier_%d.png", int(metal)));
    setPartText(node, label, std::to_string(tier));
    auto* number = node->find<Text>(label);
    if (!number) return;
    number->setTextColor(COLOR_RANK_GIFT[metal]);
    number->setShadow(COLOR_RANK_GIFT_BORDER[metal], {2, -2});
}

void cWinGift::drawStep() {
    if (Node* plate = owner()->find("step")) drawTier(plate, "lblCurGift", _step + 1);
}

bool cWinGift::isSpecial(bool ofPass) const {
    return ofPass && (_step + 1) % kTiersOfMetal == 0;
}
