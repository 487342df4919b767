// The game as the host starts it, puts it aside and takes it up again.
#pragma once

#include "engine/app.h"

class cGameApp : public App {
public:
    void launched() override;
    void enteredBackground() override;
    void enteredForeground() override;

private:
    int _timeEnterBackground = 0;  // game time; 0 before the first time
};
