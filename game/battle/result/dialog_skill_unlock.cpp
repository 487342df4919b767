#include "game/battle/result/dialog_skill_unlock.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

void cDialogSkillUnlock::onEnter() {
    cDialog::onEnter();
    cSound::playSFX("sounds/popup.mp3");
    onPress("root/btnNext", [this] { next(); });
    auto animate = [this](const char* part, const char* url) -> cNodeAction* {
        Node* node = getUI()->find(part);
        if (!node) return nullptr;
        auto* action = cNodeAction::create(url);
        node->addComponent(action);
        action->stop(0);
        return action;
    };
    _fireworks = animate("root/fireworks", "nodes/effect_fireworks.csb");
    _skill = animate("root/skill", "nodes/skill_army_unlock.csb");
    _callBackShow = [this] { updateCurTalent(); };
    show();
}

void cDialogSkillUnlock::setListTalent(const std::vector<std::string>& names) {
    _listTalent = names;
    nameButton();
}

void cDialogSkillUnlock::nameButton() {
    if (_current + 1 == _listTalent.size())
        setPartText(getUI(), "root/btnNext/lblName", cText::getText(text_ui, "btn_close"));
}

void cDialogSkillUnlock::updateCurTalent() {
    if (_current >= _listTalent.size()) return;
    cSound::playSFX("sounds/achievement.mp3");
    const cTalentObj& talent = balance().talentList()->getTalent(_listTalent[_current]);
    const cArmyData* cat = armies().getArmyBySkill(talent.getKey());
    setPartText(getUI(), "root/skill/skill_detail/lblName",
                cat ? format("%s: %s", cat->getName(), talent.getName()) : talent.getName());
    if (auto* text = getUI()->find<Text>("root/skill/skill_detail/lblDesc"))
        text->setMarkedText(talent.getDesc());
    setPartPicture(getUI(), "root/skill/ic_skill/sprIconSkill", talent.getIconUrl());
    setPartText(getUI(), "root/skill/ic_skill/lblLevel", levelText(1));
    if (_skill) _skill->playActionNoLoop("show", [this] { _skill->playActionNoLoop("detail"); });
    if (_fireworks) _fireworks->playActionNoLoop("show");
}

void cDialogSkillUnlock::next() {
    if (++_current >= _listTalent.size()) return hide();
    nameButton();
    updateCurTalent();
}
