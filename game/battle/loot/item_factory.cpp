#include "game/battle/loot/item_factory.h"

#include <algorithm>

#include "engine/base/chance.h"
#include "game/battle/cards/mana_bar.h"
#include "game/battle/field/layers.h"
#include "game/battle/game_view.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

// --- One

cItem::cItem(int itemId) : _itemId(itemId) {
    static constexpr const char* kPictures[] = {"nodes/gameplay/mana.png", "game_play/ui_purr/ic_gold.png"};
    auto* drop = layouts().createWithURL("nodes/gameplay/mana_drop.csb");
    drop->owner()->setName("mana");
    neededPart(drop->owner(), "sprItem")->setPicture(kPictures[itemId]);
    addChild(drop->owner());
}

void cManaBonus::acquire() {
    battle().getManaBar()->addCost(-_value);
}

// --- All

void cItemFactory::addItem(cItem* item, Vec2 at) {
    constexpr float kScatter = 10, kFlight = 0.5f, kHeight = 20, kLiesThere = 0.15f;
    auto off = [] { return (2 * Chance::unit() - 1) * kScatter; };
    _items.push_back(item);
    item->setPosition(at);
    battle().addToGameView(item, amongUnits(at.y));
    auto land = act::call([item] {
        neededPart(item, "mana/shadow")->setVisible(true);
        item->child("mana")->component<cNodeAction>(cNodeAction::COMPONENT_NAME)->playActionLoop("idle");
        item->setZ(amongUnits(item->position().y));
    });
    item->run(act::sequence({act::jumpBy(kFlight, {off(), off()}, kHeight), land, act::delay(kLiesThere),
                             act::call([this, item] { take(item); })}));
}

void cItemFactory::take(cItem* item) {
    Ref<cItem> taken = item;
    std::erase(_items, taken);
    taken->acquire();
    taken->removeFromParent();
}

void cItemFactory::onTouchBegin(Vec2 point) {
    constexpr float kReach = 25;
    Vec2 at = battle().convertToGameSpace(point);
    auto touched = std::find_if(_items.begin(), _items.end(), [at](const Ref<cItem>& item) {
        return item->position().distanceTo(at) < kReach;
    });
    if (touched != _items.end()) take(*touched);
}

void cItemFactory::acquireAllItems() {
    while (!_items.empty()) take(_items.front());
}
