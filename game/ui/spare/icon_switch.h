// An on/off toggle that is a button with a picture.
#pragma once

#include "game/ui/button_switch.h"

class cButtonSwitch : public cButtonSwitch2 {
public:
    cButtonSwitch() : cButtonSwitch2("nodes/btn_switch.csb") {}
    void setIcon(const std::string& picture);
};
