#include "game/rules/pvp_user.h"

#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/utils.h"
#include "game/profile/user_profiler.h"
#include "game/services/qmx_ad_reward.h"
#include "game/services/skip_ads.h"

static constexpr const char* kPass = "pvp_battle_pass";

bool cPvPUser::isBattlePass() const {
    return cDataBase::getTable(db_pvp)->getInt(kPass) == 1;
}

void cPvPUser::buyBattlePass() {
    cDataBase::getTable(db_pvp)->setInt(kPass, 1);
    cSingleton<cUserProfiler>::GetInstance()->setTimeEndBattlePass();
    sendEvent(event_pass_bought);
    qmxAdReward::_isSkipAds = true;
    qmxAdReward::hideAdBanner();
}

void cPvPUser::endBattlePass() {
    cDataBase::getTable(db_pvp)->setInt(kPass, 0);
}

void cPvPUser::checkEndBattlePass() {
    auto* profile = cSingleton<cUserProfiler>::GetInstance();
    if (cUtils::getCurTime() < profile->getTimeEndBattlePass()) return;
    profile->getSkipAds()->setSkipAllAds(false);
    endBattlePass();
}

int cPvPUser::getWinPoint() const {
    return cDataBase::getTable(db_pvp)->getInt("win_point");
}
