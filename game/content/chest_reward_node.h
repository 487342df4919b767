// The large card that turns when the player is given something.
#pragma once

#include "engine/scene/node.h"
#include "game/content/unit_content.h"

class Text;

class cChestRewardNode : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cChestRewardNode";

    cChestRewardNode() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void loadGift(const cUnitContent& gift);  // which the player has by now: card bars run up to it
    void showX2Gift();                        // after loading: the reward was doubled

private:
    Node* showGroup(const cUnitContent& gift);
    void showUnit(Node* group, const cUnitContent& gift) const;

    Weak<Node> _icons;  // a child for each kind of reward
    Weak<Text> _value, _title;
};
