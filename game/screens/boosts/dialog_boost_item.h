// The lobby's list of timed boosts.
#pragma once

#include <vector>

#include "game/ui/dialogs/dialog.h"

class cBoostDetail;
class cItemBoostNode;

class cDialogBoostItem : public cDialog {
public:
    bool init() { return cDialog::init("dialogs/dialog_item_boost.csb"); }
    void onEnter() override;
    void onExit() override;

    cDialog* reload() override;
    Node* getBtnAds() const;  // of the first one that doesn't work now; or null

private:
    void loadListBoostItem();

    std::vector<Weak<cItemBoostNode>> _rows;
    Weak<cBoostDetail> _detail;
};
