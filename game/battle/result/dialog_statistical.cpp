#include "game/battle/result/dialog_statistical.h"

#include <algorithm>
#include <vector>

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/battle/result/army_statiscal.h"
#include "game/battle/result/dialog_end_game.h"
#include "game/battle/units/tracking_data.h"
#include "game/core/sound.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/services/qmx_ad_reward.h"
#include "game/ui/layout_parts.h"

static constexpr int kTabs = 3, kRows = 6;

void cDialogStatistical::onEnter() {
    cDialog::onEnter();
    qmxAdReward::hideAdBanner();
    onPress("bg", [this] { hide(); });
    show();
    for (int tab = 0; tab < kTabs; ++tab)
        if (auto* button = getUI()->find<Widget>(format("tabs/tab_%d", tab)))
            button->onClick([this, tab] { setTab(tab); });
    setTab(DAMAGE);
}

void cDialogStatistical::onExit() {
    cDialog::onExit();
    qmxAdReward::showAdBanner();
    if (auto* armies = find<cDialogEndGame>()) armies->setVisible(true);
}

void cDialogStatistical::setTab(int tab) {
    if (tab == _curTab) return;
    _curTab = tab;
    cSound::playClick();
    for (int i = 0; i < kTabs; ++i) showPart(getUI(), format("tabs/tab_%d/chosen", i), i == tab);
    loadStats();
}

static cDialogStatistical::StatisticalInfo infoOf(const cArmyData& army, int tab) {
    const cTrackingData& battle = *cSingleton<cTrackingData>::GetInstance();
    const std::string& id = army.getId();
    const ulo::Json& attack = army.getAttack();
    if (tab == cDialogStatistical::HEALTH) return {cArmyStatiscal::HEALTH_LOST, battle.getHPTrack(id), id};
    if (tab == cDialogStatistical::HEALING) {
        if (attack.toString("type") != "buff_health") return {cArmyStatiscal::PHYSICAL, 0, id};
        return {cArmyStatiscal::HEALED, battle.getBuffHPTrack(id), id};
    }
    return {attack.toBoolean("magic_atk") ? cArmyStatiscal::MAGIC : cArmyStatiscal::PHYSICAL,
            battle.getDamageTrack(id), id};
}

void cDialogStatistical::loadStats() {
    const cTrackingData& battle = *cSingleton<cTrackingData>::GetInstance();
    const int kTotals[] = {battle.getTotalDamage(), battle.getTotalHP(), battle.getTotalBuffHP()};
    std::vector<StatisticalInfo> rows;
    for (const char* armyClass : HERO_CLASSES)
        if (const cArmyData* army = armies().getArmy(armies().getArmyUsing(armyClass)))
            rows.push_back(infoOf(*army, _curTab));
    std::stable_sort(rows.begin(), rows.end(), sortValueStatical);
    for (int i = 0; i < kRows; ++i) {
        Node* node = showPart(getUI(), format("node_purr_%d", i), i < int(rows.size()));
        if (!node) continue;
        const StatisticalInfo& row = rows[size_t(i)];
        auto* shown = node->obtain<cArmyStatiscal>();
        shown->setHeroID(row.armyId);
        shown->setTatiscal(row.value, kTotals[_curTab], row.kind);
    }
}
