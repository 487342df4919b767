#include "game/battle/deck/card_level.h"

#include "engine/widgets/text.h"
#include "game/battle/deck/card_generate.h"
#include "game/battle/game_view.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/spells/item_ig.h"
#include "game/ui/figures/character_obj.h"
#include "game/ui/needed_part.h"

cCardLevel::cCardLevel(const std::string& armyId, int star) : id(armyId), typeCard(ARMY), heroStar(star) {}

void cCardLevel::setHeroCard(const std::string& armyId, int star) {
    id = armyId;
    typeCard = ARMY;
    heroStar = star;
    const cArmyData* army = armies().getArmy(armyId);
    heroLevel = army ? army->getCurLevel() : 0;
    if (army) heroVariant = army->getRandomVariant();
}

void cCardLevel::setSpellCard(const std::string& itemId) {
    id = itemId;
    typeCard = SPELL;
}

void cCardLevel::setNoneCard() {
    id.clear();
    typeCard = NONE;
}

int cCardLevel::getManaPrice() const {
    if (typeCard == SPELL) return cItemIG(id).getManaPrice();
    const cArmyData* army = armies().getArmy(armyId());
    return army ? army->getManaPrice(heroStar) : 0;
}

std::string cCardLevel::getIcon() const {
    if (typeCard == SPELL) return cItemIG(id).getIconPromotion();
    const cArmyData* army = armies().getArmy(armyId());
    bool hasPortrait = army && !army->getIsOrc();
    return hasPortrait ? army->getIconPromote(heroStar, heroVariant) : "";
}

std::string cCardLevel::getBorder() const {
    const cArmyData* army = armies().getArmy(armyId());
    return army ? army->getBorder() : "icons/promotion/card_border_0.png";
}

void cCardLevel::drawOn(Node* face) const {
    neededPart(face, "border")->setPicture(getBorder());
    neededPart(face, "sprIcon")->setPicture(getIcon());
    const cArmyData* army = armies().getArmy(armyId());
    for (const char* mark : {"icon_type", "icon_star"}) neededPart(face, mark)->setVisible(army);
    if (!army) return;
    neededPart(face, "icon_type")->setPicture(army->getClassTypeIcon());
    neededPart<Text>(face, "icon_star/lblStar")->setText(std::to_string(heroStar));
}

Node* cCardLevel::getAnimNode() const {
    const cArmyData* army = armies().getArmy(armyId());
    if (!army) return nullptr;
    cCharacterObj* figure = army->getRenderObj(heroVariant);
    figure->loadSkinStar(heroStar);
    figure->playRandomFrame("idle", true);
    return figure->owner();
}

bool cCardLevel::isMergeable(const cCardLevel& other) const {
    return heroStar == other.heroStar && heroStar != battle().getDeck()._limitLevelMerge &&
           !battle().getDeck().getMergeValue(armyId(), other.armyId()).empty();
}

bool cCardLevel::checkMerge(const cCardLevel& dragged) {
    if (!isMergeable(dragged)) return false;
    std::string merged = battle().getDeck().getMergeValue(armyId(), dragged.armyId());
    std::string look = heroVariant;
    bool isSameArmy = merged == id;
    setHeroCard(merged, heroStar + 1);
    if (isSameArmy) heroVariant = look;
    int exp = balance().getArmyUpgrade()->getExpUpgrade(heroStar);
    battle().getDeck().addExp(merged, exp);
    return true;
}
