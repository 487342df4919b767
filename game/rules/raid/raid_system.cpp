#include "game/rules/raid/raid_system.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/rules/army/army_words.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"

static constexpr const char* kMission = "quest_slot_%d_id";
static constexpr const char* kRarity = "rarity_slot_%d_id";
static constexpr const char* kRenewal = "time_reset_raid";
static constexpr const char* kNextAd = "ads_reset_raid";
static constexpr int kDay = 86400;

static cDataSet& saved() {
    return *cDataBase::getTable(db_raid2);
}

// --- The board

void cRaidSystem::loadRaid() {
    bool isRenewal = cUtils::isDue(getTimeToReset(), kDay);
    if (!isRenewal && !_listPending) return;
    _listPending = false;
    _listQuest.clear();
    for (int slot = 0; slot < _airShip.getNumQuest(); ++slot) loadSlot(slot, isRenewal);
    if (isRenewal) saved().setInt(kRenewal, cUtils::getCurTime(kDay));
}

void cRaidSystem::loadSlot(int slot, bool isRenewal) {
    std::string id = getQuestIDSlot(slot);
    if (id.empty() && !isRenewal) return;
    cQuestRaid quest;
    if (!quest.loadQuest(getRaritySlot(slot), id)) return generateQuest(slot);
    if (isRenewal && (quest.getState() == cQuestRaid::CLAIMED || !quest._raid.isRuning())) {
        setQuestIDSlot(slot, "", "");
        return generateQuest(slot);
    }
    quest.setSlotIdx(slot);
    for (const std::string& army : quest.getArmyInQuest()) setArmyRaid(army, true);
    _listQuest.push_back(std::move(quest));
}

void cRaidSystem::generateQuest(int slot) {
    std::vector<cQuestRaid> candidates;
    for (int rarity : _airShip.getQuestType()) {
        for (const ulo::Json& mission :
             cDataJson::getJson(json_raid).at("missions").at(RARITY_NAME[rarity])) {
            std::string id(mission.getKeyName());
            if (isQuestInProcess(id) || isQuestDone(id) || !isQuestDone(mission.toString("unlock_by", "-1")))
                continue;
            candidates.emplace_back().loadQuest(RARITY_NAME[rarity], id);
        }
    }
    if (candidates.empty()) return;
    cQuestRaid& drawn = candidates[size_t(Random::between(0, int(candidates.size()) - 1))];
    drawn.setSlotIdx(slot);
    drawn.reload();
    setQuestIDSlot(slot, drawn._rarity, drawn._id);
    _listQuest.push_back(std::move(drawn));
}

std::string cRaidSystem::getQuestIDSlot(int slot) const {
    return saved().getString(format(kMission, slot));
}

std::string cRaidSystem::getRaritySlot(int slot) const {
    return saved().getString(format(kRarity, slot));
}

void cRaidSystem::setQuestIDSlot(int slot, const std::string& rarity, const std::string& id) {
    saved().updateString(format(kRarity, slot), rarity, false);
    saved().updateString(format(kMission, slot), id);
}

bool cRaidSystem::isQuestInProcess(const std::string& id) const {
    for (int slot = 0; slot < _airShip.getNumQuest(); ++slot)
        if (getQuestIDSlot(slot) == id) return true;
    return false;
}

bool cRaidSystem::isQuestDone(const std::string& id) const {
    cQuestRaid quest;
    quest._id = id;
    return id == "-1" || quest.getState() != cQuestRaid::OPEN;
}

// --- Missions that come back

void cRaidSystem::finishQuest(cQuestRaid quest) {
    if (!quest.finishQuest()) return;
    cSingleton<cUserProfiler>::GetInstance()->addGiftPoint(1);
    _airShip.addExp(1);
    checkNotify();
}

void cRaidSystem::checkNotify() {
    bool isBack = std::any_of(_listQuest.begin(), _listQuest.end(), [](const cQuestRaid& quest) {
        return quest.getState() != cQuestRaid::CLAIMED && quest._raid.isCanClaim();
    });
    cSingleton<cUserNotify>::GetInstance()->setNotifyFeature(cUserNotify::RAIDS, isBack);
}

int cRaidSystem::getTimeToClaim() const {
    int next = -1;
    for (const cQuestRaid& quest : _listQuest) {
        int left = quest.getState() != cQuestRaid::CLAIMED ? quest._raid.getTimeLeft() : 0;
        if (left > 0 && (next == -1 || left < next)) next = left;
    }
    return next;
}

// --- The next renewal

int cRaidSystem::getTimeToReset() const {
    return saved().getInt(kRenewal);
}

int cRaidSystem::getTimeLeftReset() const {
    return cUtils::isDue(getTimeToReset(), kDay) ? 0 : getTimeToReset() - cUtils::getCurTime();
}

bool cRaidSystem::isCanShowAdsReset() const {
    return cUtils::isDue(saved().getInt(kNextAd), kDay);
}

void cRaidSystem::reduceTimeToReset(int seconds) {
    if (!isCanShowAdsReset()) return;
    saved().updateIncreaseInt(kRenewal, -seconds, false);
    saved().setInt(kNextAd, cUtils::getCurTime(kDay));
}

bool cRaidSystem::isArmyInRaid(const std::string& armyId) const {
    auto found = _armiesInRaid.find(armyId);
    return found != _armiesInRaid.end() && found->second;
}
