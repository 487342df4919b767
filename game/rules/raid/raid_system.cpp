#include "game/rules/raid/raid_system.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/army/army_words.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/services/qmx_sdk.h"

static constexpr const char* kMission = "quest_slot_%d_id";
static constexpr const char* kRarity = "rarity_slot_%d_id";
static constexpr const char* kRenewal = "time_reset_raid";
static constexpr const char* kNextAd = "ads_reset_raid";

static cDataSet& saved() {
    return *cDataBase::getTable(db_raid2);
}

static Wait renewal() {
    return {saved(), kRenewal, 86400};
}

static Wait nextAd() {
    return {saved(), kNextAd, 86400};
}

// --- The board

void cRaidSystem::loadRaid() {
    bool isRenewal = renewal().due();
    if (!isRenewal && !_listPending) return;
    _listPending = false;
    _listQuest.clear();
    for (int slot = 0; slot < _airShip.getNumQuest(); ++slot) loadSlot(slot, isRenewal);
    if (isRenewal) renewal().begin();
}

void cRaidSystem::loadSlot(int slot, bool isRenewal) {
    std::string id = getQuestIDSlot(slot);
    if (id.empty() && !isRenewal) return;
    cQuestRaid quest;
    auto load = [&](const std::string& rarity) { return quest.loadQuest(rarity, id); };
    // An update may have changed its rarity.
    if (!load(getRaritySlot(slot)) && std::ranges::none_of(RARITY_NAME, load)) return generateQuest(slot);
    if (isRenewal && (quest.getState() == cQuestRaid::CLAIMED || !quest._raid.isRuning())) {
        setQuestIDSlot(slot, "", "");
        return generateQuest(slot);
    }
    quest.setSlotIdx(slot);
    for (const std::string& army : quest.getArmyInQuest()) setArmyRaid(army, true);
    _listQuest.push_back(std::move(quest));
}

// Who has claimed them all begins anew.
std::vector<cQuestRaid> cRaidSystem::candidates() const {
    std::vector<cQuestRaid> fresh, claimed;
    for (int rarity : _airShip.getQuestType()) {
        for (const ulo::Json& mission :
             cDataJson::getJson(json_raid).at("missions").at(RARITY_NAME[rarity])) {
            std::string id(mission.getKeyName());
            if (isQuestInProcess(id)) continue;
            bool isClaimed = isQuestDone(id);
            if (!isClaimed && !isQuestDone(mission.toString("unlock_by", "-1"))) continue;
            (isClaimed ? claimed : fresh).emplace_back().loadQuest(RARITY_NAME[rarity], id);
        }
    }
    return fresh.empty() ? claimed : fresh;
}

void cRaidSystem::generateQuest(int slot) {
    auto missions = candidates();
    if (missions.empty()) return;
    cQuestRaid& drawn = missions[size_t(Random::between(0, int(missions.size()) - 1))];
    drawn.setSlotIdx(slot);
    drawn.setState(cQuestRaid::OPEN);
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

int cRaidSystem::getNumDone() const {
    int count = 0;
    for (const ulo::Json& missions : cDataJson::getJson(json_raid).at("missions"))
        for (const ulo::Json& mission : missions) count += isQuestDone(std::string(mission.getKeyName()));
    return count;
}

// --- Missions go, and come back

static void remindOf(const cQuestRaid& quest) {
    constexpr int kNotice = 3;
    qmxSDKv2::sendPushNotify(cText::getText(text_notify, "txt_expidition_mission_title"),
                             format(cText::getText(text_notify, "txt_expidition_mission"), quest.getName()),
                             quest._raid.getTimeLeft() * 1000, kNotice);
}

bool cRaidSystem::startQuest(cQuestRaid quest, const std::vector<std::string>& armies) {
    if (!quest.startTime(armies)) return false;
    remindOf(quest);
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("explore_expedition", "", 1);
    sendEvent(event_raids);
    return true;
}

void cRaidSystem::shortenQuest(cQuestRaid quest, int seconds) {
    quest._raid.reduceTime(seconds);
    remindOf(quest);
    checkNotify();
    sendEvent(event_raids);
}

void cRaidSystem::finishQuest(cQuestRaid quest) {
    if (!quest.finishQuest()) return;
    player().addGiftPoint(1);
    _airShip.addExp(1);
    checkNotify();
    sendEvent(event_raids);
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
    return renewal().left();
}

bool cRaidSystem::isCanShowAdsReset() const {
    return nextAd().due();
}

void cRaidSystem::reduceTimeToReset(int seconds) {
    if (!isCanShowAdsReset()) return;
    renewal().shorten(seconds);
    nextAd().begin();
}

bool cRaidSystem::isArmyInRaid(const std::string& armyId) const {
    auto found = _armiesInRaid.find(armyId);
    return found != _armiesInRaid.end() && found->second;
}
