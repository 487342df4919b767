// The developers' panel, in builds that have it.
#include "game/battle/cheats/dialog_cheat.h"
#include "host/script.h"

static const AddStep s_cheats({"cheats", {}, "opens the developers' panel over the battle", [](Words) {
                                   cDialogCheat::show();
                               }});
