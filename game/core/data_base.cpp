/*
 * Keeps one cDataSet for each name and moves them all to and from a single cloud text. The
 * constructor puts the defaults in first and then loads what Settings holds over them. getData and
 * loadData work on the stored texts in Settings, not on the sets in memory. After loadData the old
 * sets are barred from writing, and their listeners pass through listenersOfBefore to the next
 * object.
 */
#include "game/core/data_base.h"

#include <algorithm>
#include <utility>

#include "engine/services/settings.h"
#include "game/core/base64.h"
#include "game/core/data_json.h"
#include "game/core/utils.h"

// In the order of eDataSet, which indexes it; the assertion below compares only the count. The
// names are also the keys in Settings and in cloud copies, so a renamed set no longer finds its
// saved text.
static constexpr const char* DB_NAMES[] = {
    "db_user",
    "db_army",
    "db_talents",
    "db_stage_level",
    "db_army_exp",
    "db_army_class_sel",
    "db_army_evovle_level",
    "db_army_card_evovle",
    "db_items",
    "db_misc",
    "db_castle",
    "db_notify",
    "db_shop_item",
    "db_raid2",
    "db_pvp",
    "db_enemy_reward",
    "db_special_off",
    "db_wave_gold",
    "db_gift_code",
    "db_quest",
    "db_item_boost",
    "db_special_lobby",
    "db_new_unitcontent",
    "db_weapon",
    "db_head",
    "db_body",
    "db_shoes",
    "db_user_gem",
    "db_material",
    "db_ads",
    "db_training",
    "db_black_market",
    "db_stage_gift",
    "db_event_season",
    "db_enemy_rw_track",
    "db_wheel",
    "db_material_army",
    "db_endless_wave",
    "db_quest_daily",
    "db_achievement",
};
static_assert(std::size(DB_NAMES) == db_achievement + 1);

// Who listens to a set goes on listening when a reload makes it anew.
using Listeners = ListenerList<Ref<cDatasetListener>>;
// One slot for each set, filled by the destructor and emptied by onFirstUse.
static std::vector<Listeners> listenersOfBefore(std::size(DB_NAMES));

cDataBase::cDataBase() {
    const ulo::Json& defaults = cDataJson::getJson(json_db_user);
    for (const char* name : DB_NAMES) {
        cDataSet& set = _sets.emplace_back(name);
        set.loadJson(defaults.at(name));
    }
    _sets[db_notify].setIsAutoSave(false);
    load();
}

cDataBase::~cDataBase() {
    for (size_t i = 0; i < _sets.size(); ++i) listenersOfBefore[i] = std::move(_sets[i]._listeners);
}

void cDataBase::onFirstUse() {
    for (size_t i = 0; i < _sets.size(); ++i) _sets[i]._listeners = std::move(listenersOfBefore[i]);
    // A loop of its own, so that every list is back in place before the first callback runs.
    for (cDataSet& set : _sets) set.callBackRefesh();
}

// The pointer leads into the current object and is no longer valid once a reload drops that.
cDataSet* cDataBase::getTable(int index) {
    auto& sets = cSingleton<cDataBase>::GetInstance()->_sets;
    return index >= 0 && index < int(sets.size()) ? &sets[size_t(index)] : nullptr;
}

void cDataBase::load() {
    for (cDataSet& set : _sets) set.load();
}

void cDataBase::save() {
    for (cDataSet& set : _sets) set.save();
}

// Joins the sets as "db_user^...|db_army^..." before encoding.
std::string cDataBase::getData() {
    std::string copy;
    for (const char* name : DB_NAMES) {
        if (!copy.empty()) copy += '|';
        copy.append(name).append("^").append(Settings::get().text(name));
    }
    return encodeBase64(copy);
}

namespace {
struct SetText {
    std::string name, text;
};
}

// Each entry of a stored set ends with ";", so other text means that the set was cut in the
// middle.
static bool isWholeSet(std::string_view text) {
    return text.empty() || text == "-1" || text.ends_with(';');
}

// The sets of a cloud copy; none when any part of it is broken. A "|" that doesn't follow a whole set belongs
// to the set's text.
static std::vector<SetText> readCopy(std::string_view copy) {
    std::string code(copy);
    std::ranges::replace(code, ' ', '+');  // a server that takes it as form text reads blanks
    std::string plain = decodeBase64(code).value_or("");
    std::vector<SetText> sets;
    bool isWhole = true;
    for (std::string_view piece : cUtils::cut(plain, "|")) {
        if (isWhole) {
            size_t end = piece.find('^');
            auto name = std::ranges::find(DB_NAMES, piece.substr(0, end));
            if (end == piece.npos || name == std::end(DB_NAMES)) return {};
            sets.push_back({*name, std::string(piece.substr(end + 1))});
        } else {
            // With "db_user^name:a|b;" the first piece lacks its ";", so "b;" is joined on and
            // gives "name:a|b;". There is a last set to add to, because isWhole turns false only
            // after one was pushed.
            sets.back().text.append("|").append(piece);
        }
        isWhole = isWholeSet(sets.back().text);
    }
    // An unfinished last set means a copy cut short, and then none of it is used.
    return isWhole ? sets : std::vector<SetText>();
}

bool cDataBase::loadData(std::string_view copy) {
    auto sets = readCopy(copy);
    auto user = std::ranges::find(sets, DB_NAMES[db_user], &SetText::name);
    if (user == sets.end() || user->text.empty() || user->text == "-1") return false;
    for (const char* name : DB_NAMES) {  // what the copy lacks begins anew: it would be this device's
        // This may move the vector's contents, so the iterator user must not be used from here on.
        if (std::ranges::find(sets, name, &SetText::name) == sets.end()) sets.push_back({name, ""});
    }

    Settings& settings = Settings::get();
    for (SetText& set : sets) {
        std::string before = settings.text(set.name);
        // Swaps old and new: afterwards each SetText holds the text it replaced, ready for going
        // back.
        settings.setText(set.name, std::exchange(set.text, before));
    }
    if (!settings.commit()) {
        // Backwards, in case a name occurs twice. With 0 stored and then 1 and 2 written, the
        // entries hold 0 and 1; undoing the last one first ends at 0 again.
        for (auto set = sets.rbegin(); set != sets.rend(); ++set) settings.setText(set->name, set->text);
        return false;
    }
    // Asks for the existing instance only, as GetInstance could make one. Without the bar, the
    // next automatic save would write old values over the copy.
    if (cDataBase* old = cSingleton<cDataBase>::s_instance) {
        for (cDataSet& set : old->_sets) set._mayWrite = false;
    }
    return true;
}

bool cDataBase::isReplaced() {
    // loadData bars all sets together, so one stands for them all.
    return !getTable(db_user)->_mayWrite;
}

// Empty for a broken copy, a set it lacks and a set that is empty; callers can't tell these apart.
std::string cDataBase::getDataFromDB(std::string_view copy, std::string_view name) {
    for (SetText& set : readCopy(copy)) {
        if (set.name == name) return set.text;
    }
    return "";
}
