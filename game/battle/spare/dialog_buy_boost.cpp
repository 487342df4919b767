#include "game/battle/spare/dialog_buy_boost.h"

#include "engine/base/text.h"
#include "engine/scene/action.h"
#include "game/battle/boosts/node_buy_boost.h"
#include "game/core/random.h"

static std::string takeOne(std::vector<std::string>& ids) {
    size_t index = ids.size() > 1 ? size_t(Random::next()) % ids.size() : 0;
    std::string id = ids[index];
    ids.erase(ids.begin() + long(index));
    return id;
}

// The paid one and the first free one are the same boost.
void cDialogBuyBoost::setRandomList(std::vector<std::string> ids) {
    constexpr float kStep = 0.15f, kPop = 0.25f;
    if (ids.size() < 2) return close();
    std::string first = takeOne(ids), second = takeOne(ids);
    for (int i = 0; i < 3; ++i) {
        auto* offer = addOffer(format("root/root_%d", i));
        if (!offer) continue;
        offer->setBoostId(i < 2 ? first : second);
        offer->showGain();
        offer->owner()->setScale(0);
        offer->owner()->run(act::sequence({act::delay(kStep * float(i)), act::scaleTo(kPop, 1)}));
    }
}
