#include "game/screens/arena/skip_tier.h"

#include "game/core/sound.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/gifts/gift_track.h"
#include "game/screens/arena/win_gift.h"
#include "game/screens/goods/card_looks.h"
#include "game/ui/layout_parts.h"

void cDialogSkipTier::onEnter() {
    cDialog::onEnter();
    Node* root = getUI()->find("root");
    cWinGift::drawTier(root, "lblTier", kWinGifts.getReached() + 1);
    if (Node* button = root->find("btnConfirm"))
        drawPrice(button, cUnitContent("money", "diamond", cPvPUser::getSkipTierPrice()));
    onPress("root/btnClose", [this] { hide(); });
    onPress("root/btnConfirm", [this, season = arena().getCurSeason()] { buy(season); });
    show();
}

void cDialogSkipTier::buy(int season) {
    if (season != arena().getCurSeason()) return hide();  // the server has begun another one meanwhile
    if (!arena().skipTier()) return;
    _callBackClose = _callBackSkipped;
    hide();
}

void cDialogUnlockTier::onEnter() {
    cDialog::onEnter();
    cWinGift::drawTier(getUI()->find("tier"), "lblTier", kWinGifts.getReached());
    cSound::playSFX("sounds/sfx_level_up.mp3");
    _callBackShow = [this] { hide(); };
    show();
}
