#include "tools/bot/modes.h"

#include <cstdio>
#include <filesystem>
#include <map>
#include <string>

#include "engine/base/clock.h"
#include "engine/base/text.h"
#include "game/battle/game_view.h"
#include "game/core/data_csv.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/endless_save.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/gifts/gift_track.h"
#include "game/rules/goods/material.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest.h"
#include "game/rules/quests/quest_daily_system.h"
#include "host/script.h"
#include "tools/bot/army_care.h"
#include "tools/bot/days.h"
#include "tools/bot/fight.h"
#include "tools/bot/lobby_round.h"
#include "tools/bot/options.h"

static cLocationMap& map() {
    return *cSingleton<cLocationMap>::GetInstance();
}

// --- What a battle has brought

using Goods = std::map<std::string, int>;

static Goods belongings() {
    Goods goods{{"gold", player().getCurGold()},
                {"diamond", player().getCurDiamond()},
                {"crystal", player().getCurCrystal()},
                {"rank", arena().getRankPoint()}};
    for (const char* id : {"wood", "plank", "stone", "iron"})
        goods[id] = cSingleton<cCastleObj>::GetInstance()->getMaterialNum(id);
    for (int kind = equip_weapon; kind <= equip_rune; ++kind)
        for (const cEquipment& piece : cSingleton<cListEquipment>::GetInstance()->getListEquip(kind))
            goods[kind == equip_rune ? "gem" : "gear"] += piece.getNum();
    const cSheet& materials = cDataCSV::getSheet(sheet_materials);
    for (int i = 0; i < materials.size(); ++i)
        goods["material"] += player().getMaterial()->getNumMaterial(materials.getRow(i)->rowKey());
    return goods;
}

static std::string gain(const Goods& before) {
    std::string text;
    for (auto& [id, count] : belongings())
        if (int more = count - before.at(id)) text += format(text.empty() ? "%s:%d" : " %s:%d", id, more);
    return text;
}

// --- One battle, and its line

Outcome playOne(const BotOptions& options, const std::string& name, int attempt) {
    static constexpr const char* kResults[] = {"won", "lost", "time_out"};
    const Goods before = belongings();
    runScript(std::vector<std::string>{"prepare", name});
    Outcome outcome = fight(options);
    if (cQuest* challenge = cQuest::create(name)) challenge->claimQuest();
    for (const GiftTrack* track : {&kRankGifts, &kWinGifts}) claimTrack(*track);
    std::printf("%d,%s,%d,%s,%.0f,%.0f,%.0f,%.0f,%s,%s,%d,%d,%d,%d,%s\n", options.seed, name.c_str(), attempt,
                kResults[outcome.result], outcome.seconds, outcome.castle, outcome.inDanger,
                outcome.emptyHand, outcome.hitBy.c_str(), gain(before).c_str(), player().getCurGold(),
                player().getCurDiamond(), cSingleton<cUserLevel>::GetInstance()->getCurLevel(),
                cSingleton<cCastleObj>::GetInstance()->getCurLevel() + 1, chosenArmy().c_str());
    std::fflush(stdout);
    return outcome;
}

static void keepProfile(const BotOptions& options, const std::string& stage) {
    namespace fs = std::filesystem;
    if (options.keep.empty()) return;
    fs::create_directories(options.keep);
    fs::copy(options.profile, fs::path(options.keep) / stage,
             fs::copy_options::recursive | fs::copy_options::overwrite_existing);
}

int playStage(const BotOptions& options, int location, int losses) {
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("play_normal_stage", "", 1);
    std::string stage = format("%d-%d", location, map().getCurStage(location) + 1);
    if (!losses) keepProfile(options, stage);
    return playOne(options, stage, losses + 1).result == cGameView::WON ? 0 : losses + 1;
}

// --- The campaign: eight battles at a time, three times a day

static void playEndless(const BotOptions& options) {
    cEndlessSave().clearSave();
    playOne(options, "endless", 1);
    std::printf("# endless: %d rounds are the best so far\n", map().getBestEndless(1));
}

static void playCampaign(const BotOptions& options) {
    constexpr int kSession = 8, kDay = 3 * kSession;
    int losses = 0;
    for (int battles = 0; map().getCurStage(options.location) < options.stages && losses < options.tries;
         ++battles) {
        if (battles % kSession == 0) beginSession(8);
        if (battles % kDay == 0 &&
            cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_endless_mode))
            playEndless(options);
        losses = playStage(options, options.location, losses);
        if (!options.isHasty) goRoundLobby(losses);
    }
}

// --- The same again and again

static void playAgain(const BotOptions& options) {
    const std::string& name = options.play;
    for (int i = 0; i < options.battles; ++i) {
        if (options.stage) map().setCurStage(options.location, options.stage - 1);
        if (name == "endless") cEndlessSave().clearSave();
        Clock::setUnixTime(Clock::preciseUnixTime() + 61);
        playOne(options, options.stage ? format("%d-%d", options.location, options.stage) : name, i + 1);
    }
}

void playBattles(const BotOptions& options) {
    if (options.level) {
        raiseArmy(options.level);
        for (const std::string& cat : options.cats) armies().setArmyUsing(cat);
    }
    std::printf(
        "seed,stage,try,result,seconds,castle,in_danger,empty_hand,hit_by,earned,gold,diamonds,player,"
        "castle_level,cats\n");
    if (options.days) return liveDays(options);
    options.stage || !options.play.empty() ? playAgain(options) : playCampaign(options);
}
