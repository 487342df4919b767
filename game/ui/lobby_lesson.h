// The lesson that leads a new player through the lobby, for the pages that it passes. They report what was done;
// the lessons themselves, and all of this, are in game/lessons/lobby_lessons.cpp.
#pragma once

#include <string_view>

class Object;

class LobbyLesson {
public:
    static bool start(std::string_view name);  // if it is due, and says whether it was
    static void leave();                       // the touches are the player's again

    static bool isInTutorial();
    static bool isCurrentTask(int task);  // it waits for that now
    static bool checkDoneTask(int task, Object* about = nullptr);
};
