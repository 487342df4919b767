// The button that doubles the battle's speed. It shows the time of that boost, offers more when there is
// none, and has the battle offer its other boosts when the castle needs help, but not too often.
#pragma once

#include "engine/scene/node.h"

class cNodeAction;
class Text;
class Widget;

class cGameSpeedUI : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cGameSpeedUI";
    enum State { NORMAL, DOUBLE, NO_TIME, OVER };

    cGameSpeedUI() { setName(COMPONENT_NAME); }
    static cGameSpeedUI* create() { return make<cGameSpeedUI>(); }
    void onAdd() override;

    void refeshState();  // the boost's time has changed in the saves
    void setState(int state);
    void goOnAsBefore();  // at the speed that the player has left the last battle with
    void onUpdate(float dt);
    void setVisible(bool visible);  // nothing is counted while it is hidden
    bool isDouble() const { return _isRunning && _state == DOUBLE; }
    void showTimeLeft();  // of the boost; when it is over, the speed is the usual one again

    inline static bool _lastIsSpeedUp = false;  // the player wants it fast

private:
    void touch();
    void endBoost();
    void offerTime();

    Weak<Node> _iconSpeed, _adsAvail;
    Weak<Widget> _btnSpeed;
    Weak<Text> _lblTimeLeft;
    Weak<cNodeAction> _speedAction;
    int _state = NORMAL;
    bool _isRunning = true;
    float _timeOffer = 0;    // seconds since the last offer
    int _timeShowBoost = 0;  // seconds from one offer to the next, at least; none below 0
};
