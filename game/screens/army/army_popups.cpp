#include "game/screens/army/army_popups.h"

#include "engine/widgets/text.h"
#include "game/core/phrases.h"
#include "game/rules/army/army_data.h"
#include "game/rules/army/attribute_army.h"
#include "game/ui/info_panel.h"
#include "game/ui/layout_parts.h"

void cAttributeDetail::onAdd() {
    owner()->addComponent(cNodeAction::create("nodes/attribute_detail_2.csb"));
    owner()->setVisible(false);
    closeWithTap(owner(), [this] { owner()->setVisible(false); });
}

void cAttributeDetail::show(cArmyData* army, int level, const std::string& attribute) {
    owner()->setVisible(true);
    owner()->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->playActionNoLoop("show");
    cAttributeArmy looks(army, attribute);
    int attributeLevel = army->getCurAttributeLevel(attribute);
    setPartText(owner(), "root/lblName", looks.getName());
    setPartText(owner(), "root/lblLevel", levelText(attributeLevel + 1));
    setPartPicture(owner(), "root/icon", looks.getIcon());
    if (auto* label = owner()->find<Text>("root/lblDesc"))
        label->setMarkedText(looks.getDesc(level, attributeLevel));
}

void cArmyInfoPopup::onAdd() {
    owner()->addComponent(_action = cNodeAction::create("dialogs/army_info/info_army.csb"));
    owner()->setVisible(false);
    closeWithTap(owner(), [this] { hide(); });
}

void cArmyInfoPopup::show(const cArmyData* army) {
    owner()->setVisible(true);
    _action->playActionNoLoop("show");
    if (auto* label = owner()->find<Text>("root/lblDesc")) label->setMarkedText(army->getDesc());
}

void cArmyInfoPopup::hide() {
    _action->playActionNoLoop("hide", [this] { owner()->setVisible(false); });
}
