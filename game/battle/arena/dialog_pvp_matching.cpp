#include "game/battle/arena/dialog_pvp_matching.h"

#include <utility>

#include "game/battle/arena/team_match.h"
#include "game/battle/game_view.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/counting.h"

static cTeamMatchInfo getOwnTeam() {
    cTeamMatchInfo team{player().getPlayerName(), arena().getRankPoint(), {}};
    for (const char* armyClass : HERO_CLASSES)
        if (const cArmyData* army = armies().getArmy(armies().getArmyUsing(armyClass)))
            team.armies.push_back({army->getId(), army->getCurLevel()});
    return team;
}

// Without what this game can't show: newer cats, or broken entries.
static cTeamMatchInfo getOpponent() {
    auto* opponent = cSingleton<cPvPData>::GetInstance();
    cTeamMatchInfo team{opponent->playerName, opponent->score, {}};
    for (std::string_view entry : cUtils::cut(opponent->formation, "|")) {
        auto parts = cUtils::cut(entry, ":");
        if (parts.size() != 2) continue;
        cArmyMatchInfo army{std::string(parts[0]), cUtils::toNumber(parts[1])};
        if (army.level >= 0 && armies().getArmy(army.id)) team.armies.push_back(std::move(army));
    }
    return team;
}

static void fill(Node* place, const cTeamMatchInfo& team, bool isEnemy) {
    if (!place) return;
    auto* panel = make<cTeamMatch>();
    place->addComponent(panel);
    panel->_isEnemy = isEnemy;
    panel->setTeam(team);
}

void cDialogPvPMatching::onEnter() {
    cDialog::onEnter();
    _callBackShow = [this] { countDown(); };
    show();
    fill(getUI()->find("team"), getOwnTeam(), false);
    fill(getUI()->find("enemy"), getOpponent(), true);
}

void cDialogPvPMatching::countDown() {
    constexpr int kSeconds = 3;
    auto end = act::call([this] {
        hide();
        if (auto* battle = cGameView::_gameViewInstance) battle->openCurtain();
    });
    Node* label = getUI()->find("lblTime");
    if (!label) label = getUI();
    label->run(act::sequence({TimerCounting::create(kSeconds, kSeconds, 0, TimerCounting::Clock), end}));
}
