#include "game/battle/attacks/attack_marks.h"

#include "game/battle/attacks/attack.h"
#include "game/battle/skills/hero_skill.h"

void cOneShotInfo::load(const cHeroSkill& skill) {
    percentOneShot = int(skill.getValue("percent_one_shot"));
    damagePercent = int(skill.getValue("damage_percent"));
}

bool cOneShotInfo::kills(const cHero& unit) const {
    return unit.getHealthPercent() <= percentOneShot && !unit.isSkillDisable("skill_head_shot");
}

void cBrokenStone::load(const cHeroSkill& skill) {
    damagePercent = int(skill.getValue("damage_percent"));
    damageAoePercent = int(skill.getValue("damage_aoe_percent"));
    auto& attack = static_cast<cAttack&>(*owner());
    attack.rangeAOE.setSize(int(skill.getValue("attribute_radius_w")),
                            int(skill.getValue("attribute_radius_h")));
    attack.animExplosion = "armies/defence_cat_rock.csb";
}
