/*
 * Plays its idle animation in a loop; the cancel button hides the dialog.
 */
#include "game/dialogs/live/dialog_search_pvp.h"

#include "game/core/utils.h"
#include "game/ui/node_action.h"

void cDialogSearchPvP::onEnter() {
    cDialog::onEnter();
    setZ(9999);
    getActionUI()->playActionLoop("idle");
    onPressAlways("btn_cancel", [this] { hide(); });
    cUtils::autoAlignment(this);
}
