// The large card of the dialogs that hand rewards out: name, count, and one picture group for each type of
// reward.
#pragma once

#include "engine/widgets/text.h"
#include "game/rules/goods/unit_content.h"

class cChestRewardNode : public Component {
public:
    void loadGift(const cUnitContent& gift);
    void showX2Gift();  // marks the reward as doubled, until the next one

    void onAdd() override;

private:
    void showArmy(Node* group, const cUnitContent& cards);
    void showThing(Node* group, const cUnitContent& thing);

    Weak<Node> _groups;
    Weak<Text> _lblValue, _lblTitle;
};
