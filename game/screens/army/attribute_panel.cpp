#include "game/screens/army/attribute_panel.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/phrases.h"
#include "game/core/sound.h"
#include "game/rules/army/army_words.h"
#include "game/rules/army/attribute_army.h"
#include "game/rules/army/data_balance.h"
#include "game/screens/army/army_popups.h"
#include "game/screens/army/increase_effect.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"

static constexpr const char *kInk = "#6E4112#", *kGain = "#008000#";

void cAttributePanel::onAdd() {
    _rows = owner()->find("attributes");
    Node* gains = owner()->child("attribute_effect");
    if (!gains) gains = owner()->parent()->find("attribute_effect");  // seen whichever tab is open
    if (gains) _increase = gains->obtain<cIncreaseEffect>();
    if (Node* detail = owner()->find("attribute_detail")) detail->obtain<cAttributeDetail>();
    if (!_rows) return;
    for (auto& child : _rows->children()) {
        Node* row = child;
        if (auto* ground = row->find<Widget>("bg")) ground->onClick([this, row] { explain(row); });
        if (auto* button = row->find<Widget>("btnUpgrade")) button->onClick([this, row] { upgrade(row); });
    }
}

Node* cAttributePanel::getBtnUpgrade(int row) const {
    return _rows && row < int(_rows->children().size()) ? _rows->children()[size_t(row)]->find("btnUpgrade")
                                                        : nullptr;
}

float cAttributePanel::valueOf(const std::string& attribute, int moreLevels) const {
    return _army->getAttributeValue(attribute, _battleLevel,
                                    _army->getCurAttributeLevel(attribute) + moreLevels, -1);
}

// Attributes that the army lacks take no row.
void cAttributePanel::load(cArmyData* army, int battleLevel, bool animate) {
    _army = army;
    _battleLevel = battleLevel;
    if (_increase) _increase->setArmy(army);
    if (!_rows) return;
    auto& rows = _rows->children();
    _shown.resize(rows.size());
    size_t used = 0;
    for (std::string attribute : ATTRIBUTE_INFOS) {
        float value = valueOf(attribute, 0);
        if (value == 0 || (_isForUpgrades && army->getIncrease(attribute) == 0)) continue;
        if (used == rows.size()) break;
        Shown& shown = _shown[used];
        if (animate && _increase && shown.attribute == attribute && shown.value != int(value))
            _increase->addStackEffect(attribute, value - float(shown.value));
        shown = {attribute, int(value)};
        loadRow(rows[used++], attribute);
    }
    for (; used < rows.size(); ++used) {
        rows[used]->setVisible(false);
        _shown[used] = {};
    }
}

void cAttributePanel::loadRow(Node* row, const std::string& attribute) {
    cAttributeArmy looks(_army, attribute);
    row->setVisible(true);
    row->setName(attribute);
    setPartPicture(row, "sprIcon", looks.getIcon());
    setPartText(row, "lblName", looks.getName());
    bool isAtLimit = attribute == "speed_attack" && _army->isMaxAtkSpd(_battleLevel);
    float increase = _army->isUnlocked() && !_isReadOnly ? _army->getIncrease(attribute) : 0;
    if (auto* label = row->find<Text>("lblValue"))
        label->setMarkedText(
            isAtLimit && increase != 0
                ? format("%s%d  %s%s", kInk, int(valueOf(attribute, 0)), kGain, translated("(Max)"))
                : wordsOf(attribute, increase));
    loadButton(row, attribute, increase > 0 && !isAtLimit);
}

std::string cAttributePanel::wordsOf(const std::string& attribute, float increase) const {
    int level = _army->getCurAttributeLevel(attribute);
    if (increase == 0) return kInk + cAttributeArmy(_army, attribute).getValue(_battleLevel, level);
    bool isArmor = cAttributeArmy(_army, attribute).isArmor();
    float now = valueOf(attribute, 0) * (isArmor ? 10 : 1);
    if (!_isForUpgrades)  // only armour has fractions
        return format("%s%s  %s+%.1f%%", kInk, isArmor ? format("%.1f", now) : std::to_string(int(now)),
                      kGain, increase);
    float gain = valueOf(attribute, 1) * (isArmor ? 10 : 1) - now;
    return isArmor ? format("%s%.1f  %s(+ %.1f)", kInk, now, kGain, gain)
                   : format("%s%d  %s(+ %d)", kInk, int(now), kGain, int(gain));
}

// A row without a button is as long as one with it.
void cAttributePanel::loadButton(Node* row, const std::string& attribute, bool isRaisable) {
    constexpr float kButton = 54;
    auto* button = row->find<Widget>("btnUpgrade");
    Node* ground = row->find("bg");
    if (!button || !ground) return;
    if (button->isVisible() != isRaisable)
        ground->setSize(ground->size() + Size{isRaisable ? -kButton : kButton, 0});
    button->setVisible(isRaisable);
    if (!isRaisable) return;
    int cost = balance().getPointAttrRequire(_army->getCurAttributeLevel(attribute));
    bool isAffordable = _army->getCurAttributePoint() >= cost;
    setPartText(button, "lblValue", std::to_string(cost));
    button->setBright(isAffordable);
    button->setEnabled(isAffordable);
}

void cAttributePanel::upgrade(Node* row) {
    cSound::playSFX("sounds/gem_up.mp3");
    if (Node* label = row->find("lblValue")) cGameUtils::runActionScale(label, 1.15f, false, 1);
    if (auto* figure = _figure ? _figure->component<cNodeAction>(cNodeAction::COMPONENT_NAME) : nullptr)
        if (!figure->isPlaying("celebrate")) figure->playActionContinue("celebrate", "idle");
    if (Node* place = owner()->find("anim_up_skill")) {
        auto* flash = layouts().createWithURL("armies/heal.csb");
        place->addChild(flash->owner());
        flash->setAutoRemoved(0);
    }
    std::string attribute = row->name();
    if (_increase) _increase->addEffect(attribute, valueOf(attribute, 1) - valueOf(attribute, 0));
    _army->upgradeAttribute(attribute);
    LobbyLesson::checkDoneTask(TASK_ATTRIBUTE_RAISED);
}

void cAttributePanel::explain(Node* row) {
    constexpr float kAside = 200, kHalfWidth = 152;
    Node* detail = owner()->find("attribute_detail");
    if (!detail) return;
    cSound::playClick();
    Vec2 place = row->worldPosition();
    detail->setPosition(
        detail->parent()->toNodeFromAnchor({std::max(place.x - kAside, kHalfWidth), place.y}));
    detail->obtain<cAttributeDetail>()->show(_army, _battleLevel, row->name());
}
