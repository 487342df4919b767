// A bar of the three battle items that the player has chosen: a tap selects one, another on the battlefield
// casts it.
#pragma once

#include <array>

#include "engine/scene/node.h"
#include "game/battle/cards/card_touch.h"
#include "game/battle/spells/item_skill.h"
#include "game/rules/spells/user_item.h"

class cNodeAction;

class cGPItemList : public CardTouch {
public:
    static constexpr const char* COMPONENT_NAME = "cGPItemList";

    cGPItemList() { setName(COMPONENT_NAME); }
    void onAdd() override;                       // to a node of the layout "nodes/item_bar.csb"
    static cGPItemList* of(const Node* screen);  // null in a battle without items

    bool isVisible() const { return owner()->isVisible(); }
    void setVisible(bool visible) { owner()->setVisible(visible); }
    void switchOpen();
    void onUpdate(float dt);
    void skipTime(float seconds);  // of all pauses

    bool onTouchBegin(Vec2 point) override;
    bool onTouchMove(Vec2 point) override;
    bool onTouchEnded(Vec2 point) override;
    void letGo() override { deselectCurItem(); }
    bool isInSelectItem() const { return _selected; }
    const cItemSkill* getCurItem() const;  // the selected one, else the first that is ready; or null
    void deselectCurItem();

private:
    void select(cItemSkill* item);
    void showTarget(Vec2 point);
    void hideTarget();

    std::array<Weak<cItemSkill>, cUserItem::kSlots> _slots;
    Weak<cItemSkill> _selected;
    Weak<cNodeAction> _bar;
    Weak<Node> _areaMarker, _globalEffect;  // where it will strike: there, or everywhere
    Vec2 _start;                            // where the finger came down, in the world
    bool _isOpen = false;
};
