#include "game/screens/army/increase_effect.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/army/attribute_army.h"
#include "game/ui/colours.h"
#include "game/ui/resources_ex.h"

static float shownAmount(const std::string& attribute, float amount) {
    return attribute.starts_with("armor") ? amount * 10 : amount;
}

std::string cIncreaseEffect::nameOf(const std::string& attribute) const {
    return _army ? cAttributeArmy(_army, attribute).getName()
                 : cText::getText(text_main, format("txt_attr_%s", attribute));
}

static cNodeAction* createCaption() {
    auto* caption = layouts().createWithURL("dialogs/army_info/effect_attr_up.csb");
    caption->setSpeedUp(2);
    return caption;
}

void cIncreaseEffect::onAdd() {
    owner()->setVisible(false);
    _resident = createCaption();
    _resident->setVisible(false);
    _resident->addToParent(owner());
}

// What another has gained leaves with it.
void cIncreaseEffect::setArmy(const cArmyData* army) {
    if (army == _army) return;
    _army = army;
    _waiting.clear();
    _isBusy = false;
    owner()->removeAllChildren();
    onAdd();
}

// --- One after the other

void cIncreaseEffect::addStackEffect(const std::string& attribute, float amount) {
    _waiting.push_back({nameOf(attribute), shownAmount(attribute, amount)});
    load();
}

void cIncreaseEffect::load() {
    if (_isBusy || _waiting.empty() || !_resident) return;
    auto [name, amount] = _waiting.front();
    _waiting.pop_front();
    if (auto* label = _resident->owner()->find<Text>("root/lblValue")) {
        label->setTextColor(amount > 0 ? colours::kWhite : colours::kRed);
        label->setMarkedText(format(amount > 0 ? "%s +%d" : "%s %d", name, int(amount)));
    }
    _isBusy = true;
    owner()->setVisible(true);
    _resident->setVisible(true);
    _resident->playActionNoLoop("show", [this] {
        _isBusy = false;
        owner()->setVisible(false);
        _resident->setVisible(false);
        load();
    });
}

// --- At once

Text* cIncreaseEffect::play(const std::string& caption) {
    auto* effect = createCaption();
    effect->addToParent(owner());
    owner()->setVisible(true);
    auto* label = effect->owner()->find<Text>("root/lblValue");
    if (label) label->setText(caption);
    effect->setAutoRemoved(0);
    return label;
}

void cIncreaseEffect::addEffect(const std::string& attribute, float amount) {
    amount = shownAmount(attribute, amount);
    play(cUtils::isInt(amount) ? format("%s +%d", nameOf(attribute), int(amount))
                               : format("%s +%.1f", nameOf(attribute), amount));
}

void cIncreaseEffect::addEffectGem(const std::string& name, const std::string& value) {
    play(format("%s +%s", name, value));
}

void cIncreaseEffect::removeEffectGem(const std::string& name, const std::string& value) {
    if (Text* label = play(format("%s -%s", name, value))) label->setTextColor(colours::kRed);
}
