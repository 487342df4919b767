#include "game/rules/arena/rank_league.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/node.h"
#include "game/core/data_json.h"

int cGameUtils::getRankLeague(int points) {
    auto& leagues = cDataJson::getJson(json_pvp).at("rank_league");
    auto next = std::find_if(leagues.begin(), leagues.end(), [points](const ulo::Json& league) {
        return league.toInt("point_promote") > points;
    });
    return next != leagues.end() ? int(next - leagues.begin()) : leagues.size() - 1;
}

void cGameUtils::loadRankLeagueIcon(Node* node, int league) {
    if (auto* medal = node->find("medal"))
        medal->setPicture(format("icons/rank/medal_%d.png", league / 3 + 1));
    if (auto* label = node->find("label"))
        label->setPicture(format("icons/rank/label_%d.png", 3 - league % 3));
}

void cGameUtils::loadRankLeague(Node* node, int points) {
    loadRankLeagueIcon(node, getRankLeague(points));
}
