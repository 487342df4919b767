// Turns between two locations: buttons for back and next, and a mark on the one that is shown.
#pragma once

#include <array>
#include <functional>

#include "engine/widgets/widget.h"

class cSwitchLocation : public Component {
public:
    void setLocationIdx(int index);
    void nextLocation();
    void previousLocation();

    int _count = 2;                               // to be set before the component is added
    std::function<void(int, int)> _callBackTurn;  // with the former and the new one

    void onAdd() override;

private:
    void turn(int by);

    Weak<Widget> _btnBack, _btnNext;
    std::array<Weak<Node>, 2> _marks;
    int _index = 0;
};
