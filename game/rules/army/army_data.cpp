#include "game/rules/army/army_data.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/text.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/goods/unit_content.h"
#include "game/ui/figures/character_obj.h"

cArmyData::cArmyData()
    : _unlocked(std::make_unique<cUnitContent>()), _price(std::make_unique<cUnitContent>()) {}

cArmyData::~cArmyData() = default;

std::string_view cArmyData::missingKey(const ulo::Json& file) {
    struct Table {
        const char* key;
        bool isNeeded = false, mayBeOneNumber = false;
    };
    constexpr Table kTables[] = {
        {"health", true},
        {"armor", true},
        {"speed_attack", true},
        {"speed", true, true},
        {"range_attack", false, true},
        {"armor_magic"},
        {"damage_range"},
        {"damage_melee"},
        {"hp_magic"},
        {"hp_magic_recover"},
        {"mana"},
    };
    for (const char* key : {"id", "render", "range_vision"}) {
        if (!file.at(key).exists()) return key;
    }
    for (const Table& table : kTables) {
        const ulo::Json& value = file.at(table.key);
        bool isWhole = value.isArray()  ? value.size() >= 5
                       : value.exists() ? table.mayBeOneNumber && value.isInt()
                                        : !table.isNeeded;
        if (!isWhole) return table.key;
    }
    return "";
}

static const ulo::Json& levelValue(const ulo::Json& table, size_t index) {
    return table.isArray() ? table.at(int(index)) : table;  // one number stands for all levels
}

static void readLevels(const ulo::Json& table, std::array<int, 5>& to) {
    for (size_t i = 0; i < to.size(); ++i) to[i] = levelValue(table, i).toInt();
}

static void readLevels(const ulo::Json& table, std::array<float, 5>& to, float unit = 1) {
    for (size_t i = 0; i < to.size(); ++i) to[i] = levelValue(table, i).toFloat() / unit;
}

static void readTexts(const ulo::Json& list, std::vector<std::string>& to) {
    for (const ulo::Json& text : list) to.push_back(text.toString());
}

static const ulo::Json& characterFile(const std::string& name) {
    return cDataJson::getJson("character_package/" + name + ".ulo");
}

void cArmyData::load(const ulo::Json& file, bool isEnemy) {
    _data = &file;
    _id = file.toString("id");
    _isOrc = isEnemy;
    _isEnemyScaled = isEnemy && !file.toBoolean("is_boss");  // they are strong enough
    auto word = std::find(HERO_CLASS_STR.begin(), HERO_CLASS_STR.end(), file.toString("class"));
    if (word != HERO_CLASS_STR.end()) _classIndex = int(word - HERO_CLASS_STR.begin());
    loadLooks(file);
    loadRules(file);
    loadLevels(file);
    for (const ulo::Json& upgrade : file.at("level_upgrades"))
        _increases[std::string(upgrade.getKeyName())] = upgrade.toFloat("increase");
    for (const ulo::Json& talent : file.at("talents")) loadTalent(talent);
    _expGain.setValue(file.toString("exp_gain"));
}

void cArmyData::loadLooks(const ulo::Json& file) {
    const ulo::Json& render = file.at("render");  // a name, or an object with the name and a scale
    _renderData.character = &characterFile(render.isString() ? render.toString() : render.toString("url"));
    _renderData.scale = render.toFloat("scale", 1);
    _hpOffsetY = file.toInt("heath_bar_off_y", 63);
    readTexts(file.at("variants"), _variants);
}

void cArmyData::loadRules(const ulo::Json& file) {
    _attack = &file.at("attack");
    _attackAim.loadData(*_attack);
    _skill = &file.at("skill");
    _physics = &file.at("physics");
    _groupReward = file.toInt("group_reward");
    _blockKnock = file.toInt("block_knock");
    _rarity = file.toInt("rarity");
    _levelDefault = file.toInt("level_default", 1);
    _missRatio = file.toInt("miss_ratio");
    _isBossEndGame = file.toBoolean("is_boss_end_game");
    _attkSpeedLimit = file.toFloat("atk_spd_limit", 0.4f);
    readTexts(file.at("skill_disable"), _disabledSkills);
    _defaultState = file.toString("default_state");
    _forceDefaultState = file.toString("force_default_state");
    _dieToRebornArmy = file.toString("die_to_reborn");
    _rangeVision = file.toInt("range_vision");
    _rangeBlind = file.toInt("range_blind");
    _evovleMax = file.toInt("evovle_max", 2);
    _bounceForce = file.toFloat("bounce_force");
    _critPercent = file.toInt("crit_percent");
    _rangeAttackMelee = file.toInt("range_attack_melee");
    _power = file.toInt("power");
    _unlocked->load(file.toString("unlocked"));
    _price->load(file.toString("price"));
}

void cArmyData::loadLevels(const ulo::Json& file) {
    readLevels(file.at("health"), _health);
    readLevels(file.at("damage_range"), _damageRange);
    readLevels(file.at("damage_melee"), _damageMelee);
    readLevels(file.at("armor"), _armor);
    readLevels(file.at("armor_magic"), _armorMagic);
    readLevels(file.at("hp_magic"), _hpMagic);
    readLevels(file.at("hp_magic_recover"), _hpMagicRecover);
    readLevels(file.at("speed_attack"), _speedAttack);
    readLevels(file.at("speed"), _speed, kSpeedUnit);
    readLevels(file.at("range_attack"), _rangeAttack);
    readLevels(file.at("mana"), _mana);
}

// A text names a talent without a record of its own.
void cArmyData::loadTalent(const ulo::Json& entry) {
    if (entry.isString()) {
        _talentNames.push_back(entry.toString());
        return;
    }
    cTalentObj talent;
    talent.setArmyData(this);
    talent.load(entry);
    if (!_isOrc) balance().talentList()->addTalentObj(talent);
    _talentNames.push_back(talent.getKey());
    _talents[talent.getKey()] = std::move(talent);
}

std::string cArmyData::getName() const {
    return cText::getText(text_armies, format("txt_cat_%s", _id));
}

std::string cArmyData::getDesc() const {
    return cText::getText(text_armies, format("txt_desc_cat_%s", _id));
}

bool cArmyData::isSpiritArmy() const {
    return _classType == HERO_CLASS_STR[4];
}

const ulo::Json& cArmyData::getAttack(std::string_view variant) const {
    return variant.empty() ? *_attack : _data->at(format("attack_%s", variant));
}

std::string cArmyData::getAttackType() const {
    return _attack->toString("type");
}

bool cArmyData::isMagicAttack() const {
    return _attack->toBoolean("magic_atk");
}

std::string cArmyData::getDefaultStateToDo() const {
    return _forceDefaultState.empty() ? _defaultState : _forceDefaultState;
}

std::string cArmyData::getRandomVariant() const {
    if (_variants.empty()) return "";
    return _variants.size() == 1 ? _variants[0] : _variants[size_t(Random::next()) % _variants.size()];
}

cCharacterObj* cArmyData::getRenderObj(const std::string& variant) const {
    if (variant.empty()) return cCharacterObj::create(*_renderData.character);
    return cCharacterObj::create(characterFile(_data->toString(format("render_%s", variant))));
}

const cTalentObj& cArmyData::getTalent(const std::string& name) const {
    static const cTalentObj kNone;
    auto found = _talents.find(name);
    return found == _talents.end() ? kNone : found->second;
}

const ulo::Json& cArmyData::getSkillJson(const std::string& name) const {
    auto found = _talents.find(name);
    return found == _talents.end() ? ulo::Json::NOTHING : found->second.getJsonData();
}

bool cArmyData::isSkillDisable(std::string_view name) const {
    return std::find(_disabledSkills.begin(), _disabledSkills.end(), name) != _disabledSkills.end();
}

float cArmyData::getIncrease(std::string_view attribute) const {
    auto found = _increases.find(attribute);
    return found == _increases.end() ? 0 : found->second;
}
