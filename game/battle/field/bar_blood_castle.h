// A castle's health at the top of the screen.
#pragma once

#include <string>

#include "engine/widgets/bars.h"

class Text;

class cBarBloodCastle : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cBarBloodCastle";

    cBarBloodCastle() { setName(COMPONENT_NAME); }
    void onAdd() override;
    void setPercent(int health, int maxHealth);
    void setPlayerName(const std::string& name);
    void setFlip();   // for the right side, with the opponent's colours
    void onUpdate();  // what was lost runs down behind the bar

private:
    void setAlarm(bool isInDanger);

    Weak<LoadingBar> _health, _trail;
    Weak<Text> _lblHealth, _lblName;
    Weak<Node> _emblem;
    bool _isInDanger = false, _isFlipped = false;
};
