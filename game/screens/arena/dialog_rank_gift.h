// The gifts for rank points in the arena, along all leagues.
#pragma once

#include "game/ui/dialogs/page.h"

class cDialogRankGift : public Page {
public:
    bool init() { return cDialog::init("dialogs/dialog_rank_gift.csb"); }
    void onEnter() override;
};
