#include "game/lessons/tutorial_army.h"

#include <algorithm>
#include <array>

#include "game/core/data_base.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/gear/list_equipment.h"
#include "game/screens/army/army_select_info.h"
#include "game/screens/army/dialog_army_info.h"
#include "game/screens/army/dialog_army_list.h"

static constexpr const char* kFirstCat = "Swordsman";

// --- Attributes

// Others may have news, too, such as gear for them, but nothing that this lesson could show.
static const cArmyData* catToRaise() {
    for (const char* armyClass : HERO_CLASSES) {
        const cArmyData* cat = armies().getArmy(armies().getArmyUsing(armyClass));
        if (cat && cat->canRaiseAttribute()) return cat;
    }
    return nullptr;
}

static Node* cardToRaise() {
    auto* list = cDialog::find<cDialogArmyList>();
    const cArmyData* cat = catToRaise();
    cArmySelectInfo* card = list && cat ? list->getArmyNode(cat->getId()) : nullptr;
    return card ? card->getTouch() : nullptr;
}

static Node* firstUpgrade() {
    auto* page = cDialog::find<cDialogArmyInfo>();
    return page ? page->getBtnUpgrade(0) : nullptr;
}

static bool hasGear() {
    auto& bag = *cSingleton<cListEquipment>::GetInstance();
    return std::ranges::any_of(std::array{equip_weapon, equip_head, equip_body, equip_shoes},
                               [&](int kind) { return bag.getBestEquip(-1, kind) != -1; });
}

bool cTutorialUpgradeArmy::isDue() {
    return cDataBase::getTable(db_misc)->getInt("ShowTutUpgradeArmy") == 1 && catToRaise();
}

void cTutorialUpgradeArmy::addTask() {
    std::vector<Step> steps{
        {.task = TASK_WAY_TAKEN, .target = tab("army"), .text = words("txt_tut_upgrade_1")},
        {.task = TASK_CAT_CHOSEN, .target = &cardToRaise, .text = words("txt_tut_upgrade_2")},
        {.task = TASK_CAT_SHOWN},
        {.task = TASK_TOUCH_STOPPED,
         .target = in<cDialogArmyInfo>("root/tab_attr/stone"),
         .text = words("txt_tut_upgrade_3")},
        {.task = TASK_ATTRIBUTE_RAISED,
         .target = &firstUpgrade,
         .text = words("txt_tut_upgrade_4"),
         .done = [this] { finish(); }}};
    if (hasGear())
        steps.push_back({.task = TASK_CAT_EQUIPPED,
                         .target = in<cDialogArmyInfo>("root/btnEquipAll"),
                         .text = words("txt_tut_upgrade_7")});
    teach(std::move(steps));
}

void cTutorialUpgradeArmy::finish() {
    mark("ShowTutUpgradeArmy", 2);
    mark("ShowTutExpClaim", 1);
}

// --- Skills

bool cTutUpgradeSkill::isDue() {
    const cArmyData* army = armies().getArmy(kFirstCat);
    if (!army || !army->isUsing() || army->getTalentNames().empty()) return false;
    const cTalentObj& skill = balance().talentList()->getTalent(army->getTalentNames()[0]);
    return army->getCurLevel() >= skill.getLevelUnlock() && skill.isCanUpgrade();
}

static Node* cardOfFirstCat() {
    auto* list = cDialog::find<cDialogArmyList>();
    cArmySelectInfo* card = list ? list->getArmyNode(kFirstCat) : nullptr;
    return card ? card->getTouch() : nullptr;
}

void cTutUpgradeSkill::addTask() {
    auto goOnInLobby = [] {
        if (auto* list = cDialog::find<cDialogArmyList>()) list->_isCheckTutorial = true;
    };
    teach({{.task = TASK_WAY_TAKEN, .target = tab("army"), .text = words("txt_tut_skill_1")},
           {.task = TASK_CAT_CHOSEN,
            .target = &cardOfFirstCat,
            .text = words("txt_tut_skill_2"),
            .done = goOnInLobby},
           {.task = TASK_CAT_SHOWN},
           {.task = TASK_SKILL_CHOSEN,
            .target = in<cDialogArmyInfo>("root/tab_skill/skill1/touch"),
            .text = words("txt_tut_skill_3")},
           {.task = TASK_SKILL_SHOWN},
           {.task = TASK_SKILL_UPGRADED,
            .target = in<cDialogArmyInfo>("node_skill_detail/root/upgrade_skill/touch"),
            .text = words("txt_tut_skill_4"),
            .isTextBelow = true}});
}
