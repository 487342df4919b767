#include "game/battle/units/hero.h"

// TODO: these are still empty.
cCharacterObj* cHero::getAnim() const {
    return {};
}
std::string cHero::getAnimName(const std::string&) const {
    return {};
}
Node* cHero::getMarker(std::string_view) const {
    return {};
}
cBarBlood* cHero::getBarBlood() const {
    return {};
}
cEffectBuff* cHero::getEffectBuff() const {
    return {};
}
void cHero::playIdle() {}
void cHero::playCelebrity() {}
cBehaviorAction* cHero::playAnimPiority(const std::string&) {
    return {};
}
void cHero::setColorMask(Color) {}
void cHero::setFocus(bool, bool) {}
void cHero::fadeTo() {}
void cHero::setVisibleAssasin(bool) {}
void cHero::checkForceVisibleAssasin() {}
void cHero::hideTopBar() {}
void cHero::setVisibleTopBar(bool) {}
void cHero::hideSpecialUI() {}
void cHero::runActionScale() {}
void cHero::addEffectLight() {}
void cHero::addHeroEffect(cHeroGetNode*) {}
Node* cHero::getHeroEffect(std::string_view) const {
    return {};
}
void cHero::initRenderTemplate() {}
void cHero::createRender() {}
void cHero::showGrade() {}
