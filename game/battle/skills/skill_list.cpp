// The class of each skill that army files name.
#include "game/battle/skills/area_casts.h"
#include "game/battle/skills/auras.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/elements.h"
#include "game/battle/skills/friend_casts.h"
#include "game/battle/skills/fury.h"
#include "game/battle/skills/helper_casts.h"
#include "game/battle/skills/leap_casts.h"
#include "game/battle/skills/low_health.h"
#include "game/battle/skills/melee_casts.h"
#include "game/battle/skills/near_talents.h"
#include "game/battle/skills/polymorph.h"
#include "game/battle/skills/shield.h"
#include "game/battle/skills/strike_talents.h"
#include "game/battle/skills/taunt.h"
#include "game/battle/skills/wave_casts.h"
#include "game/rules/army/talents_list.h"

template <class Skill>
static cHeroSkill* newSkill() {
    return make<Skill>();
}

std::map<std::string, std::function<cHeroSkill*()>, std::less<>> s_talent_list_component{
    {"talent_sword_crit", newSkill<cSkillCrit>},
    {"talent_axe_bounce", newSkill<cSkillBounce>},
    {"talent_ranger_doublehit", newSkill<cSkillDoubleShot>},
    {"talent_sorcerer_magicshield", newSkill<cHeroSkillBuffShield>},
    {"talent_tank_stun", newSkill<cSkillStun>},
    {"SkillGetStun", newSkill<cHeroSkillGetStun>},
    {"talent_axe_chop", newSkill<cHeroSkillOneShot>},
    {"talent_axe_damagelasthit", newSkill<cHeroSkillStackDamage>},
    {"talent_sword_buffdamage", newSkill<cHeroSkillDieBuffDamage>},
    {"talent_sword_increaseas", newSkill<cTalentIncreaseSpeedWhenHit>},
    {"talent_sword_decreaseas", newSkill<cTalentReduceSpeedWhenGetHit>},
    {"talent_HPRecoverLastHit", newSkill<cTalentRecoverHealthLastHit>},
    {"talent_archer_ignorearmor", newSkill<cTalentIgnoreArmor>},
    {"talent_archer_blockdamage", newSkill<cTalentBlockDamage>},
    {"talent_priest_healingdead", cHeroSkill::create},
    {"talent_priest_decreasearmor", newSkill<cHeroSkillDecreaseArmor>},
    {"talent_priest_hpregen", newSkill<cHeroSkillHPRegen>},
    {"SkillBuffShield", newSkill<cHeroSkillShield>},
    {"skill_polymorph", newSkill<cSkillPolymorph>},
    {"skill_ninja_miss", newSkill<cSkillNinjaDodge>},
    {"skill_totem_call", newSkill<cSkillCallTotem>},
    {"skill_spirit_wave", newSkill<cSkillSpiritWave>},
    {"skill_canon_double", newSkill<cSkillDoubleCanonCast>},
    {"skill_canon_rain", newSkill<cSkillCanonRain>},
    {"skill_boundless_strike", newSkill<cSkillBoundlessStrike>},
    {"skill_chaos_meteor", newSkill<cSkillChaosMeteor>},
    {"skill_deafening_blast", newSkill<cSkillDeafeningBlast>},
    {"skill_electro_spirit", newSkill<cSkillElectroCast>},
    {"skill_samurai_combo", newSkill<cSkillSamuraiCombo>},
    {"summon_skill", newSkill<cHeroSkillSummon>},
    {"skill_necro_poison", newSkill<cSkillPoison>},
    {CP_SKILL_AURA_DMG, newSkill<cSkillAuraDmg>},
    {CP_SKILL_AURA_SPD, newSkill<cSkillAuraAtkSpd>},
    {"skill_multi_attack", newSkill<cSkillMultiAttack>},
    {"skill_recover_low_health", newSkill<cSkillRecoverLowHealth>},
    {"skill_rage", newSkill<cSkillRage>},
    {"skill_instane_kill", newSkill<cSkillInstaneKill>},
    {"skill_grand_slam", newSkill<cSkillGrandSlam>},
    {"skill_fury", newSkill<cSkillFury>},
    {"skill_assasin_dash", newSkill<cSkillAssasinDash>},
    {"talent_cleric_dealDamageWhenBuff", newSkill<cSkillHealInstant>},
    {"skill_taunt", newSkill<cSkillTauntCast>},
    {"skill_minotaur_stun", newSkill<cSkillMinotaurStun>},
    {"spirit_heal_link", newSkill<cSkillSpiritHealLink>},
    {"skill_golem_revive", cHeroSkill::create},
};

cHeroSkill* cTalentsList::createComponent(const std::string& name) {
    auto skill = s_talent_list_component.find(name);
    return skill == s_talent_list_component.end() ? cHeroSkill::create() : skill->second();
}

cHeroSkill* cTalentsList::getComponentSkill(const std::string& name) {
    auto talent = _talents.find(name);
    if (talent != _talents.end() && talent->second.getLevel() == 0) return nullptr;
    cHeroSkill* skill = createComponent(name);
    if (talent == _talents.end() && !s_talent_list_component.contains(name)) skill->setName(name);
    return skill;
}
