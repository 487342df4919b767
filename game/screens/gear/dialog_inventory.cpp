#include "game/screens/gear/dialog_inventory.h"

#include <utility>

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/data_csv.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/castle/castle_obj.h"
#include "game/rules/gear/list_equipment.h"
#include "game/rules/goods/material.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/screens.h"
#include "game/rules/season/event_season.h"
#include "game/screens/gear/item_inventory.h"
#include "game/screens/shop/market_detail.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"

void cDialogInventory::onEnter() {
    cDialog::onEnter();
    onPress("btnBack", [this] { hide(); });
    onPress("root/btnBattleItems", [] { Screens::open("battle_items"); });
    std::vector<std::string> tabs;
    for (int tab = 0; tab < kTabs; ++tab) {
        tabs.push_back(format("root/tab_%d", tab));
        _lists[size_t(tab)] = getUI()->find<ScrollView>(format("root/list_%d", tab));
        showPart(getUI(), format("root/list_%d", tab), false);
    }
    _tabs.init(*getUI(), tabs, [this](int tab) {
        cSound::playClick();
        setTab(tab);
    });
    if (Node* place = getUI()->find("market_detail")) _marketDetail = place->obtain<cMarketDetail>();
    show();
    setTab(ITEMS);
}

void cDialogInventory::playGiftDetail(const cUnitContent& item) {
    if (_marketDetail) _marketDetail->show(item);
}

void cDialogInventory::setTab(int tab) {
    int before = _tabs.chosen();
    if (!_tabs.choose(tab)) return;
    if (before >= 0) showPart(getUI(), format("root/list_%d", before), false);
    showPart(getUI(), format("root/list_%d", tab));
    setPartText(getUI(), "root/lblTitle", cText::getText(text_main, format("txt_title_inventory_%d", tab)));
    showList();
}

cDialog* cDialogInventory::reload() {
    _isLoaded = {};
    showList();
    return this;
}

// --- Filling the lists

void cDialogInventory::showList() {
    int tab = _tabs.chosen();
    ScrollView* list = _lists[size_t(tab)];
    if (!list) return;
    if (!std::exchange(_isLoaded[size_t(tab)], true)) fill(tab);
    showPart(getUI(), "root/txtNoEquipment", list->children().empty());
}

void cDialogInventory::fill(int tab) {
    constexpr int kColumns = 7;
    ScrollView* list = _lists[size_t(tab)];
    list->removeAllChildren();
    switch (tab) {
        case ITEMS:
            loadItem();
            break;
        case SKILL_CARDS:
            loadMaterial();
            break;
        case GEMS:
            addGear(equip_rune);
            break;
        case GEAR:
            for (int kind = equip_weapon; kind <= equip_shoes; ++kind) addGear(kind);
            break;
    }
    cGameUtils::rearrangeScrollviewHVCenter(list, kColumns, {});
}

cItemInventory* cDialogInventory::addCell() {
    auto* cell = cItemInventory::createItemInventory();
    _lists[size_t(_tabs.chosen())]->addChild(cell->owner());
    return cell;
}

void cDialogInventory::addGoods(const char* type, const std::string& id, int count) {
    if (count > 0) addCell()->loadGift({type, id, count});
}

void cDialogInventory::loadItem() {
    const cSheet &scrolls = cDataCSV::getSheet(sheet_scrolls),
                 &materials = cDataCSV::getSheet(sheet_materials);
    for (int i = 0; i < scrolls.size(); ++i) {
        const std::string& id = scrolls.getRow(i)->toString("id");
        addGoods("material", id, player().getMaterial()->getNumMaterial(id));
    }
    for (int i = 0; i < materials.size(); ++i) {
        const std::string &id = materials.getRow(i)->toString("id"),
                          &type = materials.getRow(i)->toString("type");
        if (type == "castle_material")
            addGoods("castle_material", id, cSingleton<cCastleObj>::GetInstance()->getMaterialNum(id));
        if (type == "event_material")
            addGoods("event_material", id, cSingleton<cEventSeason>::GetInstance()->getMaterial(id));
    }
}

void cDialogInventory::loadMaterial() {
    for (auto& [name, talent] : balance().talentList()->getTalents())
        addGoods("material_skill", name, talent.getCurMaterial());
}

void cDialogInventory::addGear(int kind) {
    for (const cEquipment& piece : cSingleton<cListEquipment>::GetInstance()->getListEquip(kind)) {
        if (piece.getNum() < 1) continue;
        auto* cell = addCell();
        cell->loadEquip(piece);
        cell->_callBackTouch = [this](const cUnitContent& item) { playGiftDetail(item); };
    }
}
