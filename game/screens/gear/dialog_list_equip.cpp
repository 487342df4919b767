#include "game/screens/gear/dialog_list_equip.h"

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/gear/list_equipment.h"
#include "game/screens/gear/dialog_equip_info.h"
#include "game/screens/goods/equip_node.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_arrangement.h"
#include "game/ui/resources_ex.h"

void cDialogListEquip::onEnter() {
    cDialog::onEnter();
    onPressAlways("root/btnClose", [this] { hide(); });
    show();
}

void cDialogListEquip::showListEquip(int kind) {
    constexpr int kColumns = 6;
    constexpr float kScale = 0.75f;
    setPartText(getUI(), "root/ribbon/lblName", cText::getText(text_main, format("txt_equip_%d", kind)));
    auto* list = getUI()->find<ScrollView>("root/list_equip");
    if (!list) return;
    list->removeAllChildren();
    for (const cEquipment& entry : cSingleton<cListEquipment>::GetInstance()->getListEquip(kind)) {
        if (entry.getNum() < 1) continue;
        Node* cell = layouts().createOnlyNodeWithURL("dialogs/equip/equip.csb");
        cell->setScale(kScale);
        list->addChild(cell);
        auto* piece = cell->obtain<cEquipNode>();
        piece->setEquip(kind, entry.index);
        piece->setNum(entry.getNum());
        piece->_callBackTouch = [this](cEquipNode* chosen) { ask(chosen); };
    }
    showPart(getUI(), "root/txtNoEquipment", list->children().empty());
    cGameUtils::rearrangeScrollviewHVCenter2(list, kColumns, {});
}

void cDialogListEquip::ask(cEquipNode* piece) {
    cSound::playClick();
    auto* dialog = cDialog::createDialog<cDialogEquipInfo>();
    dialog->setEquip(piece->getKind(), piece->getPosition(), 0);
    dialog->setTypeEquipInfo();
    dialog->_callBackEquip = [list = Weak<cDialogListEquip>(this), piece = Weak<cEquipNode>(piece)] {
        if (!list || !piece) return;
        if (auto callback = list->_callBackSelect) callback(piece);
        list->hide();
    };
}
