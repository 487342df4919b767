// The game as its host sees it: a phone's thin shell and the desktop program call the same hooks.
#pragma once

class App {
public:
    virtual ~App() = default;
    virtual void launched() = 0;  // once, when the view and the services are there
    virtual void enteredBackground() = 0;
    virtual void enteredForeground() = 0;
};

// Made by the game's library; the caller owns it.
extern "C" App* createApp();
