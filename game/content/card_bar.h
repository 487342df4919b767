// How many cards the player has towards the next step of a talent or a unit.
#pragma once

#include <string>

#include "engine/scene/node.h"

class LoadingBar;
class Text;

class cCardBar : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cCardBar";

    cCardBar() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void setPercent(int have, int need);
    void runToPercent(int from, int to, int need);  // as cards are gained
    void showFull();                                // there is no next step
    void showTalent(const std::string& talent, int gained);

private:
    Weak<LoadingBar> _bar;
    Weak<Text> _count;
    Weak<Node> _max;
    float _countScale = 1;
};
