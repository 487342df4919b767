#include "game/battle/field/ai_tracking.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "game/battle/game_view.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"

// --- One action as a text. Games of every version read it.

static constexpr std::array kWords{"drop", "spell", "auto_merge", "merge_random", "merge_on_board"};
static constexpr std::array<size_t, kWords.size()> kFields{6, 4, 4, 5, 5};

std::string cTrackingDrop::toString() const {
    std::string text = kWords[size_t(type)];
    if (type == SPELL) return text + format(";%s;%d;%f", spellId, spellLevel, time);
    text += format(";%s;%d", armyId, level);
    if (type == DROP) text += format(";%d;%d", int(pos.x), int(pos.y));
    text += format(";%f", time);
    bool hasPartner = type == MERGE_RANDOM || type == MERGE_ON_BOARD;
    return hasPartner ? text + ";" + otherArmyId : text;
}

bool cTrackingDrop::load(const std::string& text) {
    auto fields = cUtils::cut(text, ";");
    auto word = std::find(kWords.begin(), kWords.end(), fields.empty() ? "" : fields[0]);
    if (word == kWords.end() || fields.size() < kFields[size_t(word - kWords.begin())]) return false;
    type = int(word - kWords.begin());
    if (type == SPELL) {
        spellId = fields[1];
        spellLevel = cUtils::toNumber(fields[2]);
    } else {
        armyId = fields[1];
        level = cUtils::toNumber(fields[2]);
    }
    if (type == DROP) {
        float width = battle()._rectGame.maxX();
        pos = {width - float(cUtils::toNumber(fields[3])), float(cUtils::toNumber(fields[4]))};
    }
    time = cUtils::toFloat(fields[type == DROP ? 5 : 3], -1);
    if (type == MERGE_RANDOM || type == MERGE_ON_BOARD) otherArmyId = fields[4];
    return true;
}

// --- All of them

void cAITracking::add(cTrackingDrop drop) {
    drop.time = _clock;
    auto* army = armies().getArmy(drop.armyId);
    if (army) _powerSum += army->getMyPower(float(drop.level));
    _records.push_back(std::move(drop));
}

void cAITracking::trackArmy(const std::string& armyId, int level, Vec2 pos) {
    add({.armyId = armyId, .level = level, .pos = pos});
}

void cAITracking::trackSpell(const std::string& spellId, int level) {
    add({.type = cTrackingDrop::SPELL, .spellId = spellId, .spellLevel = level});
}

void cAITracking::trackMergeArmy(const std::string& armyId, int level) {
    add({.type = cTrackingDrop::AUTO_MERGE, .armyId = armyId, .level = level});
}

void cAITracking::trackMergeArmyRandom(const std::string& armyId, int level, const std::string& cardId) {
    add({.type = cTrackingDrop::MERGE_RANDOM, .armyId = armyId, .otherArmyId = cardId, .level = level});
}

void cAITracking::trackMergeArmyOnBoard(const std::string& armyId, int level, const std::string& targetId) {
    add({.type = cTrackingDrop::MERGE_ON_BOARD, .armyId = armyId, .otherArmyId = targetId, .level = level});
}

std::string cAITracking::getDataSave() const {
    std::string text;
    for (const cTrackingDrop& drop : _records) text += (text.empty() ? "" : "|") + drop.toString();
    return text;
}
