#include "game/battle/units/unit_progress.h"

#include "game/battle/game_view.h"
#include "game/core/data_base.h"
#include "game/rules/arena/pvp_data.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/hero_info.h"

static const cPvPData& opponent() {
    return *cSingleton<cPvPData>::GetInstance();
}

UnitProgress::UnitProgress(const cHeroInfo& info, const cArmyData& army)
    : _info(info),
      _army(army),
      _owner(info.team == 0    ? PLAYER
             : army.getIsOrc() ? ENEMY
                               : OPPONENT) {}

int UnitProgress::getCurEvovle() const {
    if (_owner == PLAYER) return _army.getCurEvovle();
    return _owner == OPPONENT ? opponent().getEvovle(_info.id) : 0;
}

int UnitProgress::getLevelAttr(const std::string& attribute) const {
    if (_owner == PLAYER) return _army.getCurAttributeLevel(attribute);
    return _owner == OPPONENT ? opponent().getLevelAttribute(_info.id, attribute) : _info.level;
}

int UnitProgress::getLevelWithEvolve(const std::string& attribute) const {
    return getLevelAttr(attribute) + 10 * getCurEvovle();
}

int UnitProgress::getLevelSkill(const std::string& name) const {
    if (_owner == ENEMY) return 1;
    if (_owner == OPPONENT && opponent().talentSet) return opponent().getLevelSkill(name);
    const cTalentObj& talent = _army.getTalent(name);
    if (_owner == PLAYER && talent.getLevel() != 0) return talent.getLevel();
    if (talent.getLevelUnlock() < 1) return 1;
    return battle().hasConveyor();
}

// --- What it wears. In place of a missing set, armies would take the player's.

static const cDataSet* orNothing(const std::unique_ptr<cDataSet>& set) {
    static const cDataSet kNothing("");
    return set ? set.get() : &kNothing;
}

const cDataSet* UnitProgress::getDataSetEnemy() const {
    return _owner == PLAYER ? cDataBase::getTable(db_army) : orNothing(opponent().armySet);
}

const cDataSet* UnitProgress::getDataSetGem() const {
    return _owner == PLAYER ? cDataBase::getTable(db_user_gem) : orNothing(opponent().gemSet);
}
