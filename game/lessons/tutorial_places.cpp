#include "game/lessons/tutorial_places.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/text.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/gem_slots.h"
#include "game/rules/castle/training.h"
#include "game/rules/gear/user_gem.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/army/army_select_info.h"
#include "game/screens/army/dialog_army_info.h"
#include "game/screens/army/dialog_army_list.h"
#include "game/screens/boosts/dialog_boost_item.h"
#include "game/screens/boosts/item_boost_node.h"
#include "game/screens/castle/army_training_node.h"
#include "game/screens/castle/dialog_training.h"
#include "game/screens/pages.h"
#include "game/screens/shop/dialog_shop_item.h"

// --- The shop

void cTutorialShop::addTask() {
    auto prepare = [] {
        if (auto* shop = cDialog::find<cDialogShopItem>()) shop->setFreeDeal();
    };
    teach({{.task = TASK_WAY_TAKEN, .target = tab("shop")},
           {.task = TASK_PAGE_SHOWN},
           {.task = TASK_PAGE_USED,
            .target = in(&cDialogShopItem::getBtnClaimAdFree),
            .text = words("txt_tut_no_ad"),
            .begin = prepare}});
}

// --- The training ground

static const cTraining& training() {
    return *player().getTraining();
}

bool cTutorialBarrack::isDue() {
    return cDataBase::getTable(db_misc)->getInt("StartShowTutBarrack") == 1 &&
           training().getArmyIdTrain(0).empty();
}

// The first one that the barracks can still teach.
static Node* catToTrain() {
    auto* page = cDialog::find<cDialogTraining>();
    Node* list = page ? page->getUI()->find("army_exist/list") : nullptr;
    if (!list) return nullptr;
    for (auto& card : list->children()) {
        const cArmyData* cat = armies().getArmy(card->obtain<cArmyTrainingNode>()->getArmyId());
        if (cat && cat->getCurLevel() < training().getLevelArmyLimit()) return card->find("bg");
    }
    return nullptr;
}

void cTutorialBarrack::addTask() {
    teach({{.task = TASK_WAY_TAKEN, .target = inLobby("scroll_location/location_0/training/touch")},
           {.task = TASK_PAGE_SHOWN},
           {.task = TASK_PAGE_USED, .target = &catToTrain},
           {.task = TASK_TRAINING_BEGUN,
            .target = in<cDialogTraining>("army_select/slot_1/in_select/btnSelect")}});
}

// --- Boosts

void cTutorialBoost::addTask() {
    teach({{.task = TASK_WAY_TAKEN, .target = inLobby("boost_node/touch")},
           {.task = TASK_PAGE_SHOWN},
           {.task = TASK_PAGE_USED,
            .target = in(&cDialogBoostItem::getBtnAds),
            .text = words("txt_tut_no_ad"),
            .begin = [] { cItemBoostNode::_ignoreAds = true; }}});
}

void cTutorialBoost::onExit() {
    cItemBoostNode::_ignoreAds = false;
    LobbyTutorial::onExit();
}

// --- Gems

static bool hasGem() {
    const cSheet& gems = cDataCSV::getSheet(sheet_gems);
    for (int i = 0; i < gems.size(); ++i)
        if (cUserGem::getNumGem(gems.getRow(i)->toString("id")) > 0) return true;
    return false;
}

static int freeSlot(const cArmyData& cat) {
    for (int slot = 0; slot < cat.getMaxNumGem(); ++slot)
        if (GemSlots::isOpen(cat, slot) && GemSlots::gemIn(cat, slot).empty()) return slot;
    return -1;
}

static const cArmyData* catForGem() {
    for (const char* heroClass : HERO_CLASSES) {
        const cArmyData* cat = armies().getArmy(armies().getArmyUsing(heroClass));
        if (cat && cat->isUnlocked() && freeSlot(*cat) != -1) return cat;
    }
    return nullptr;
}

bool cTutUsingGem::isDue() {
    return cDataBase::getTable(db_misc)->getInt("ShowTutUsingGem") != 2 && cLobbyPage::get("army").isOpen() &&
           catForGem() && hasGem();
}

static Node* gemsOfCat(const std::string& path) {
    auto* page = cDialog::find<cDialogArmyInfo>();
    return page ? page->getUI()->find("root/tab_gem/" + path) : nullptr;
}

static Node* firstGem() {
    Node* list = gemsOfCat("scGems");
    return list && !list->children().empty() ? list->children()[0]->find("root") : nullptr;
}

void cTutUsingGem::addTask() {
    const cArmyData* cat = catForGem();
    auto card = [cat]() -> Node* {
        auto* list = cDialog::find<cDialogArmyList>();
        cArmySelectInfo* info = list ? list->getArmyNode(cat->getId()) : nullptr;
        return info ? info->getTouch() : nullptr;
    };
    auto itsPlace = [cat] { return gemsOfCat(format("slot_%d/root", freeSlot(*cat))); };
    teach(
        {{.task = TASK_WAY_TAKEN, .target = tab("army"), .text = words("txt_tut_using_gem_1")},
         {.task = TASK_CAT_CHOSEN, .target = card, .text = words("txt_tut_using_gem_2")},
         {.task = TASK_CAT_SHOWN},
         {.task = TASK_PAGE_SHOWN, .target = in<cDialogArmyInfo>("root/tab2")},
         {.task = TASK_GEM_CHOSEN, .target = &firstGem},
         {.task = TASK_GEM_TAKEN, .target = [] { return gemsOfCat("detail/btnSel"); }},
         {.task = TASK_GEM_CHOSEN, .target = itsPlace, .text = cText::getText(text_ui, "txt_choose_slot")}});
}
