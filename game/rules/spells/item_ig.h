// One battle item, or spell: what it costs, how it grows, and what it does. A value, made where it is needed.
#pragma once

#include <string>

#include "engine/base/geometry.h"
#include "game/core/json.h"
#include "game/rules/goods/unit_content.h"

class Node;

class cItemIG {
public:
    static constexpr int kHighest = 20;  // level
    explicit cItemIG(std::string id);

    bool isValid() const { return _itemData.exists(); }
    std::string getIconUrl() const { return _itemData.toString("icon"); }
    std::string getIconPromotion() const;  // on a card
    std::string getStrValue(std::string_view attr) const { return _itemData.at("attr").toString(attr); }
    float getCountDown() const { return _itemData.at("attr").toFloat("count_down"); }
    std::string getName() const;
    std::string getDesc() const;    // with the numbers of the player's level
    bool isImmediateSkill() const;  // needs no place to strike
    int getManaPrice() const { return getManaPrice(getCurLevel()); }
    int getManaPrice(int level) const;
    int getCurLevel() const;  // of the player, 1 to kHighest

    cUnitContent getBuyPrice() const;  // of one more in the bag
    bool buy(int count) const;         // or tells who can't pay

    // --- Its next level
    cUnitContent getCurPrice() const;
    cUnitContent getCurPriceMaterial() const;  // NONE at the highest
    bool isCanUpgrade() const { return getCurPrice().isCanBuy(1); }
    // Free of money only. Tells who can't pay, and stops at the highest.
    bool upgradeSkill(bool isFree) const;

    int getStageRequire() const;  // of the first location
    bool isStageAcquire() const;

    // --- In battle
    Vec2 placeToStrike(Vec2 finger) const;                  // on the battlefield, when it is let go there
    void usingItem(Vec2 point) const;                       // casts it there
    static void usingSpellRandom(Vec2 point, int outcome);  // of cCardGenerate::RandomSpell
    static Node* addAreaMarker();  // on the battlefield, hidden: where a spell that is dragged will strike

private:
    std::string _itemId;
    const ulo::Json& _itemData;
};
