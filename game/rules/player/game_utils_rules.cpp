#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/node.h"
#include "game/core/data_json.h"
#include "game/rules/arena/rank_league.h"
#include "game/rules/army/army_words.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/services/qmx_sdk.h"
#include "game/services/remote_switches.h"
#include "game/ui/colours.h"

const std::map<std::string, std::string, std::less<>> ICON_CLASS_TYPE{
    {"fighter", "icons/icon_type/icon_sword.png"},  {"ranger", "icons/icon_type/icon_bow.png"},
    {"cleric", "icons/icon_type/icon_cross.png"},   {"ra_cleric", "icons/icon_type/icon_cane.png"},
    {"fi_ranger", "icons/icon_type/icon_wing.png"}, {"fi_cleric", "icons/icon_type/icon_shield.png"},
};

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

Color cGameUtils::getColorRarity(int rarity) {
    return colours::kRarityLight[size_t(std::clamp(rarity, 0, 3))];
}

int cGameUtils::getRarityId(std::string_view name) {
    auto found = std::find(RARITY_NAME.begin(), RARITY_NAME.end(), name);
    return found != RARITY_NAME.end() ? int(found - RARITY_NAME.begin()) : 0;
}

std::string cGameUtils::getIconClassType(std::string_view armyClass) {
    auto found = ICON_CLASS_TYPE.find(armyClass);
    return found != ICON_CLASS_TYPE.end() ? found->second : ICON_CLASS_TYPE.at("fighter");
}

bool cGameUtils::isBossStage(int level, int location) {
    int stage = location == 1 ? level - 5 : level;  // the first location begins with five easy ones
    return stage >= 1 && stage % 10 == 0;
}

void cGameUtils::checkShowLock(Node* node, int feature) {
    if (isRemovedWhenLock()) node->setVisible(cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature));
}

bool cGameUtils::isRemovedWhenLock() {
    return qmxSDKv2::getRemoteInt("remove_when_lock", 0) == 1;
}

bool cGameUtils::isUsingSlowMotion() {
    return qmxSDKv2::getRemoteInt("using_slow_motion", 1) == 1;
}

bool cGameUtils::isUsingHintUnlock() {
    return qmxSDKv2::getRemoteInt("using_hint_feature", 1) == 1;
}

bool cGameUtils::isDifficultMode() {
    return qmxSDKv2::getRemoteInt("difficult_mode", 1) == 1;
}

int cGameUtils::getPointRequireGift() {
    return qmxSDKv2::getRemoteInt("gift_point_require", 5);
}
