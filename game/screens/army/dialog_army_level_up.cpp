#include "game/screens/army/dialog_army_level_up.h"

#include "engine/scene/event.h"
#include "engine/widgets/widget.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/player/user_notify.h"
#include "game/screens/army/attribute_panel.h"
#include "game/ui/layout_parts.h"

bool cDialogArmyLevelUp::openNext() {
    auto& waiting = cArmyData::_listArmyLevelUp;
    if (waiting.empty()) return false;
    if (find<cDialogArmyLevelUp>()) return true;
    std::string id = waiting.front();
    waiting.erase(waiting.begin());
    createDialog<cDialogArmyLevelUp>()->loadArmy(id);
    return true;
}

void cDialogArmyLevelUp::onEnter() {
    cDialog::onEnter();
    setAround({.banner = true});
    if (auto* button = getUI()->find<Widget>("root/btnClose")) button->onClick([this] { leave(); });
    if (Node* root = getUI()->find("root")) root->obtain<cAttributePanel>()->_isForUpgrades = true;
    show();
    _saves.addDBListener(db_army, [this] { loadInfosAttribute(); });
}

void cDialogArmyLevelUp::onExit() {
    _saves.onExit();
    cDialog::onExit();
}

void cDialogArmyLevelUp::loadArmy(const std::string& id) {
    _army = armies().getArmy(id);
    if (!_army) return;
    Node* figure = _army->getAnim(1);
    if (Node* place = getUI()->find("root/purr_marker")) place->addChild(figure);
    if (Node* root = getUI()->find("root")) root->obtain<cAttributePanel>()->setFigure(figure);
    if (_army->getCurLevel() == 1)  // it has just joined
        setPartText(getUI(), "root/ribbon/lblTitle", cText::getText(text_ui, "txt_new_cat"));
    setPartText(getUI(), "root/lblName", _army->getName());
    setPartText(getUI(), "root/lblDesc", _army->getDesc());
    loadInfosAttribute();
}

void cDialogArmyLevelUp::loadInfosAttribute() {
    if (!_army) return;
    setPartText(getUI(), "root/stone/lblStoneMax", std::to_string(_army->getCurAttributePoint()));
    if (Node* root = getUI()->find("root")) root->obtain<cAttributePanel>()->load(_army, 1, false);
}

void cDialogArmyLevelUp::leave() {
    if (isMoving()) return;
    cSound::playClick();
    hide();
    if (openNext()) return;
    cSingleton<cUserNotify>::GetInstance()->checkNotify();
    sendEvent(event_notify, notify_tutorial);
}
