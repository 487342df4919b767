#include "game/screens/army/dialog_skill_upgrade.h"

#include "engine/base/text.h"
#include "engine/scene/loop.h"
#include "engine/scene/scene.h"
#include "engine/widgets/text.h"
#include "game/core/data_base.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/screens/army/skill_army_node.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/resources_ex.h"

void cDialogSkillUpgrade::onAdd() {
    owner()->setVisible(false);
    owner()->onBackKey([this] {
        if (LobbyLesson::isInTutorial()) return false;  // it ends with its page
        owner()->setVisible(false);
        return true;
    });
    owner()->addComponent(_action = cNodeAction::create("dialogs/skill_upgrade/skill_upgrade.csb"));
    for (const char* path : {"root/btnClose", "bg"})
        if (auto* button = owner()->find<Widget>(path))
            button->onClick([this] {
                cSound::playClick();
                owner()->setVisible(false);
            });
    if (Node* slot = owner()->find("root/skill_node")) _skill = slot->obtain<cSkillArmyNode>();
    if (auto* button = owner()->find<Widget>("root/upgrade_skill/touch"))
        button->onClick([this] { upgrade(); });
    auto renew = [this] {
        if (!_talent.empty()) setSkill(_talent, _armyId);
    };
    _saves.addDBListener(db_talents, renew);
    owner()->listen(event_gold_added, [renew](auto&) { renew(); });
}

void cDialogSkillUpgrade::showDialog() {
    owner()->setVisible(true);
    _action->playActionNoLoop("show", [] { LobbyLesson::checkDoneTask(TASK_SKILL_SHOWN); });
}

void cDialogSkillUpgrade::setSkill(const std::string& name, const std::string& armyId) {
    _talent = name;
    _armyId = armyId;
    const cTalentObj& talent = balance().talentList()->getTalent(name);
    setPartText(owner(), "root/lblName", talent.getName());
    if (auto* label = owner()->find<Text>("root/lblDesc")) label->setMarkedText(talent.getDesc());
    const cArmyData* army = armies().getArmy(armyId);
    if (!army) return;
    if (_skill) army->isUnlocked() ? _skill->setSkill(name, armyId) : _skill->setSkillLock(name, armyId);
    bool isReached = army->getCurLevel() >= talent.getLevelUnlock(), isMax = talent.isMaxLevel();
    setPartText(owner(), "root/lblWarning",
                format(cText::getText(text_main, "txt_level_to_unlock"), talent.getLevelUnlock()));
    showPart(owner(), "root/lblWarning", !isReached && !isMax);
    showPart(owner(), "root/upgrade_skill", isReached && !isMax);
    showPart(owner(), "root/upgrade_give", isReached && !isMax);
    if (isReached && !isMax) loadPrice();
}

void cDialogSkillUpgrade::loadPrice() {
    const cTalentObj& talent = balance().talentList()->getTalent(_talent);
    int exp = balance().getArmyUpgrade()->getExpSkillAcquire(talent.getArmyRarity(), talent.getLevel());
    setPartText(owner(), "root/upgrade_give/lblExpGain", format("+ %d", exp));
    auto* button = owner()->find<Widget>("root/upgrade_skill/touch");
    auto* label = button ? button->find<Text>("lblPrice") : nullptr;
    Node* icon = button ? button->find("icon") : nullptr;
    if (!label || !icon) return;
    button->setBright(talent.isMoneyRequire() && talent.isCardRequired());
    label->setText(cUtils::ConvertMinimizeNumber(talent.getPrice()));
    label->setTextColor(talent.isMoneyRequire() ? colours::kWhite : colours::kRed);
    centerTogether(button, icon, icon->size().width, label);
}

void cDialogSkillUpgrade::hideInfoUpgrade() {
    if (_skill) _skill->hideUpgradeInfo();
    hideParts(owner(), {"root/lblWarning", "root/upgrade_give", "root/upgrade_skill"});
    if (Node* icon = owner()->find("root/skill_node/mark_skill/icon")) cUtils::setBright(icon, true);
}

void cDialogSkillUpgrade::upgrade() {
    if (balance().talentList()->upgradeTalent(_talent)) {
        cSound::playSFX("sounds/zeb_sfx_lobby_card_skill_save.mp3");
        playEffectLevelUp();
    } else {
        cSound::playClick();
    }
    LobbyLesson::checkDoneTask(TASK_SKILL_UPGRADED);
}

void cDialogSkillUpgrade::playEffectLevelUp() {
    constexpr int kOverAll = 10000;
    auto play = [](const char* url, Node* place, int z) {
        auto* effect = layouts().createWithURL(url);
        place->addChild(effect->owner(), z);
        effect->setAutoRemoved(0);
        return effect;
    };
    if (_skill) _skill->playLevelUp();
    if (Node* slot = owner()->find("root/skill_node")) play("nodes/light_effect.csb", slot, -1);
    play("nodes/effect_fireworks.csb", Loop::scene(), kOverAll)->setPosition(cUtils::getCenterPos());
}
