// Asks after each wave of the endless mode whether to go on.
#pragma once

#include "game/dialogs/dialog.h"

class cDialogContinueEndless : public cDialog {};
