// Counts the last ten seconds of a phase in large digits.
#pragma once

#include "engine/scene/node.h"

class cNodeAction;

class cEffectCountDown : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cEffectCountDown";

    cEffectCountDown() { setName(COMPONENT_NAME); }
    void onAdd() override;

    void playCountDown(bool withShow);
    void playMatchOver();
    bool _matchOverAfter = false;  // once it has counted

private:
    void showNumber(int number);
    void playNumber();  // and all that follow

    Weak<cNodeAction> _action;
    Weak<Node> _icon;
    int _count = 0;  // the number that plays
};
