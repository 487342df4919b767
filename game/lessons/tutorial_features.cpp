#include "game/lessons/tutorial_features.h"

#include "game/core/data_base.h"
#include "game/rules/gear/equipment.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/material.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/gear/dialog_black_smith.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/user_exp_com.h"
#include "game/screens/player/dialog_army_level.h"
#include "game/screens/spells/dialog_skills.h"

// What the first levels of spells take.
static void giveScrolls() {
    constexpr const char* kPlainScroll = "0";
    player().getMaterial()->addMaterial(kPlainScroll, 3);
}

// --- The forge

void cTutorialForge::addTask() {
    auto prepare = [this] {
        finish();
        cSingleton<cListEquipment>::GetInstance()->addEquip(equip_weapon, 0, cEquipment::kPiecesNeeded);
        if (auto* page = cDialog::find<cDialogBlackSmith>()) page->setFreeEvovleWeapon();
    };
    teach({{.task = TASK_WAY_TAKEN, .target = tab("forge"), .text = words("txt_tut_evovle_1")},
           {.task = TASK_PAGE_SHOWN},
           {.task = TASK_PAGE_USED,
            .target = in<cDialogBlackSmith>("merge_node/btn_merge"),
            .begin = prepare}});
}

// --- Spells

static Node* firstSpell() {
    auto* page = cDialog::find<cDialogSkills>();
    return page ? page->getBtnUp(0) : nullptr;
}

void cTutorialUpSpell::addTask() {
    auto prepare = [this] {
        finish();
        giveScrolls();
        auto* page = cDialog::find<cDialogSkills>();
        if (!page) return;
        page->setFree(0);
        page->refesh();
    };
    teach({{.task = TASK_WAY_TAKEN, .target = tab("spells"), .text = words("txt_tut_spell_1")},
           {.task = TASK_PAGE_SHOWN},
           {.task = TASK_PAGE_USED, .target = &firstSpell, .begin = prepare}});
}

// --- The player's level

static constexpr const char* kLevels = "ShowTutExpClaim";
namespace {
enum LevelsMark { NOT_DUE, DUE, SCROLLS_GIVEN };
}

static Node* levelBar() {
    auto* lobby = sLobby::getInstance();
    return lobby && lobby->getUserExp() ? lobby->getUserExp()->owner()->find("touch") : nullptr;
}

bool cTutorialExpGift::isDue() {
    return cDataBase::getTable(db_misc)->getInt(kLevels) != NOT_DUE;
}

void cTutorialExpGift::addTask() {
    auto giveOnce = [] {
        if (cDataBase::getTable(db_misc)->getInt(kLevels) == SCROLLS_GIVEN) return;
        mark(kLevels, SCROLLS_GIVEN);
        giveScrolls();
    };
    teach({{.task = TASK_WAY_TAKEN, .target = &levelBar},
           {.task = TASK_PAGE_SHOWN},
           {.task = TASK_PAGE_USED, .target = in(&cDialogArmyLevel::getBtnClaim), .begin = giveOnce}});
}

void cTutorialExpGift::finish() {
    mark(kLevels, NOT_DUE);
}
