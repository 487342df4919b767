#include "game/battle/result/army_statiscal.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/layout_parts.h"

void cArmyStatiscal::setHeroID(const std::string& armyId) {
    constexpr int kBestDressed = 5;
    const cArmyData* army = armies().getArmy(armyId);
    if (!army) return;
    setPartPicture(owner(), "node_purr/icon/sprIcon", army->getIconPromote(kBestDressed, ""));
    setPartPicture(owner(), "node_purr/icon_type", army->getClassTypeIcon());
    setPartText(owner(), "node_purr/lblLevel", std::to_string(army->getCurLevel()));
}

void cArmyStatiscal::setTatiscal(int value, int total, int kind) {
    static constexpr const char* kFills[] = {"ui/bar_fill_enemy.png", "ui/bar_fill_boss.png",
                                             "ui/bar_fill_enemy.png", "ui/bar_fill.png"};
    int share = total < 1 ? 0 : int(std::max<int64_t>(0, int64_t(value) * 100 / total));
    setPartText(owner(), "lblValue", std::to_string(value));
    setPartText(owner(), "lblPercent", format("%d%%", share));
    auto* bar = owner()->find<LoadingBar>("pbValue");
    if (!bar) return;
    bar->setPercent(float(share));
    bar->setPicture(kFills[kind]);
}
