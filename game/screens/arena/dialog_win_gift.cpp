#include "game/screens/arena/dialog_win_gift.h"

#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/screens.h"
#include "game/screens/arena/skip_tier.h"
#include "game/screens/arena/win_gift.h"
#include "game/screens/arena/win_label.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

void cDialogWinGift::onEnter() {
    cDialog::onEnter();
    qmxSDKv2::logScreen("WinGift");
    onPress("btnBack", [this] { hide(); });
    onPressAlways("root/pass_card/touch", [] { Screens::open("pass"); });
    listen(event_pass_changed, [this](auto&) { showPass(); });
    showPass();
    setPartText(getUI(), "root/season/lblTime", arena().getSeasonEnd());
    if (Node* label = getUI()->find("root/win_label")) {
        auto* wins = make<cWinLabel>();
        label->addComponent(wins);
        wins->disableTouch();
    }
    if (auto* list = getUI()->find<ScrollView>("root/list_gift")) {
        _track = list->obtain<TrackList>();
        _track->load<cWinGift>(kWinGifts, "dialogs/pvp/win_gift.csb");
        addMarker();
    }
    show();
}

void cDialogWinGift::showPass() {
    bool isOwned = arena().isBattlePass();
    showPart(getUI(), "root/pass_card/lblTitle", !isOwned);
    showPart(getUI(), "root/pass_card/purchased", isOwned);
}

// --- The next tier, for diamonds

void cDialogWinGift::addMarker() {
    constexpr int kAboveRows = 99;
    _marker = layouts().createWithURL("nodes/unlock_tier.csb");
    _track->list()->addChild(_marker->owner(), kAboveRows);
    if (auto* button = _marker->owner()->find<Widget>("button_unlock"))
        button->onClick([this] {
            cSound::playClick();
            createDialog<cDialogSkipTier>()->_callBackSkipped = [self = Weak(this)] {
                if (self) self->playUnlockTier();
            };
        });
    _marker->playActionLoop("idle");
    placeMarker();
}

void cDialogWinGift::placeMarker() {
    int reached = kWinGifts.getReached();
    _marker->setVisible(reached > 0 && reached < kWinGifts.size());
    _marker->owner()->setPosition(_track->placeOf(float(reached) + 0.5f));
}

void cDialogWinGift::playUnlockTier() {
    _marker->playActionNoLoop("hide", [this] {
        _marker->setVisible(false);
        createDialog<cDialogUnlockTier>()->_callBackClose = [self = Weak(this)] {
            if (self) self->refeshWinPoint();
        };
    });
}

void cDialogWinGift::refeshWinPoint() {
    constexpr float kScroll = 0.6f;
    _track->refresh();
    _track->scrollToCenter(kScroll);
    after(kScroll, "marker", [this] {
        placeMarker();
        _marker->playActionContinue("show", "idle");
    });
}
