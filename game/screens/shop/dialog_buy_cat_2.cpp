#include "game/screens/shop/dialog_buy_cat_2.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/screens/army/attribute_panel.h"
#include "game/screens/army/dialog_skill_upgrade.h"
#include "game/screens/army/skill_army_shop.h"
#include "game/screens/goods/card_looks.h"
#include "game/ui/countdown.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/layout_parts.h"

void cDialogBuyCat2::onEnter() {
    cDialog::onEnter();
    onPress("btnClose", [this] { hide(); });
    onPress("root/btnConfirm", [this] { confirm(); });
    if (Node* panel = getUI()->find("skill_desc")) {
        _skillPanel = make<cDialogSkillUpgrade>();
        panel->addComponent(_skillPanel);
    }
    if (Node* glass = getUI()->find("root/ic_survival"))
        cNodeAction::playEffect(glass, "nodes/sand_watch.csb", "rotation");
    show();
}

// --- The cat

void cDialogBuyCat2::setArmyId(const std::string& id) {
    cArmyData* army = armies().getArmy(id);
    if (!army) return;
    setPartPicture(getUI(), "root/frame", cardFrame(army->getRarity()));
    setPartText(getUI(), "lblName", army->getName());
    setPartText(getUI(), "root/lblLevel", levelText(std::max(1, army->getLevelDefault())));
    if (auto* words = getUI()->find<Text>("root/lblDesc")) words->setMarkedText(army->getDesc());
    showFigure(*army);
    showSkills(*army);
    if (Node* rows = getUI()->find("root/tab_attr")) {
        auto* panel = rows->obtain<cAttributePanel>();
        panel->_isReadOnly = true;
        panel->load(army, 1, false);
    }
}

void cDialogBuyCat2::showFigure(const cArmyData& army) {
    Node* place = getUI()->find("root/node_purr");
    if (!place) return;
    Node* figure = army.getAnim(5);
    _figure = figure->component<cCharacterObj>(cNodeAction::COMPONENT_NAME);
    place->removeAllChildren();
    place->addChild(figure);
}

void cDialogBuyCat2::showSkills(const cArmyData& army) {
    auto& talents = army.getTalentNames();
    for (size_t i = 0; i < 3; ++i) {
        Node* place = getUI()->find(format("root/skill_%d", int(i)));
        if (!place) continue;
        auto* skill = place->obtain<cSkillArmyShop>();
        std::string talent = i < talents.size() ? talents[i] : "";
        skill->setSkill(talent, army.getId());
        if (talent.empty()) continue;
        setPartText(getUI(), format("root/lblSkill_%d", int(i)),
                    balance().talentList()->getTalent(talent).getName());
        skill->_callBackPress = [this](cSkillArmyShop* pressed) {
            explain(pressed->getTalent(), pressed->getArmyId());
        };
    }
}

void cDialogBuyCat2::explain(const std::string& talent, const std::string& armyId) {
    cSound::playClick();
    if (_figure && _figure->isAnimExist("skill")) _figure->playActionContinue("skill", "idle");
    if (!_skillPanel) return;
    _skillPanel->showDialog();
    _skillPanel->setSkill(talent, armyId);
    _skillPanel->hideInfoUpgrade();
}

// --- The offer

void cDialogBuyCat2::setTimeLeft(int timeEnd) {
    auto* label = getUI()->find<Text>("root/lblTimeRemain");
    if (!label) return;
    auto left = [timeEnd] { return std::max(0, timeEnd - cUtils::getCurTime()); };
    auto end = [label] { label->setText(cText::getText(text_main, "txt_ended")); };
    Countdown::run(label, left, end);
    if (left() == 0) end();
}
