#include "game/screens/castle/dialog_castle.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/screens/army/increase_effect.h"
#include "game/screens/castle/dialog_army_castle_info.h"
#include "game/screens/castle/material_cost.h"
#include "game/screens/goods/dialog_unlock_new_cat.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"

static constexpr int kMaterials = 4;
static constexpr const char* kMaterialNames[kMaterials]{"wood", "plank", "stone", "iron"};
static constexpr float kCardScale = 0.9f;

static cCastleObj& castle() {
    return *cSingleton<cCastleObj>::GetInstance();
}

static bool isOnWall(const std::string& id) {
    for (int slot = 0; slot < cCastleObj::kSlots; ++slot)
        if (castle().getArmySel(slot) == id) return true;
    return false;
}

bool cDialogCastle::init() {
    setID(screen_castle_info);
    return cDialog::init("dialogs/dialog_castle.csb");
}

void cDialogCastle::onEnter() {
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_castle_info]);
    addInfo("btnInfo", "nodes/castle_detail.csb");
    onPress("btnBack", [this] { hide(); });
    onPressAlways("dialog/btn_upgrade/btnCollect", [] { castle().upgradeLevel(); });
    _health.label = getUI()->find<Text>("dialog/ic_health/lblHealthMax");
    _armor.label = getUI()->find<Text>("dialog/ic_armor/lblArmorMax");
    if (Node* place = getUI()->find("dialog/attribute_effect")) _effect = place->obtain<cIncreaseEffect>();
    for (int slot = 0; slot < cCastleObj::kSlots; ++slot)
        onPressAlways(format("dialog/root_%d/slot_unlock/btnDelete", slot), [this, slot] {
            castle().setArmy(slot, "");
            closeCard();
        });
    show();
    welcomeFirstCat();
    addPurrList();
    loadCastle();
    loadSlot();
    listen(event_notify, [this](const Event& event) {
        if (event.text == notify_castle) reload();
    });
}

void cDialogCastle::onExit() {
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_lobby]);
}

cDialog* cDialogCastle::reload() {
    loadPurr();
    loadCastle();
    loadSlot();
    return this;
}

// The castle comes with a cat, which is shown once.
void cDialogCastle::welcomeFirstCat() {
    constexpr const char *kAnnounced = "UNLOCK_CASTLE", *kFirstCat = "CatRock";
    cDataSet* misc = cDataBase::getTable(db_misc);
    if (misc->getInt(kAnnounced) != 1) return;
    misc->setInt(kAnnounced, 2);
    const cArmyData* cat = armies().getArmy(kFirstCat);
    if (castle().getCurLevel() != 0 || !castle().getArmySel(0).empty() || !cat || !cat->isUnlocked()) return;
    castle().setArmy(0, kFirstCat);
    cDialog::createDialog<cDialogUnlockNewCat>()->showUnlockArmy(kFirstCat);
}

// --- The cats that can stand on the walls

void cDialogCastle::addPurrList() {
    _cards = getUI()->find<ScrollView>("list_army/ScrollView");
    if (!_cards) return;
    auto list = armies()._listSpirit;
    std::ranges::stable_sort(list, std::greater(),
                             [](const std::string& id) { return armies().getArmy(id)->getCurLevel(); });
    for (size_t i = 0; i < list.size(); ++i)
        _cards->addChild(createCard(list[i], int(i)), int(list.size() - i));  // an open one covers the next
    cGameUtils::rearrangeScrollviewHVCenter(_cards, 1, {});
    loadPurr();
}

Node* cDialogCastle::createCard(const std::string& id, int index) {
    const cArmyData* army = armies().getArmy(id);
    Node* card = layouts().createOnlyNodeWithURL("nodes/cards/army_castle.csb");
    card->setName(id);
    card->setScale(kCardScale);
    setPartPicture(card, "root/card/sprIcon", army->getIconPromote(1, ""));
    setPartPicture(card, "root/card/border", army->getBorder());
    showPart(card, "root/card/effect_border", army->getRarity() == 3);
    setPartText(card, "locked/lblRequire",
                format(cText::getText(text_main, "txt_require_castle"), army->getUnlockCondition()._amount));
    auto wire = [card](const char* path, Callback pressed) {
        if (auto* button = card->find<Widget>(path))
            button->onClick([pressed] {
                cSound::playClick();
                pressed();
            });
    };
    wire("touch", [this, card] { pressCard(card); });
    wire("root/bnl_card/btn_info", [id] {
        auto* page = cDialog::createDialog<cDialogArmyCastleInfo>();
        page->addArmyList(armies()._listSpirit, id);
        page->loadArmy(id);
    });
    wire("root/bnl_card/btn_use", [this, index] {
        selectArmy(index);
        closeCard();
    });
    if (auto* touch = card->find("touch"))
        card->setSize({touch->size().width * kCardScale, touch->size().height * kCardScale});
    return card;
}

void cDialogCastle::loadPurr() {
    if (!_cards) return;
    for (auto& card : _cards->children()) {
        const cArmyData* army = armies().getArmy(card->name());
        bool isOwned = army->isUnlocked(), isDue = !isOwned && army->getUnlockCondition().isCanBuy(1);
        if (Node* portrait = card->find("root/card/sprIcon")) cUtils::setBright(portrait, isOwned);
        showPart(card, "selected", isOnWall(army->getId()));
        showPart(card, "notify", isOwned && army->isNotify());
        showPart(card, "lock_chest", isDue);
        showPart(card, "locked", !isOwned && !isDue);
    }
}

void cDialogCastle::pressCard(Node* card) {
    const cArmyData* army = armies().getArmy(card->name());
    if (neededPart(card, "locked")->isVisible()) return;
    if (_openCard != card) closeCard();
    _openCard = card;
    showPart(card, "root/bnl_card");
    showPart(card, "root/bnl_card/btn_use", army->isUnlocked() && !isOnWall(army->getId()));
}

void cDialogCastle::closeCard() {
    if (_openCard) showPart(_openCard, "root/bnl_card", false);
    _openCard = nullptr;
}

void cDialogCastle::selectArmy(int index) {
    const cArmyData* army = armies().getArmy(_cards->children()[size_t(index)]->name());
    if (!army || !army->isUnlocked()) return;
    int open = castle().getSlotUnlock(), place = 0;
    if (open == 0) return;
    while (place < open && !castle().getArmySel(place).empty()) ++place;
    castle().setArmy(place < open ? place : 0, army->getId());
}

// --- The castle itself

void cDialogCastle::loadCastle() {
    int level = castle().getCurLevel();
    setPartText(getUI(), "dialog/lblLevel", levelText(level + 1));
    loadMaterials();
    int health = castle().getHealth(), armor = castle().getArmor();
    int gained = showNumber(_health, health, castle().getNextHealth() - health, true);
    if (gained && _effect) _effect->addEffect("health", float(gained));
    showNumber(_armor, armor, castle().getNextArmor() - armor, false);
}

void cDialogCastle::loadMaterials() {
    auto* price = castle().getMaterialRequire(castle().getCurLevel());
    showPart(getUI(), "dialog/btn_upgrade", price);
    for (int i = 0; i < kMaterials; ++i) {
        Node* row =
            showPart(getUI(), format("dialog/material_%d", i), !price || i < int(price->_list.size()));
        if (!row) continue;
        if (price) {
            showMaterialCost(row, price->_list[size_t(i)]);
            continue;
        }
        if (auto* label = row->find<Text>("lblEvovleMaterial"))
            label->setMarkedText(format("#00FF00#%s", cText::getText(text_ui, "max")));
        setPartPicture(row, "sprIconMaterial", format("icons/material/%s.png", kMaterialNames[i]));
    }
    auto* button = getUI()->find<Widget>("dialog/btn_upgrade/btnCollect");
    if (!price || !button) return;
    bool isAffordable = castle().isMaterialNeed();
    button->setBright(isAffordable);
    cNodeAction::playEffect(button, "nodes/effect_btn.csb", "idle");
    auto* call = button->obtain<cNodeAction>();
    isAffordable ? call->playActionLoop("idle") : call->stop(0);
}

int cDialogCastle::showNumber(Number& number, int value, int gain, bool isGainAlways) {
    int before = std::exchange(number.shown, value);
    if (!number.label) return 0;
    std::string next = gain || isGainAlways ? format(" #05FF00#(+%d)", gain) : "";
    if (before == 0 || before == value) {
        number.label->setMarkedText(std::to_string(value) + next);
        return 0;
    }
    constexpr float kRest = 0.7f, kBump = 0.8f;
    number.label->stopAllActions();
    auto* counting = HPCounting::create(0.5f, before, value);
    counting->_suffix = next;
    counting->_useColor = true;
    number.label->run(counting);
    cGameUtils::runActionScale2(number.label, kRest, false, kBump);
    return value - before;
}

// --- The walls

void cDialogCastle::loadSlot() {
    int open = castle().getSlotUnlock();
    for (int slot = 0; slot < cCastleObj::kSlots; ++slot) loadSlot(slot, slot < open);
    _isFirstLoad = false;
}

void cDialogCastle::loadSlot(int slot, bool isOpen) {
    Node* place = getUI()->find(format("dialog/root_%d", slot));
    if (!place) return;
    bool wasLocked = neededPart(place, "slot_lock")->isVisible();
    showPart(place, "slot_lock", !isOpen);
    showPart(place, "lblRequire", !isOpen);
    Node* inside = showPart(place, "slot_unlock", isOpen);
    if (!isOpen)
        return setPartText(
            place, "lblRequire",
            format(cText::getText(text_main, "txt_require_castle"), castle().getLevelRequire(slot)));
    if (wasLocked && !_isFirstLoad) {
        cSound::playSFX("sounds/achievement.mp3");
        auto* opening = layouts().createWithURL("nodes/unlock_slot.csb");
        place->addChild(opening->owner());
        opening->setAutoRemoved(0);
    }
    const cArmyData* army = armies().getArmy(castle().getArmySel(slot));
    setPartText(inside, "lblLevel", army ? levelText(army->getCurLevel()) : translated("Empty"));
    showPart(inside, "btnDelete", army);
    showPart(inside, "bg_sel", slot == _selectedSlot);
    if (Node* stand = inside->find("army_marker")) {
        stand->removeAllChildren();
        if (army) stand->addChild(army->getAnim(1));
    }
}

void cDialogCastle::selectSlot(int slot) {
    _selectedSlot = slot;
    loadSlot();
}
