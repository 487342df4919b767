#include "game/battle/result/army_end_game.h"

#include "engine/base/text.h"
#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/rules/army/data_balance.h"
#include "game/services/haptics.h"
#include "game/ui/colours.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"

static constexpr float kNextCard = 0.5f, kWholeBar = 1.2f;  // seconds

void cArmyEndGame::onAdd() {
    hideParts(owner(), {"node_exp_bar/lblLevel", "node_exp_bar/gem", "skill_unlock", "node_level_up"});
}

void cArmyEndGame::setArmy(const Settlement::Training& gain, int index) {
    const cArmyData* army = armies().getArmy(gain.armyId);
    if (!army) return;
    _gain = gain;
    _levelsLeft = levelsGained();
    Node* figure = army->getAnim(1);
    figure->setName("anim_army");
    if (Node* place = owner()->find("army_marker")) place->addChild(figure, 1);

    float wait = kNextCard * float(index);
    _totalTime = wait + kWholeBar * float(levelsGained() + 1);
    hideParts(owner(), {"node_exp_bar/imgLoadingNext", "node_exp_bar/exp"});
    if (gain.exp == 0) return welcome();
    showPart(owner(), "node_exp_bar/lblExpBonus", false);
    if (auto* bar = owner()->find<LoadingBar>("node_exp_bar/imgLoading"))
        bar->setPercent(float(gain.oldPercent));
    owner()->run(act::sequence({act::delay(wait), act::call([this] { begin(); })}));
}

void cArmyEndGame::welcome() {
    hideParts(owner(), {"node_exp_bar/bg", "node_exp_bar/imgLoading"});
    if (auto* label = owner()->find<Text>("node_exp_bar/lblExpBonus")) {
        label->setText(translated("New"));
        label->setX(0);
        label->setTextColor(colours::kGold);
        cGameUtils::runActionScale(label, 0.9f, true, 1);
    }
    auto* light = layouts().createWithURL("nodes/light_effect.csb");
    light->setScale(0.45f);
    light->setPosition({0, 30});
    light->playActionContinue("show", "rotate");
    owner()->addChild(light->owner(), -1);
}

// --- The bar

void cArmyEndGame::begin() {
    showPart(owner(), "node_exp_bar/exp");
    if (Node* label = showPart(owner(), "node_exp_bar/lblExpBonus")) {
        auto* counting = HPCounting::create(0.5f, 0, _gain.exp);
        counting->_prefix = "+ ";
        label->run(counting);
    }
    runLoading();
}

void cArmyEndGame::runLoading() {
    cGameUtils::vibrate(0.05f);
    int from = _levelsLeft == levelsGained() ? _gain.oldPercent : 0;
    int to = _levelsLeft > 0 ? 100 : _gain.newPercent;
    float seconds = kWholeBar * float(to - from) / 100;
    showPart(owner(), "node_exp_bar/imgLoadingNext");
    if (auto* next = owner()->find<LoadingBar>("node_exp_bar/imgLoadingNext")) next->setPercent(float(to));
    if (Node* bar = owner()->find("node_exp_bar/imgLoading"))
        bar->run(LoadingTo::create(seconds, from, to, {}));
    if (_levelsLeft > 0)
        owner()->run(act::sequence({act::delay(seconds), act::call([this] { levelStep(); })}));
}

void cArmyEndGame::levelStep() {
    playAnimLvlUp();
    --_levelsLeft;
    runLoading();
}

// --- A new level

void cArmyEndGame::playAnimLvlUp() {
    int level = _gain.newLevel - _levelsLeft + 1;
    cSound::playSFX("sounds/upgrade.mp3");
    if (Node* figure = owner()->find("army_marker/anim_army"))
        if (auto* action = figure->component<cNodeAction>(cNodeAction::COMPONENT_NAME))
            action->playActionContinue("celebrate", "idle");
    if (Node* burst = showPart(owner(), "node_level_up")) {
        auto* action = burst->component<cNodeAction>(cNodeAction::COMPONENT_NAME);
        if (!action) burst->addComponent(action = cNodeAction::create("nodes/effect_level_up.csb"));
        action->playActionNoLoop("show", [action] { action->setVisible(false); });
    }
    for (const std::string& talent : _gain.talents)
        if (balance().talentList()->getTalent(talent).getLevelUnlock() == level) showTalent(talent);
    showLevel(level);
}

void cArmyEndGame::showTalent(const std::string& talent) {
    cSound::playSFX("sounds/gem_up.mp3");
    Node* place = showPart(owner(), "skill_unlock");
    if (!place) return;
    auto play = [place](const char* part, const char* url) {  // again for a second talent
        Node* node = place->find(part);
        return node ? static_cast<cNodeAction*>(node->addComponent(cNodeAction::create(url))) : nullptr;
    };
    if (auto* light = play("effect", "nodes/light_effect.csb")) light->playActionContinue("show", "rotate");
    setPartPicture(place, "skill/ic_skill/sprIconSkill",
                   balance().talentList()->getTalent(talent).getIconUrl());
    if (auto* skill = play("skill", "nodes/skill_army_unlock.csb")) skill->playActionNoLoop("show");
}

// The level, and what the levels gained so far have brought.
void cArmyEndGame::showLevel(int level) {
    int gained = level - _gain.oldLevel, points = balance().getPointLevel(level) * gained;
    for (const char* part : {"node_exp_bar/lblLevel", "node_exp_bar/gem"}) {
        Node* node = owner()->find(part);
        if (!node) continue;
        bool isShown = node->isVisible();
        node->setVisible(true);
        node->setScale(isShown ? 1 : 0);
        if (isShown)
            cGameUtils::runActionScale(node, 1.2f, false, 1);
        else
            node->run(act::scaleTo(0.2f, 1));
    }
    setPartText(owner(), "node_exp_bar/lblLevel", levelText(level));
    setPartText(owner(), "node_exp_bar/gem/lblStoneMax", format("+%d", points));
    setPartText(owner(), "node_exp_bar/gem/lblExp", format("+%d", gained));
}
