#include "tools/bot/days.h"

#include <cstdio>
#include <map>
#include <set>
#include <string>

#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/achievement.h"
#include "game/rules/server/http_server.h"
#include "game/rules/spells/user_item.h"
#include "host/run.h"
#include "tools/bot/lobby_round.h"
#include "tools/bot/modes.h"
#include "tools/bot/options.h"

static const cLocationMap& map() {
    return *cSingleton<cLocationMap>::GetInstance();
}

static bool isOpen(int feature) {
    return cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature);
}

// --- What a player sees for the first time: "cat Ninja", "skill skill_rage:2"

using Things = std::set<std::string>;

static void addSteps(Things& things, const std::string& name, int first, int last) {
    for (int step = first; step <= last; ++step) things.insert(format("%s:%d", name, step));
}

static void addCat(Things& things, const cArmyData& cat) {
    things.insert("cat " + cat.getId());
    addSteps(things, "evolution " + cat.getId(), 1, cat.getCurEvovle());
    for (const std::string& skill : cat.getTalentNames())
        addSteps(things, "skill " + skill, 2, cat.getTalent(skill).getLevel());
}

static Things seenSoFar() {
    Things things;
    for (auto& [id, cat] : armies()._mapArmy)
        if (cat->isUnlocked()) addCat(things, *cat);
    for (int feature = 0; feature <= feature_forging; ++feature)
        if (isOpen(feature)) things.insert(format("feature %d", feature));
    for (const std::string& spell : cSingleton<cUserItem>::GetInstance()->getListUnlocked())
        things.insert("spell " + spell);
    const auto& achievements = *cSingleton<cAchievementSystem>::GetInstance();
    for (const ulo::Json& row : cDataJson::getJson(json_archievement))
        if (std::string key(row.getKeyName()); achievements.isAchivementComplete(key))
            things.insert("achievement " + key);
    addSteps(things, "slot field", 1, player().getNumMisc("slot_on_field"));
    addSteps(things, "slot castle", 1, cSingleton<cCastleObj>::GetInstance()->getSlotUnlock());
    if (map().getCurStage(1) >= kStagesForDesert) things.insert("place desert");
    return things;
}

static void printWeek(int week, const Things& before, const Things& now) {
    std::map<std::string, int> kinds;
    for (const std::string& thing : now)
        if (!before.contains(thing)) ++kinds[thing.substr(0, thing.find(' '))];
    int sum = 0;
    std::string list;
    for (auto& [kind, count] : kinds) {
        sum += count;
        list += format(list.empty() ? "%s %d" : ", %s %d", kind, count);
    }
    std::printf("# new | %d | %d | %s |\n", week, sum, list.c_str());
}

// --- The purse

static void printPurse(int day) {
    const auto& castle = *cSingleton<cCastleObj>::GetInstance();
    auto have = [&](const char* material) { return castle.getMaterialNum(material); };
    std::printf("# purse | %d | %d + %d | %d | %d | %d | %d, %d | %d, %d | %d | %d | %d |\n", day,
                map().getCurStage(1), map().getCurStage(2), player().getCurGold(), player().getCurDiamond(),
                player().getCurCrystal(), have("wood"), have("stone"), have("plank"), have("iron"),
                cSingleton<cUserLevel>::GetInstance()->getCurLevel(), castle.getCurLevel() + 1,
                arena().getRankPoint());
}

// --- A day

static void logIn() {  // which brings the seasons
    cSingleton<cHttpServer>::GetInstance()->requestLogin();
    play(0.5);
}

static void playDay(const BotOptions& options) {
    constexpr int kStages = 5, kArena = 3;
    static int losses[] = {0, 0};  // in a row, on each map
    for (int i = 1; i <= kStages; ++i) {
        int location = i == kStages && map().getCurStage(1) >= kStagesForDesert ? 2 : 1;
        int& lost = losses[location - 1];
        lost = playStage(options, location, lost);
        goRoundLobby(lost);
    }
    for (int i = 1; i <= kArena && isOpen(feature_pvp); ++i) {
        playOne(options, "arena", i);
        goRoundLobby(0);
    }
}

void liveDays(const BotOptions& options) {
    constexpr int kDay = 24, kWeek = 7;
    std::printf(
        "# purse | Day | Stages | Gold | Diamonds | Crystals | Wood, stone | Planks, iron | Player | "
        "Castle | Rank |\n# new | Week | New | What |\n");
    Things seen = seenSoFar();
    for (int day = 1; day <= options.days; ++day) {
        beginSession(kDay);
        logIn();
        playDay(options);
        printPurse(day);
        if (day % kWeek != 0 && day != options.days) continue;
        Things now = seenSoFar();
        printWeek((day + kWeek - 1) / kWeek, seen, now);
        seen = std::move(now);
    }
}
