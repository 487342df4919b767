#include "game/rules/arena/pvp_data.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_csv.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/saved_level.h"
#include "game/rules/player/user_profiler.h"

bool cPvPData::loadData(std::string_view text) {
    ulo::Json opponent;
    if (!opponent.LoadData(text) || !opponent.at("data").isDict()) return false;
    playerId = opponent.toString("player_id");
    score = opponent.toInt("score");
    playerName = opponent.toString("player_name");
    bool isOneself = playerId == player().getUserId();
    if (isOneself || playerName.empty())
        if (auto* name = cDataCSV::getSheet(sheet_users).getRandom()) playerName = name->toString("Name");
    loadBattle(opponent.at("data"));
    return true;
}

// Without a name: it must never be saved in place of the player's own.
static std::unique_ptr<cDataSet> copyOf(const std::string& saved) {
    auto set = std::make_unique<cDataSet>("");
    set->loadData(saved);
    return set;
}

void cPvPData::loadBattle(const ulo::Json& data) {
    auto decode = [&](const char* name) { return cUtils::decodeFromBase64(data.toString(name)); };
    actionsList = decode("actions_list");
    formation = decode("formation");
    auto replace = [&](std::unique_ptr<cDataSet>& set, const char* name) {
        if (std::string saved = decode(name); !saved.empty()) set = copyOf(saved);
    };
    replace(armySet, "db_army");
    replace(talentSet, "db_talents");
    replace(castleSet, "db_castle");
    gemSet = copyOf(decode("db_user_gem"));
    maxArmy = data.toInt("max_army", 6);
}

static int levelIn(const std::unique_ptr<cDataSet>& set, const std::string& key, int highest) {
    return set ? savedLevel(*set, key, highest) : 0;
}

int cPvPData::getLevelCastle() const {
    return levelIn(castleSet, "LevelCastle", kHighestLevel);
}

int cPvPData::getLevelAttribute(const std::string& armyId, std::string_view attribute) const {
    return levelIn(armySet, format("%s_%s", armyId, attribute), kHighestLevel);
}

int cPvPData::getEvovle(const std::string& armyId) const {
    return levelIn(armySet, "evovle_" + armyId, kHighestEvolve);
}

int cPvPData::getLevelSkill(const std::string& skill) const {
    return levelIn(talentSet, skill, kHighestTalent);
}

int cPvPData::getScoreAcquire(bool won) const {
    constexpr int kFactor = 30, kLeast = 3;
    int own = arena().getRankPoint();
    int change = cUtils::EloRating(float(own), float(score), kFactor, won) - own;
    return won ? std::max(change, kLeast) : std::min(change, -kLeast);
}
