#include "game/screens/army/dialog_army_info.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/army/gem_slots.h"
#include "game/rules/gear/equipment.h"
#include "game/rules/goods/unit_content.h"
#include "game/rules/player/user_notify.h"
#include "game/screens/army/army_equip.h"
#include "game/screens/army/army_popups.h"
#include "game/screens/army/attribute_panel.h"
#include "game/screens/army/dialog_army_list.h"
#include "game/screens/army/dialog_skill_upgrade.h"
#include "game/screens/army/evovle_rarity.h"
#include "game/screens/army/tab_army_evovle.h"
#include "game/screens/gear/gem_list_info.h"
#include "game/screens/shop/top_bar.h"
#include "game/services/qmx_sdk.h"
#include "game/services/screen_names.h"
#include "game/ui/dialogs/dialog_confirm.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/messages.h"

bool cDialogArmyInfo::init() {
    setID(screen_army_info);
    return cDialog::init("dialogs/army_info.csb");
}

template <class T>
static T* attach(Node* place) {
    if (!place) return nullptr;
    auto* component = make<T>();
    place->addComponent(component);
    return component;
}

void cDialogArmyInfo::onEnter() {
    setAround({.below = ALL_HIDDEN, .wallet = false, .banner = !LobbyLesson::isInTutorial()});
    cDialog::onEnter();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_army_info]);
    Node* ui = getUI();
    attach<cTopBarGold>(ui->find("top_gold"));
    _skillPanel = attach<cDialogSkillUpgrade>(ui->find("node_skill_detail"));
    _attributes = attach<cAttributePanel>(ui->find("root/tab_attr"));
    _evolve = attach<cTabArmyEvovle>(ui->find("root/tab_evovle"));
    _gems = attach<cGemListInfo>(ui->find("root/tab_gem"));
    if (_gems)
        _gems->_callBackChange = [this] {
            loadSlots();
            showChange();
        };
    auto* description = attach<cArmyInfoPopup>(ui->find("army_info"));
    if (auto* button = ui->find<Widget>("root/btnInfo"))
        button->onClick([this, description] {
            cSound::playSFX("sounds/zeb_sfx_common_tooltip.mp3");
            if (description && _army) description->show(_army);
        });
    addSlots();
    _skills.init(*getUI(), _skillPanel);
    addBattleLevels();

    onPress("btnBack", [this] { hide(); });
    onPressAlways("root/btnPrev", [this] { turnTo(_index - 1); });
    onPressAlways("root/btnNext", [this] { turnTo(_index + 1); });
    hideParts(ui, {"root/btnPrev", "root/btnNext"});
    onPressAlways("root/btnEquipAll", [this] {
        equipAll();
        LobbyLesson::checkDoneTask(TASK_CAT_EQUIPPED);
    });
    onPressAlways("root/btnUnequip", [this] { unEquipAll(); });
    onPressAlways("root/tab_attr/btn_reset", [this] { askReset(); });
    onPressAlways("root/tab0", [this] { selectTab(ATTRIBUTES); });
    onPressAlways("root/tab1", [this] { selectTab(EVOLVE); });
    onPressAlways("root/tab2", [this] {
        selectTab(GEMS);
        LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN);
    });
    for (int set : {db_army_exp, db_army, db_army_evovle_level, db_talents})
        _saves.addDBListener(set, [this] { loadInfo(false); });

    selectTab(ATTRIBUTES);
    show();
    LobbyLesson::checkDoneTask(TASK_CAT_SHOWN);
}

void cDialogArmyInfo::onExit() {
    _saves.onExit();
    cDialog::onExit();
    qmxSDKv2::logScreen(SCREEN_NAME[screen_army_list]);
}

void cDialogArmyInfo::selectTab(int tab) {
    constexpr std::array kPanels{"root/tab_attr", "root/tab_evovle", "root/tab_gem"};
    for (int i = 0; i < int(kPanels.size()); ++i) {
        showPart(getUI(), kPanels[size_t(i)], i == tab);
        showPart(getUI(), format("root/tab%d/tab_sel", i), i == tab);
    }
    showPart(getUI(), "root/army_sel", tab == ATTRIBUTES);
    showPart(getUI(), "root/tab_skill", tab != GEMS);
}

Node* cDialogArmyInfo::getBtnUpgrade(int row) const {
    return _attributes ? _attributes->getBtnUpgrade(row) : nullptr;
}

// --- Which army

void cDialogArmyInfo::loadArmy(const std::string& id) {
    cArmyData* army = armies().getArmy(id);
    if (!army) return;
    _army = army;
    if (_evolve) _evolve->loadArmy(army);
    loadSlots();
    showPart(getUI(), "root/btnEquipAll", army->isUnlocked());
    showPart(getUI(), "root/btnUnequip", army->isUnlocked());
    if (army->isNewArmy()) army->setNewArmy(false);
    loadFigure();
    setPartText(getUI(), "lblName", army->getName());
    loadInfo(false);
}

void cDialogArmyInfo::loadFigure() {
    Node* place = getUI()->find("root/node_purr");
    if (!place) return;
    Node* figure = _army->getAnim(_battleLevel);
    place->removeAllChildren();
    place->addChild(figure);
    if (_attributes) _attributes->setFigure(figure);
}

cDialog* cDialogArmyInfo::reload() {
    if (_army) loadArmy(_army->getId());
    return this;
}

void cDialogArmyInfo::addArmyList(std::vector<std::string> ids, int index, const std::string& id) {
    _ids = std::move(ids);
    _index = index;
    if (!id.empty()) {
        _index = int(_ids.size());
        _ids.push_back(id);
    }
    showPart(getUI(), "root/btnPrev");
    showPart(getUI(), "root/btnNext");
}

void cDialogArmyInfo::turnTo(int index) {
    int count = int(_ids.size());
    if (count == 0) return;
    _index = (index + count) % count;
    loadArmy(_ids[size_t(_index)]);
}

// --- The stars that it has in battle

void cDialogArmyInfo::addBattleLevels() {
    constexpr int kLevels = 5;
    for (int level = 1; level <= kLevels; ++level) {
        auto* button = getUI()->find<Widget>(format("root/army_sel/army_level_%d", level - 1));
        if (button) button->onClick([this, level] { setBattleLevel(level); });
    }
}

void cDialogArmyInfo::setBattleLevel(int level) {
    if (level == _battleLevel) return;
    cSound::playClick();
    _battleLevel = level;
    Node* mark = getUI()->find("root/army_sel/army_select");
    Node* button = getUI()->find(format("root/army_sel/army_level_%d", level - 1));
    if (mark && button) mark->setPosition(button->position());
    reload();
}

// --- What it has

void cDialogArmyInfo::loadInfo(bool animate) {
    if (!_army) return;
    checkNotifyEquipAll();
    loadGemSlots();
    loadHeader();
    if (_gems) _gems->loadArmy(_army->getId());
    if (_attributes) _attributes->load(_army, _battleLevel, animate);
    _skills.load(*_army, [this](auto&) { return !_army->isUnlocked(); });
    if (Node* badge = getUI()->find("root/rarity_node")) badge->obtain<cEvovleRarity>()->loadArmy(*_army);
}

void cDialogArmyInfo::loadHeader() {
    Node* tab = getUI()->find("root/tab_attr");
    if (!tab) return;
    const cArmyUpgrade& rules = *balance().getArmyUpgrade();
    bool isOwned = _army->isUnlocked();
    int level = isOwned ? _army->getCurLevel() : std::max(_army->getLevelDefault(), 1);
    int exp = _army->getCurExp(), required = rules.getExpRequire(level);
    int points = isOwned ? _army->getCurAttributePoint() : balance().getPointLevel(1) * (level - 1);
    setPartText(tab, "lblLevel", levelText(level));
    setPartText(tab, "exp_bar/lblExp", format("%d/%d", exp, required));
    if (auto* bar = tab->find<LoadingBar>("exp_bar/loading"))
        bar->setPercent(required > 0 ? std::min(100.f * float(exp) / float(required), 100.f) : 0);
    setPartText(tab, "stone/lblStoneMax", std::to_string(points));
    showPart(tab, "btn_reset", _army->getCurLevel() >= 2);
    auto* reset = tab->find<Widget>("btn_reset");
    if (!reset) return;
    bool hasSpent = points < _army->getPointTotal();
    reset->setEnabled(hasSpent);
    cUtils::setBright(reset, hasSpent);
    setPartText(tab, "btn_reset/lblPrice",
                cUtils::ConvertDotNumber(hasSpent ? rules.getPriceReset(level) : 0, "."));
}

void cDialogArmyInfo::askReset() {
    cUnitContent price("money", "gold", _army->getResetPrice());
    if (!price.isCanBuy(1)) return price.showNotMoney();
    auto* dialog = cDialogConfirm::create();
    addToScene(dialog);
    std::string gold = cUtils::ConvertDotNumber(price._amount, ".");
    dialog->setText(cUtils::replaceString(format(cText::getText(text_main, "txt_confirm_reset_attr"), gold),
                                          "\\n", "\n"));
    dialog->_callBackConfirm = [army = _army] { army->buyResetAttribute(); };
}

// --- Gear and gems

void cDialogArmyInfo::addSlots() {
    for (size_t i = 0; i < _slots.size(); ++i) {
        bool isGem = i >= kGear;
        int number = int(isGem ? i - kGear : i);
        Node* place =
            getUI()->find(format(isGem ? "root/weapon_node/gem_%d" : "root/weapon_node/equip_%d", number));
        if (!place) continue;
        auto* slot = place->obtain<cArmyEquip>();
        _slots[i] = slot;
        slot->setType(isGem ? int(equip_rune) : number, isGem ? number : -1);
        slot->_callBackChange = [this] { showChange(); };
    }
}

void cDialogArmyInfo::loadSlots() {
    for (auto& slot : _slots)
        if (slot) slot->setArmyId(_army->getId());
}

void cDialogArmyInfo::showChange() {
    if (_isDressing) return;  // several pieces are told together
    loadInfo(true);
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
}

// Rare armies have more places for gems.
void cDialogArmyInfo::loadGemSlots() {
    for (int i = 0; i < cArmyData::kGemSlots; ++i) {
        auto& slot = _slots[kGear + size_t(i)];
        if (!slot) continue;
        slot->owner()->setVisible(i < _army->getMaxNumGem());
        GemSlots::isOpen(*_army, i) ? slot->setUnlock() : slot->setLockLevel(GemSlots::openingLevel(i));
    }
}

bool cDialogArmyInfo::hasBetterGear() const {
    return std::any_of(_slots.begin(), _slots.begin() + kGear,
                       [](auto& slot) { return slot && slot->getBetterId() != -1; });
}

void cDialogArmyInfo::checkNotifyEquipAll() {
    Node* badge = showPart(getUI(), "root/btnEquipAll/notify", hasBetterGear());
    if (badge) cNodeAction::playEffect(badge, "nodes/notify.csb", "idle");
}

void cDialogArmyInfo::equipAll() {
    if (!hasBetterGear()) return cGameUtils::showRefusal(cText::getText(text_main, "txt_nothing_better"));
    _isDressing = true;
    for (size_t i = 0; i < kGear; ++i)
        if (_slots[i] && _slots[i]->getBetterId() != -1) _slots[i]->equipWeapon(_slots[i]->getBetterId());
    _isDressing = false;
    showChange();
}

void cDialogArmyInfo::unEquipAll() {
    bool isBare = true;
    for (int kind = 0; kind < int(kGear); ++kind) isBare = isBare && _army->getEquipId(kind) == -1;
    if (isBare) return cGameUtils::showRefusal(cText::getText(text_main, "txt_nothing_worn"));
    for (size_t i = 0; i < kGear; ++i)
        if (_slots[i]) _slots[i]->unEquip();
    showChange();
}
