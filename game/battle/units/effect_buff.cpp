#include "game/battle/units/effect_buff.h"

#include "game/battle/field/layers.h"
#include "game/ui/resources_ex.h"

static constexpr std::array<std::array<const char*, 2>, 4> kIcons{{
    // off, on
    {"icons/icon_effect/icon_atk_3.png", "icons/icon_effect/icon_atk_4.png"},
    {"icons/icon_effect/icon_atk_spd.png", "icons/icon_effect/icon_atk_spd_4.png"},
    {"icons/icon_effect/icon_armor_break.png", "icons/icon_effect/icon_armor_break.png"},
    {"icons/icon_effect/icon_heal_3.png", "icons/icon_effect/icon_heal_4.png"},
}};

const char* cEffectBuff::getIconUrl(int kind) const {
    return kIcons[size_t(kind)][_isShown[size_t(kind)]];
}

void cEffectBuff::setState(int kind, bool on, int level) {
    if (_isShown[size_t(kind)] == on) return;
    _isShown[size_t(kind)] = on;
    _levels[size_t(kind)] = level;
    int place = 0;
    for (int shown = ATTACK; shown <= HEAL; ++shown)
        if (_isShown[size_t(shown)]) showIcon(place++, shown);
    auto& icons = owner()->children();
    for (size_t i = size_t(place); i < icons.size(); ++i) icons[i]->setVisible(false);
}

void cEffectBuff::showIcon(int place, int kind) {
    if (place == int(owner()->children().size())) {
        Node* added = layouts().createNodeWithURL("nodes/ic_boost.csb");
        added->setScale(0.5f);
        owner()->addChild(added, kMark);
    }
    Node* icon = owner()->children()[size_t(place)];
    icon->setVisible(true);
    icon->setX(float(22 * place));
    if (Node* sparks = icon->find("particle")) sparks->setVisible(_levels[size_t(kind)] == 2);
    if (Node* picture = icon->find("icon")) picture->setPicture(getIconUrl(kind));
}
