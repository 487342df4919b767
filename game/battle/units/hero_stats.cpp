#include "game/battle/units/hero.h"

// TODO: these are still empty.
void cHero::setArmorBase(int, int) {}
int cHero::getDamage() {
    return {};
}
int cHero::getArmorPure() const {
    return {};
}
int cHero::getArmorMagic() const {
    return {};
}
int cHero::getArmor() const {
    return {};
}
float cHero::getAttackSpeed() const {
    return {};
}
bool cHero::isReadyToAtk() const {
    return {};
}
float cHero::getSpeed() const {
    return {};
}
int cHero::getCriticalPercent() const {
    return {};
}
bool cHero::isCritical() const {
    return {};
}
int cHero::getLevelSkill(const std::string&) const {
    return {};
}
float cHero::getGemType(std::string_view, std::string_view) const {
    return {};
}
float cHero::getGemTypeBest(std::string_view, std::string_view) const {
    return {};
}
