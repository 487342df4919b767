// The button that calls the next wave before its time, for the mana that the wait would have brought. The
// first tap selects it, the second one confirms.
#pragma once

#include <functional>

#include "engine/scene/node.h"

class cNodeAction;
class RadialProgress;
class Text;

class cSkipWave : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cSkipWave";
    enum State { IDLE, SELECTED, CONFIRMED, HIDDEN, OFFERED };  // idle before the first wave

    cSkipWave() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setState(int state);
    void touchSkip();
    void showSkip(float seconds);  // until the wave comes by itself

    // Off: only on an empty field.
    bool getisSkipRound() const { return _isSkipRound; }
    void setisSkipRound(bool offered) { _isSkipRound = offered; }
    bool isVisible() const { return owner()->isVisible(); }
    void setVisible(bool visible) { owner()->setVisible(visible); }

    std::function<void()> _skipCallback;  // at every confirmation
    std::function<void()> _waveCallback;  // then this one, if a wave has been offered

private:
    void addRing();

    Weak<Node> _nodeDesc, _readySkip;
    Weak<Text> _lblManaBonus;
    Weak<cNodeAction> _icon;
    Weak<RadialProgress> _ring;
    int _state = -1;
    bool _isSkipRound = true;
};
