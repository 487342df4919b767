// Shows what the player has just been given, one card for each tap. The rewards are the player's before that,
// so nothing is lost with the dialog.
#pragma once

#include "game/content/list_unit_content.h"
#include "game/dialogs/dialog.h"

class cChestRewardNode;

class cDialogRewards : public cDialog {
public:
    bool _isX2Gift = false;  // each card says that its reward was doubled

    void onEnter() override;
    void onKeyRelease() override {}  // rewards are not to be missed

protected:
    virtual void showCard(const cUnitContent& gift);
    virtual void finish();  // all have been shown

    std::vector<cUnitContent> _listGift;

private:
    void showNext();

    Weak<cChestRewardNode> _card;
    size_t _next = 0;
};
