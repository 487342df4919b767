/*
 * Counts down three seconds once the dialog is fully shown, then hides it and starts the opening
 * of the match, if the match still exists.
 */
#include "game/dialogs/live/dialog_pvp_matching.h"

#include "game/core/game_play.h"
#include "game/core/utils.h"
#include "game/ui/counting.h"

void cDialogPvPMatching::onEnter() {
    cDialog::onEnter();
    setZ(9999);
    _callBackShow = [this] { countDown(); };
    show();
    cUtils::autoAlignment(this);
}

void cDialogPvPMatching::countDown() {
    constexpr int kSeconds = 3;
    auto end = act::call([this] {
        hide();
        if (sGamePlay::_instance) sGamePlay::_instance->playAnimShow();
    });
    Node* label = getUI()->find("lblTime");
    // Without the label the countdown runs on the root, so that the match still starts.
    if (!label) label = getUI();
    label->run(act::sequence({TimerCounting::create(kSeconds, kSeconds, 0, TimerCounting::Clock), end}));
}
