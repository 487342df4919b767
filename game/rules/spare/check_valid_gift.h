// For developers: reads the reward texts of seven tables, one table after the other, and logs each one that
// can't be read.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/widgets/text.h"

class cCheckValidGift {
public:
    void startCheck();

    Weak<Text> _label;  // tells how far it is, for two seconds a table; without it all is done at once
    std::function<void()> _callBackDone;

    const std::vector<std::string>& getBroken() const { return _broken; }

private:
    void nextCheck();
    void checkType(int step);
    void say(const std::string& words);

    int _step = -1;
    std::vector<std::string> _broken;
};
