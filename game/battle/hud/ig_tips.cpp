#include "game/battle/hud/ig_tips.h"

#include "engine/widgets/text.h"

void cIGTips::onAdd() {
    _lblName = owner()->find<Text>("lblName");
    _lblDesc = owner()->find<Text>("lblDesc");
    owner()->setVisible(false);
}

void cIGTips::showTips(const std::string& title, const std::string& text, float seconds) {
    if (_lblName) _lblName->setText(title);
    if (_lblDesc) _lblDesc->setMarkedText(text);
    owner()->stopAllActions();
    owner()->setOpacity(255);
    owner()->setVisible(true);
    owner()->run(act::sequence({act::delay(seconds), act::fadeOut(0.5f), act::hide()}));
}
