// Which features of the lobby are open: each opens at a stage of the first location.
#pragma once

#include <string>
#include <vector>

#include "game/core/json.h"
#include "game/core/singleton.h"

class Node;

enum eFeature {
    feature_item_ig,
    feature_upgrade_skill,
    feature_daily_reward,
    feature_endless_mode,
    feature_shop,
    feature_evovle_army,
    feature_castle,
    feature_enemy_info,
    feature_raid,
    feature_pvp,
    feature_boost,
    feature_barrack,
    feature_black_market,
    feature_challenge,
    feature_event_season,
    feature_wheel,
    feature_forging,
};

// How a feature is announced on the track of stages.
struct cFeature {
    void load(const ulo::Json& feature);

    std::string name, icon;
    int stateUnlock = 0;  // the stage
    float scale = 1;
};

class cUnlockFeature : public DroppedAtReload {
public:
    cUnlockFeature();

    // `exact`: only on the very stage that opens it.
    bool isUnlocked(int feature, bool exact = false) const;
    bool isUnlocked(const std::string& name, bool exact = false) const;
    // It has just opened: at this stage, or at one that was won while somebody kept count. Old saves have no
    // such count, so that they don't hear of all at once.
    bool isNews(int feature) const;
    static void keepCount(int stagesWon);  // from now on, unless it runs already
    int getLevelUnlock(int feature) const;
    int getLevelUnlock(const std::string& name) const;  // 0 when it is open from the start

    const std::vector<cFeature>& getListFeature() const { return _listFeature; }

private:
    std::vector<cFeature> _listFeature;
};

namespace cGameUtils {
void checkShowLock(Node* node, int feature);  // hides what is locked, if the server wants it so
}
