// One card of the battle's hand, as a value: an army to place, or a spell to cast.
#pragma once

#include <string>

class Node;

struct cCardLevel {
    enum Type { NONE, ARMY, SPELL };

    cCardLevel() = default;
    explicit cCardLevel(const std::string& armyId, int star = 1);  // its army untrained, in its usual look
    void setHeroCard(const std::string& armyId, int star);  // with the player's level, and any of its looks
    void setSpellCard(const std::string& itemId);
    void setNoneCard();

    bool isNone() const { return typeCard == NONE; }
    std::string armyId() const { return typeCard == ARMY ? id : ""; }
    int getManaPrice() const;
    std::string getIcon() const;    // empty for enemies
    std::string getBorder() const;  // the card in the colour of its rarity
    void drawOn(Node* face) const;  // of a layout's card, all but its price
    Node* getAnimNode() const;      // the army's figure; null for others
    bool isMergeable(const cCardLevel& other) const;
    bool checkMerge(const cCardLevel& dragged);  // becomes what the two merge into; false when they don't

    std::string id;
    int typeCard = NONE;
    int heroStar = 1;   // battle level of the unit
    int heroLevel = 0;  // of the army
    std::string heroVariant;
};
