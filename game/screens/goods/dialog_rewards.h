// Shows what the player has just been given, one card for each tap. The rewards are the player's before that,
// so nothing is lost with the dialog.
#pragma once

#include "game/rules/goods/list_unit_content.h"
#include "game/rules/shop/wallet_pause.h"
#include "game/ui/dialogs/dialog.h"

class cChestRewardNode;

class cDialogRewards : public cDialog {
public:
    bool _isX2Gift = false;  // each card says that its reward was doubled

    void onEnter() override;
    void onKeyRelease() override {}  // rewards are not to be missed

protected:
    explicit cDialogRewards(std::string cardLayout) : _cardLayout(std::move(cardLayout)) {}

    virtual void begin() { showNext(); }  // the dialog has come
    virtual bool canGoOn() const = 0;     // a tap may leave the card on show
    virtual void showCard(const cUnitContent& gift);
    virtual void finish() = 0;  // a tap after the last card

    void showNext();
    bool hasNext() const { return _next < _listGift.size(); }
    int cardsLeft() const { return int(_listGift.size() - _next); }
    cNodeAction* attach(const std::string& path, const std::string& layout);

    std::vector<cUnitContent> _listGift;
    Weak<cNodeAction> _rewardNode;

private:
    void tap();

    cWalletPause _walletPause;
    std::string _cardLayout;
    Weak<cChestRewardNode> _rewardCell;
    size_t _next = 0;
};
