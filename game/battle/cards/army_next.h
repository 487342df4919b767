// The card that the hand is dealt next, and the reserve behind it, which grows with time.
#pragma once

#include "engine/scene/node.h"

class cHeroBarList;
class LoadingBar;
class Text;
struct cCardLevel;

class cArmyNext : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cArmyNext";

    cArmyNext() { setName(COMPONENT_NAME); }
    void setArmyMax(Node* reserve);
    void setCardLevel(const cCardLevel& card);
    void setNumArmy(int count, int most);
    void hideArmyMax();  // the reserve never ends
    void showRefill(bool show);
    bool onUpdate(float dt);  // true when one more card has come to the reserve

private:
    Weak<Node> _reserve;
    Weak<LoadingBar> _bar;
    float _clock = 0;
    bool _isRefilling = true, _isFull = true;
};
