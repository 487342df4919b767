// Offers double speed in battle.
#pragma once

#include "game/dialogs/dialog.h"

class cDialogBuySpeed : public cDialog {};
