// Lets time pass in the game: with the clock in a window, as fast as the machine can without one.
#pragma once

#include <string>

void setHeadless(bool headless);  // the game's clocks then go with its ticks
void play(double seconds);        // returns early, and ends the program, when the window is closed
[[noreturn]] void leave(int status);
[[noreturn]] void fail(const std::string& message);
