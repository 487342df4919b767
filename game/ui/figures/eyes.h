// The eyes of a character. They follow what the body does, as far as they know it, and look around otherwise.
#pragma once

#include "game/ui/node_action.h"

class cEyes : public Component {
public:
    static constexpr const char* COMPONENT_NAME = "cEyes";

    cEyes() { setName(COMPONENT_NAME); }
    void setEyes(cNodeAction* eyes) { _eyes = eyes; }
    void setIsEnable(bool enable) { _isEnable = enable; }

    // Names that they don't know change nothing, and the callback is dropped.
    void playActionLoop(const std::string& name);
    void playActionNoLoop(const std::string& name, std::function<void()> ended = {});
    void playThenIdle(const std::string& name);
    const std::string& getCurAnimName() const { return _curAnimName; }
    void setSpeedUp(float factor);

private:
    Weak<cNodeAction> _eyes;
    std::string _curAnimName;
    bool _isEnable = true;
};
