#include "game/ui/lobby_lesson.h"

bool LobbyLesson::start(std::string_view) {
    return false;
}
void LobbyLesson::leave() {}

bool LobbyLesson::isInTutorial() {
    return false;
}
bool LobbyLesson::isCurrentTask(int) {
    return false;
}
bool LobbyLesson::checkDoneTask(int, Object*) {
    return false;
}
