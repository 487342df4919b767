#include "game/battle/arena/team_match.h"

#include "engine/base/text.h"
#include "game/rules/arena/rank_league.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_profiler.h"
#include "game/ui/layout_parts.h"

void cTeamMatch::setTeam(const cTeamMatchInfo& team) {
    constexpr int kCards = 6;
    if (Node* league = owner()->find("league_node")) cGameUtils::loadRankLeague(league, team.rankPoint);
    setPartText(owner(), "lblName", cUserProfiler::shownName(team.name));
    Node* list = showPart(owner(), "list_card", !team.armies.empty());
    if (!list) return;
    for (int i = 0; i < kCards; ++i) {
        const cArmyMatchInfo* info = i < int(team.armies.size()) ? &team.armies[size_t(i)] : nullptr;
        const cArmyData* army = info ? armies().getArmy(info->id) : nullptr;
        Node* card = showPart(list, format("card_%d", i), army);
        if (!card) continue;
        setPartPicture(card, "icon_type", army->getClassTypeIcon());
        setPartPicture(card, "icon/sprIcon", army->getIconPromote(1, ""));
        setPartText(card, "lblLevel", levelText(info->level));
    }
}

std::string cTeamMatch::levelText(int level) const {
    return _isEnemy && level > 10 ? format("%dx", level / 10) : std::to_string(level);
}
