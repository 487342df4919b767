#include "game/lessons/tutorial_lobby.h"

#include "game/screens/campaign/dialog_level_select.h"

void cTutorialLobby::addTask() {
    teach(
        {{.task = TASK_PAGE_SHOWN, .target = inLobby("scroll_location/location_0/location/location_0/touch")},
         {.task = TASK_PAGE_USED, .target = in(&cDialogLevelSelect::getNextStage)}});
}
