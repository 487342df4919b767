// The thing in the player's hand.
#pragma once

#include <string>

#include "engine/base/geometry.h"
#include "engine/services/service.h"

class Device : public Service<Device> {
public:
    virtual std::string language() = 0;  // two letters, "en"
    virtual void openUrl(const std::string& url) = 0;
    virtual void keepAwake(bool awake) = 0;
    virtual void vibrate(float seconds) = 0;
    virtual void showKeyboard(bool shown, const Rect& field) = 0;  // which stays in sight; in design units
    virtual void copyText(const std::string& text) = 0;
    virtual void leaveApp() = 0;  // as if the player closed it

    static Device& own();
};
