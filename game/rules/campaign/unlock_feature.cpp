#include "game/rules/campaign/unlock_feature.h"

#include <array>
#include <limits>

#include "engine/scene/node.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/location_map.h"
#include "game/services/remote_switches.h"

static constexpr std::array feature_name{
    "item_ig",      "upgrade_skill", "daily_reward", "endless_mode", "shop",   "evovle_army",
    "castle",       "enemy_info",    "raid",         "pvp",          "boost",  "barrack",
    "black_market", "challenge",     "event_season", "wheel",        "forging"};
static_assert(feature_name.size() == feature_forging + 1);

static bool isKnown(int feature) {
    return feature >= 0 && feature < int(feature_name.size());
}

static const ulo::Json& features() {
    return cDataJson::getJson(json_triggers).at("feature_unlock");
}

void cFeature::load(const ulo::Json& feature) {
    icon = feature.toString("icon");
    stateUnlock = feature.toInt("state_unlock");
    scale = feature.toFloat("scale", 1);
}

cUnlockFeature::cUnlockFeature() {
    for (const ulo::Json& feature : features()) {
        cFeature& shown = _listFeature.emplace_back();
        shown.name = feature.getKeyName();
        shown.load(feature);
    }
}

bool cUnlockFeature::isUnlocked(int feature, bool exact) const {
    if (!isKnown(feature)) return false;
    if (feature == feature_upgrade_skill) return true;
    if (feature == feature_pvp && arena().getWinPoint() > 0) return true;
    return isUnlocked(feature_name[size_t(feature)], exact);
}

bool cUnlockFeature::isUnlocked(const std::string& name, bool exact) const {
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    int opens = getLevelUnlock(name);
    return exact ? stage == opens : stage >= opens;
}

static constexpr const char* kCountedFrom = "news_from";  // in db_misc

bool cUnlockFeature::isNews(int feature) const {
    int counted = cDataBase::getTable(db_misc)->getInt(kCountedFrom, std::numeric_limits<int>::max());
    return isUnlocked(feature, true) || (isUnlocked(feature) && getLevelUnlock(feature) >= counted);
}

void cUnlockFeature::keepCount(int stagesWon) {
    auto* misc = cDataBase::getTable(db_misc);
    misc->setInt(kCountedFrom, misc->getInt(kCountedFrom, stagesWon));
}

int cUnlockFeature::getLevelUnlock(int feature) const {
    return isKnown(feature) ? getLevelUnlock(feature_name[size_t(feature)]) : 0;
}

int cUnlockFeature::getLevelUnlock(const std::string& name) const {
    return features().at(name).toInt("state_unlock");
}

void cGameUtils::checkShowLock(Node* node, int feature) {
    if (isRemovedWhenLock()) node->setVisible(cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature));
}
