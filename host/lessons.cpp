// `./play teach quests shot 1.png tap TutorialHand wait 1 shot 2.png`: one of the lobby's lessons, step by
// step.
#include "game/ui/lobby_lesson.h"

#include "game/screens/lobby/lobby.h"
#include "game/ui/dialogs/dialog.h"
#include "host/run.h"
#include "host/script.h"
#include "host/start.h"

static void teach(Words words) {
    awaitStart();
    if (!sLobby::getInstance()) fail("a new player has no lobby yet: win the first stage");
    LobbyLesson::leave();
    while (!cDialog::_dialogList.empty()) cDialog::_dialogList.back()->close();
    if (!LobbyLesson::start(words[0])) fail(words[0] + " is not due");
    play(1);
}

static const AddStep s_step({"teach", {"NAME"}, "begins one of the lobby's lessons, if it is due", teach});
