#include "game/rules/quests/quest.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/quests/quest_system.h"
#include "game/rules/screens.h"

static constexpr const char* kState = "quest_state_%s";
static constexpr const char* kClaims = "quest_claimed_%s";
static constexpr const char* kNextTime = "quest_time_refesh_%s";  // from which it may be drawn again
static constexpr const char* kLength = "quest_wait_%s";           // of that wait, in seconds

static cDataSet& saved() {
    return *cDataBase::getTable(db_quest);
}

int cQuestCondition::getConditionValue(std::string_view key) const {
    auto found = std::find_if(_list.begin(), _list.end(), [key](auto& one) { return one.first == key; });
    return found != _list.end() ? found->second : 0;
}

cQuest* cQuest::create(const std::string& id) {
    return id.empty() ? nullptr : make<cQuest>(id);
}

bool cQuest::init(const std::string& id) {
    const ulo::Json& row = cDataJson::getJson(json_quests).at(id);
    const ulo::Json& objective = row.at("conditions");
    if (!objective.exists()) return false;
    _id = id;
    _conditionType = objective.toString("type");
    _mapUrl = row.toString("map_url", "endless_1");
    _questPoint = row.toInt("quest_point", 1);
    _titleId = row.toString("title_id", id);
    _descId = row.toString("desc_id", id);
    _rarity = row.toInt("rarity");
    for (const ulo::Json& value : objective.at("values")) {
        std::string text = value.toString();
        auto parts = cUtils::cut(text, ":");
        if (parts.size() != 2) return false;
        _conditions.addCondition(std::string(parts[0]), cUtils::toNumber(parts[1]));
    }
    return true;
}

// --- How far it is

int cQuest::getQuestState() const {
    return saved().getInt(format(kState, _id));
}

void cQuest::setQuestState(int state) {
    saved().setInt(format(kState, _id), state);
}

int cQuest::getNumClaimed() const {
    return saved().getInt(format(kClaims, _id));
}

// How far the player has come since it was first offered, on both maps together.
static int stagesSince(const ulo::Json& row) {
    const auto& map = *cSingleton<cLocationMap>::GetInstance();
    return std::max(map.getCurStage(1) + map.getCurStage(2) - row.toInt("stage_require"), 0);
}

// With each time that it was met, and as the player goes on.
float cQuest::getGrowth() const {
    constexpr float kEachClaim = 0.1f;
    const ulo::Json& row = cDataJson::getJson(json_quests).at(_id);
    return kEachClaim * float(getNumClaimed()) + row.toFloat("stage_growth") * float(stagesSince(row));
}

int cQuest::getTimeToRefesh() const {
    return saved().getInt(format(kNextTime, _id));
}

static constexpr int kWait = 3 * 3600;  // and another one for each slot that waits already

static Wait pause(const std::string& id) {
    return {saved(), format(kNextTime, id),
            saved().getInt(format(kLength, id), cQuestSystem::kSlots * kWait)};
}

int cQuest::getTimeLeft() const {
    return pause(_id).left();
}

void cQuest::makeDoneTime() {
    pause(_id).end();
}

void cQuest::claimQuest() {
    if (getQuestState() != WON) return;
    auto* system = cSingleton<cQuestSystem>::GetInstance();
    int last = system->getLastTimeRefesh();
    saved().setInt(format(kLength, _id), kWait + (last ? last - cUtils::getCurTime() : 0), false);
    pause(_id).begin();
    saved().updateIncreaseInt(format(kClaims, _id), 1, false);
    setQuestState(CLAIMED);
    system->addProgressGiftPoint(_questPoint);
    if (auto gift = getGift()) cGameUtils::showAddUnitContent(cListUnitContent(*gift));
}

// --- How it looks

std::optional<cUnitContent> cQuest::getGift() const {
    const ulo::Json& row = cDataJson::getJson(json_quests).at(_id);
    cUnitContent gift;
    gift.loadWithExpo(row.toString("gift"), stagesSince(row));  // it grows as the enemies do
    return gift.getIsValid() ? std::optional(gift) : std::nullopt;
}

std::string cQuest::getTitle() const {
    return cText::getText(text_quests, _titleId);
}

std::string cQuest::getDesc() const {
    return std::string("#6E4112#") + cText::getText(text_quests, _descId);
}
