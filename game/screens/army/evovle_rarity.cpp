#include "game/screens/army/evovle_rarity.h"

#include "engine/base/text.h"
#include "game/core/utils.h"
#include "game/rules/army/army_data.h"
#include "game/ui/layout_parts.h"

void cEvovleRarity::loadArmy(const cArmyData& army, int evolve) {
    if (evolve == -1) evolve = army.getCurEvovle();
    if (showPart(owner(), "medal", evolve != 0))
        setPartPicture(owner(), "medal", format("dialogs/dialog/medal_%d.png", evolve));
    Node* stars = showPart(owner(), "stars", evolve == 0);
    if (!stars) return;
    constexpr int kStars = 5;
    for (int i = 1; i <= kStars; ++i) showPart(stars, format("star_%d", i), i <= army.getRarity() + 2);
    cUtils::alignCenter(stars, 0);
}
