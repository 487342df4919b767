// How far a unit's army has been brought: by the player, by the arena's opponent, or, for an enemy, as far as
// its level says.
#pragma once

#include <string>

class cArmyData;
class cDataSet;
struct cHeroInfo;

class UnitProgress {
public:
    UnitProgress(const cHeroInfo& info, const cArmyData& army);

    int getCurEvovle() const;
    int getLevelAttr(const std::string& attribute) const;
    int getLevelWithEvolve(const std::string& attribute) const;  // ten for each evolution
    int getLevelSkill(const std::string& name) const;            // 0 for what it has yet to learn
    const cDataSet* getDataSetEnemy() const;                     // that its equipment is found in; never null
    const cDataSet* getDataSetGem() const;                       // and its gems

private:
    enum Owner { PLAYER, OPPONENT, ENEMY };

    const cHeroInfo& _info;
    const cArmyData& _army;
    const Owner _owner;
};
