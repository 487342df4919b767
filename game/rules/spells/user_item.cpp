#include "game/rules/spells/user_item.h"

#include <algorithm>
#include <cmath>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/expo_value.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/rules/spells/item_ig.h"
#include "game/services/qmx_sdk.h"

static cDataSet& items() {
    return *cDataBase::getTable(db_items);
}

static std::string slotKey(int slot) {
    return format("ITEMS_SEL_%d", slot);
}

static std::string levelKey(const std::string& id) {
    return format("level_item_%s", id);
}

void cUserSkill::load(const ulo::Json& item) {
    icon = item.toString("icon");
    stageUnlock = item.toInt("stage_unlock");
}

cUserItem::cUserItem() {
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    for (const ulo::Json& item : cDataJson::getJson(json_items)) {
        cUserSkill& skill = _listSkill.emplace_back();
        skill.id = item.getKeyName();
        skill.load(item);
        _listAll.push_back(skill.id);
        if (skill.stageUnlock <= stage) _listUnlocked.push_back(skill.id);
    }
}

int cUserItem::getItemNum(const std::string& id) const {
    return items().getInt(id);
}

void cUserItem::addItem(const std::string& id, int64_t count) {
    items().updateIncreaseInt(id, count);
}

static constexpr const char* kHasUsed = "ShowTutUsingItem";  // whom nobody has to show it any more

void cUserItem::useItem(const std::string& id) {
    reduceItem(id, 1);
    cDataBase::getTable(db_misc)->setInt(kHasUsed, 1);
}

bool cUserItem::hasUsedItem() const {
    return cDataBase::getTable(db_misc)->getInt(kHasUsed) == 1;
}

// --- The item bar

std::string cUserItem::getItemUsing(int slot) const {
    return items().getString(slotKey(slot));
}

void cUserItem::setItemInSlot(int slot, const std::string& id) {
    if (slot < 0 || slot >= kSlots) return;
    int before = id.empty() ? -1 : findSlot(id);
    if (before != -1) items().updateString(slotKey(before), "");
    items().updateString(slotKey(slot), id);
}

void cUserItem::setItemUsing(const std::string& id, bool isUsing) {
    setItemInSlot(findSlot(isUsing ? "" : id), isUsing ? id : "");
}

int cUserItem::findSlot(const std::string& id) const {
    for (int slot = 0; slot < kSlots; ++slot)
        if (getItemUsing(slot) == id) return slot;
    return -1;
}

bool cUserItem::isItemReady() const {
    for (int slot = 0; slot < kSlots; ++slot)
        if (getItemNum(getItemUsing(slot)) > 0) return true;
    return false;
}

// --- Levels

int cUserItem::getLevelItem(const std::string& id) const {
    return std::min(items().getInt(levelKey(id), 1), cItemIG::kHighest);
}

void cUserItem::upLevel(const std::string& id) {
    int level = getLevelItem(id);
    cSingleton<cUserLevel>::GetInstance()->addExpSpellUp(level + 1);
    items().setInt(levelKey(id), level + 1);
    cSingleton<cQuestDailySystem>::GetInstance()->addProgress("upgrade_spell", id, 1);
    qmxSDKv2::logEvent("spell_upgrade", format("spell_name;%s;spell_level;%d", id, level));
}

// --- Unlocking

void cUserItem::addItemUsing(const std::string& id) {
    if (!id.empty()) _listUnlocked.push_back(id);
}

std::string cUserItem::isUnlockNewItem(int stage, int location) const {
    auto brings = [stage](const cUserSkill& skill) { return skill.stageUnlock == stage; };
    auto found = std::find_if(_listSkill.begin(), _listSkill.end(), brings);
    return location == 1 && found != _listSkill.end() ? found->id : "";
}

void cUserItem::setNewItem(const std::string& id, bool isNew) {
    cSingleton<cUserNotify>::GetInstance()->setNewSkill(id, isNew);
}

bool cUserItem::isNewItem(const std::string& id) const {
    return cSingleton<cUserNotify>::GetInstance()->isNewSkill(id);
}

// "257.8" would read as thousands, which have dots, too.
static float shown(float value) {
    return value < 100 ? std::round(value * 10) / 10 : std::round(value);
}

std::string cGameUtils::getDescItem(const std::string& id) {
    auto& item = cDataJson::getJson(json_items).at(id);
    if (!item.exists()) return "";
    int level = cSingleton<cUserItem>::GetInstance()->getLevelItem(id);
    std::string text = cText::getText(text_item, format("txt_title_%s", id));
    for (const ulo::Json& attribute : item.at("attr")) {
        float value = cExpoValue(attribute.toString()).getValue(level);
        text = cUtils::replaceString(text, format("@%s@", attribute.getKeyName()), numberText(shown(value)));
    }
    return text;
}
