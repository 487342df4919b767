// A bar that shows how many cards the player has, of how many the next step needs.
#pragma once

#include <string>

#include "engine/scene/node.h"

class LoadingBar;
class Text;

class cCardBar : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cCardBar";
    static constexpr int kNone = -1;  // for both numbers: there is no next step

    cCardBar() { setName(COMPONENT_NAME); }

    void setPercent(int have, int need);
    void runToPercent(int from, int to, int need);  // counts up
    void showTalent(const std::string& talent,
                    int gained);  // counts up what has just been gained, if anything

    void onAdd() override;

private:
    void showFull();
    void showCount();

    Weak<LoadingBar> _bar;
    Weak<Text> _lblCount;
    Weak<Node> _lblMax;
    float _baseScale = 1;  // of the count
};
