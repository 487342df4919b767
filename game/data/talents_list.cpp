/*
 * Keeps talents by key and makes skill objects by name. The constructor copies a constant table of
 * names and makers into a map that all instances share; until that has run, each name gets a plain
 * skill. Raising a talent checks its level and its costs, then announces the change by an event. A
 * request for a skill looks at the talent's level first and at the map second.
 */
#include "game/data/talents_list.h"

#include "engine/scene/event.h"
#include "game/battle/skills/area_casts.h"
#include "game/battle/skills/control_statuses.h"
#include "game/battle/skills/helper_casts.h"
#include "game/battle/skills/leap_casts.h"
#include "game/battle/skills/melee_casts.h"
#include "game/battle/skills/polymorph.h"
#include "game/battle/skills/wave_casts.h"
#include "game/core/event_names.h"
#include "game/core/game_utils.h"
#include "game/core/text.h"

// Gives each skill class a plain function of the same signature, so that the table can hold its
// address.
template <class Skill>
static cHeroSkill* newSkill() {
    return make<Skill>();
}

struct SkillRow {
    const char* name;
    cHeroSkill* (*create)();
};

// Rows with the plain maker create the same kind of object as an unknown name does, yet they
// matter: getComponentSkill does not call setName for a name listed here.
static constexpr SkillRow kSkills[] = {
    {"talent_sword_crit", cHeroSkill::create},
    {"talent_axe_bounce", cHeroSkill::create},
    {"talent_ranger_doublehit", cHeroSkill::create},
    {"talent_sorcerer_magicshield", cHeroSkill::create},
    {"talent_tank_stun", cHeroSkill::create},
    {"SkillGetStun", newSkill<cHeroSkillGetStun>},
    {"talent_axe_chop", cHeroSkill::create},
    {"talent_axe_damagelasthit", cHeroSkill::create},
    {"talent_sword_buffdamage", cHeroSkill::create},
    {"talent_sword_increaseas", cHeroSkill::create},
    {"talent_sword_decreaseas", cHeroSkill::create},
    {"talent_HPRecoverLastHit", cHeroSkill::create},
    {"talent_archer_ignorearmor", cHeroSkill::create},
    {"talent_archer_blockdamage", cHeroSkill::create},
    {"talent_priest_healingdead", cHeroSkill::create},
    {"talent_priest_decreasearmor", cHeroSkill::create},
    {"talent_priest_hpregen", cHeroSkill::create},
    {"SkillBuffShield", cHeroSkill::create},
    {"skill_polymorph", newSkill<cSkillPolymorph>},
    {"skill_ninja_miss", newSkill<cSkillNinjaDodge>},
    {"skill_totem_call", cHeroSkill::create},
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
    {CP_SKILL_AURA_DMG, cHeroSkill::create},
    {CP_SKILL_AURA_SPD, cHeroSkill::create},
    {"skill_multi_attack", cHeroSkill::create},
    {"skill_recover_low_health", cHeroSkill::create},
    {"skill_rage", cHeroSkill::create},
    {"skill_instane_kill", cHeroSkill::create},
    {"skill_grand_slam", newSkill<cSkillGrandSlam>},
    {"skill_fury", cHeroSkill::create},
    {"skill_assasin_dash", newSkill<cSkillAssasinDash>},
    {"talent_cleric_dealDamageWhenBuff", cHeroSkill::create},
    {"skill_taunt", newSkill<cSkillTauntCast>},
    {"skill_minotaur_stun", newSkill<cSkillMinotaurStun>},
    {"spirit_heal_link", newSkill<cSkillSpiritHealLink>},
    {"skill_golem_revive", cHeroSkill::create},
};

std::map<std::string, std::function<cHeroSkill*()>, std::less<>> s_talent_list_component;

cTalentsList::cTalentsList() {
    for (const SkillRow& skill : kSkills) s_talent_list_component[skill.name] = skill.create;
}

void cTalentsList::addTalentObj(const cTalentObj& talent) {
    _talents[talent.getKey()] = talent;
}

// An unknown name gives the entry "none", which is created if it is not there. The result refers
// to the stored object, so a change made through it is seen by whoever asks for that entry next.
cTalentObj& cTalentsList::getTalent(const std::string& name) {
    auto found = _talents.find(name);
    return found == _talents.end() ? _talents["none"] : found->second;
}

bool cTalentsList::upgradeTalent(const std::string& name) {
    cTalentObj talent = getTalent(name);
    // A talent at level 0 or at its highest level is refused without a message.
    if (talent.getLevel() == 0 || talent.isMaxLevel()) return false;
    // Both checks return true when the need is met. Fragments come before gold, so a player who
    // lacks both is told about the fragments.
    const char* missing = !talent.isCardRequired()   ? "txt_not_enough_fragment"
                          : !talent.isMoneyRequire() ? "txt_not_enough_gold"
                                                     : nullptr;
    if (missing) {
        cGameUtils::showRefusal(cText::getText(text_main, missing));
        return false;
    }
    talent.upLevel();
    sendEvent(event_talent_upgraded);
    return true;
}

// Does not look at the talent's level, and makes a plain skill for a name that the map lacks.
cHeroSkill* cTalentsList::createComponent(const std::string& name) {
    auto skill = s_talent_list_component.find(name);
    return skill == s_talent_list_component.end() ? cHeroSkill::create() : skill->second();
}

cHeroSkill* cTalentsList::getComponentSkill(const std::string& name) {
    auto talent = _talents.find(name);
    // Null means that the talent is known but still at level 0, so callers must test for it. A
    // name without a talent entry passes this check.
    if (talent != _talents.end() && talent->second.getLevel() == 0) return nullptr;
    cHeroSkill* skill = createComponent(name);
    // When neither the talents nor the map know the name, the plain skill is given it here.
    if (talent == _talents.end() && !s_talent_list_component.contains(name)) skill->setName(name);
    return skill;
}
