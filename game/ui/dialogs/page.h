// Base of dialogs that fill the screen. All that lies below the last one is hidden, and reloaded when it
// comes back. What stands beside the pages is its to decide, too: the wallet above it, and the banner ad.
#pragma once

#include "game/ui/dialogs/dialog.h"

class Page : public cDialog {
protected:
    struct Beside {
        bool wallet = false, banner = false;
    };
    explicit Page(Beside beside)
        : cDialog(Around{.below = ALL_HIDDEN, .wallet = beside.wallet, .banner = beside.banner}) {}
    Page() : Page(Beside{}) {}
};
