#include "game/battle/deck/card_generate.h"

#include <algorithm>
#include <array>
#include <deque>
#include <vector>

#include "engine/base/text.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/battle/units/hero.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/spells/user_item.h"

static constexpr size_t kPureClasses = 3;

static const ulo::Json& rules() {
    return cDataJson::getJson(json_game_init).at("card_random");
}

// --- What the player takes along

void cCardGenerate::addFixedCards(const cStage& stage) {
    constexpr int kStars = 5;
    if (stage.getModeGame() != cStage::CAMPAIGN) return;
    std::string key = format("stage_%d_%d", stage.getLocation(), stage.getLevel() + 1);
    for (const ulo::Json& card : cDataJson::getJson(json_game_init).at("fixed_card").at(key)) {
        auto parts = cUtils::split(card.toString(), ":");
        if (parts.size() != 2) continue;
        _fixed.emplace_back().setHeroCard(parts[0], std::clamp(cUtils::toInt(parts[1], 1), 1, kStars));
    }
}

void cCardGenerate::addArmies() {
    constexpr int kPure = 50, kHybrid = 25;
    for (size_t i = 0; i < HERO_CLASSES.size(); ++i) {
        std::string army = armies().getArmyUsing(HERO_CLASSES[i]);
        if (army.empty()) continue;
        _armies.push_back(army);
        _weights.push_back(i < kPureClasses ? kPure : kHybrid);
    }
}

void cCardGenerate::loadArmyBasic() {
    _fixed.clear();
    _armies.clear();
    _weights.clear();
    _bag.clear();
    _spells.clear();
    _randomTurn = _spellTurn = {};
    for (const std::string& id : cSingleton<cUserItem>::GetInstance()->getListUnlocked())
        if (!id.empty()) _spells.push_back(id);
    constexpr std::array kOutcomes{"ratio_card_spell", "ratio_card_army", "ratio_card_gold",
                                   "ratio_card_enemy"};
    for (size_t i = 0; i < kOutcomes.size(); ++i) _randomSpellFull[i] = rules().toInt(kOutcomes[i]);
    if (_spells.empty()) _randomSpellFull[TO_SPELL] = 0;
    _randomSpell = _randomSpellFull;
    addFixedCards(*battle().getStage());
    addArmies();
}

// --- Drawing

bool cCardGenerate::Turn::isDue(int every) {
    if (isOut) return false;
    ++count;
    return every > 0 && count % every == 0;
}

// Six armies at a time: whoever has been drawn is less likely to come again, and every fifth draw minds the
// hybrid classes, too.
void cCardGenerate::fillBag() {
    constexpr int kDraws = 6, kWearsOff = 20, kHybridPercent = 20;
    auto weights = _weights;
    for (int i = 0; i < kDraws; ++i) {
        bool withHybrids = Random::next() % 100 < kHybridPercent;
        size_t count = withHybrids ? weights.size() : std::min(weights.size(), kPureClasses);
        size_t drawn = size_t(cUtils::getRandomIdx({weights.begin(), weights.begin() + long(count)}));
        weights[drawn] = std::max(0, weights[drawn] - kWearsOff);
        _bag.push_back(_armies[drawn]);
    }
}

template <class T>
static T takeFirst(std::deque<T>& from) {
    T first = std::move(from.front());
    from.pop_front();
    return first;
}

cCardLevel cCardGenerate::drawArmy() {
    if (_armies.empty()) return {};
    if (_bag.empty()) fillBag();
    std::string id = takeFirst(_bag);
    const std::string& armyClass = armies().getArmy(id)->getClassType();
    bool isPure = std::find(HERO_CLASSES.begin(), HERO_CLASSES.begin() + kPureClasses, armyClass) !=
                  HERO_CLASSES.begin() + kPureClasses;
    cCardLevel card;
    card.setHeroCard(id, isPure ? 1 : 2);
    return card;
}

static cCardLevel spellCard(const std::string& id) {
    cCardLevel card;
    card.setSpellCard(id);
    return card;
}

cCardLevel cCardGenerate::generateCard() {
    if (!_fixed.empty()) return takeFirst(_fixed);
    if (!_hasSpells) return drawArmy();

    bool isRandomDue = _randomTurn.isDue(rules().toInt("num_card_random_loop")) && !battle().isPVPMode();
    bool isSpellDue = _spellTurn.isDue(rules().toInt("num_card_spell_loop")) && !_spells.empty();
    if (isRandomDue) {
        _randomTurn.isOut = true;
        --_spellTurn.count;
        return spellCard(RANDOM_SPELL);
    }
    if (!isSpellDue) return drawArmy();
    --_randomTurn.count;
    _spellTurn.isOut = true;
    return spellCard(drawSpell());
}

template <class List>
static std::string drawFrom(const List& ids) {
    return ids.empty() ? "" : ids[size_t(Random::between(0, int(ids.size()) - 1))];
}

std::string cCardGenerate::drawArmyId() {
    return drawFrom(_armies);
}

void cCardGenerate::endDeal() {
    _randomTurn.count = _spellTurn.count = 0;
}

// --- Spells

std::string cCardGenerate::drawSpell() {
    return drawFrom(_spells);
}

void cCardGenerate::spellPlayed(const std::string& id) {
    (id == RANDOM_SPELL ? _randomTurn : _spellTurn) = {};
}

int cCardGenerate::getTypeRandomSpell() {
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1);
    bool mayBeEnemy = stage >= rules().toInt("stage_card_enemy") && !battle().isChallengeMode();
    std::vector<int> weights(_randomSpell.begin(), _randomSpell.end());
    if (!mayBeEnemy) weights.pop_back();
    size_t drawn = size_t(cUtils::getRandomIdx(weights));
    int& weight = _randomSpell[drawn];
    if (--weight <= 0) weight = _randomSpellFull[drawn];
    return int(drawn);
}

// --- Merging

static std::string hybridOf(const std::string& first, const std::string& second) {
    struct Pair {
        const char *first, *second, *hybrid;
    };
    constexpr std::array kPairs{Pair{"fighter", "ranger", "fi_ranger"},
                                Pair{"fighter", "cleric", "fi_cleric"},
                                Pair{"ranger", "cleric", "ra_cleric"}};
    for (const Pair& pair : kPairs)
        if ((first == pair.first && second == pair.second) || (first == pair.second && second == pair.first))
            return pair.hybrid;
    return "";
}

std::string cCardGenerate::getMergeValue(const std::string& first, const std::string& second) const {
    const cArmyData *one = armies().getArmy(first), *other = armies().getArmy(second);
    if (!one || !other) return "";
    if (first == second) return first;
    if (!_isEnableMergeDifference) return "";
    std::string hybrid = hybridOf(one->getClassType(), other->getClassType());
    return hybrid.empty() ? "" : armies().getArmyUsing(hybrid);
}

bool cCardGenerate::isCanMerge(const cHero& unit, const cCardLevel& card) const {
    return isSameStar(unit.getStar(), card.heroStar) &&
           !getMergeValue(card.armyId(), unit.getHeroID()).empty();
}

bool cCardGenerate::isCanMerge(const cHero& dragged, const cHero& unit) const {
    return &dragged != &unit && isSameStar(dragged.getStar(), unit.getStar()) &&
           !getMergeValue(dragged.getHeroID(), unit.getHeroID()).empty();
}

bool cCardGenerate::checkMerge(cHero& unit, const cCardLevel& card) const {
    if (!isCanMerge(unit, card)) return false;
    unit.transformHero(getMergeValue(card.armyId(), unit.getHeroID()));
    return true;
}

bool cCardGenerate::checkMerge(cHero& dragged, cHero& unit) const {
    if (!isCanMerge(dragged, unit)) return false;
    std::string merged = getMergeValue(dragged.getHeroID(), unit.getHeroID());
    cGameView& view = battle();
    bool isPlayers = dragged.getTeam() == 0;
    dragged.destroy();
    unit.transformHero(merged);
    if (isPlayers) {
        view.freePlace();
        view.checkDoneTask(TASK_CARD_PLAYED);
    }
    cSound::playSFX("sounds/level_up.mp3");
    return true;
}

// --- Experience

bool cCardGenerate::isLearning(const std::string& armyId) const {
    const cArmyData* army = armies().getArmy(armyId);
    return _isEnableExpUp && army && army->isUsing();
}

void cCardGenerate::addExp(const std::string& armyId, int exp) const {
    if (isLearning(armyId)) armies().addExp(armyId, exp);
}
