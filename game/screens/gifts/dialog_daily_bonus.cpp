#include "game/screens/gifts/dialog_daily_bonus.h"

#include "engine/base/text.h"
#include "engine/widgets/scroll_view.h"
#include "game/core/sound.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gifts/daily_gift.h"
#include "game/rules/screens.h"
#include "game/screens/gifts/node_daily_gift.h"
#include "game/screens/lobby/lobby.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_arrangement.h"

bool cDialogDailyBonus::isWanted() {
    return _isAutoShow && !LobbyLesson::isInTutorial() && !DailyGifts::isOver() &&
           cGameUtils::getSecondDailyGiftRefesh() <= 0 &&
           cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_daily_reward);
}

void cDialogDailyBonus::onEnter() {
    cDialog::onEnter();
    _isAutoShow = false;
    setAround({.banner = true});
    addDays();
    onPress("bg", [this] { leave(); });
    onPress("root/btnClose", [this] { leave(); });
    updateGifts();
    _callBackShow = [] { LobbyLesson::checkDoneTask(TASK_DAILY_GIFTS_SHOWN); };
    show();
}

void cDialogDailyBonus::addDays() {
    constexpr int kColumns = 5;
    auto* items = getUI()->find<ScrollView>("root/items");
    if (!items) return;
    for (int day = 0; day < DailyGifts::DAYS; ++day) {
        auto* cell = cNodeDailyGift::createNode();
        cell->owner()->setName(format("item_%d", day));
        cell->setDay(day + 1);
        cell->setScale(0.8f);
        cell->_callBackTouch = [this] {
            claimGift();
            hide();
        };
        items->addChild(cell->owner());
        _listNodeGift.emplace_back(cell);
    }
    cGameUtils::rearrangeScrollviewHVCenter(items, kColumns, {});
    float row = float(DailyGifts::getTaken() / kColumns) * _listNodeGift[0]->owner()->size().height;
    items->setInnerPosition({0, items->size().height - items->innerSize().height + row});
}

void cDialogDailyBonus::updateGifts() {
    int next = DailyGifts::getTaken(), seconds = cGameUtils::getSecondDailyGiftRefesh();
    _btnClaim = nullptr;
    for (int day = 0; day < int(_listNodeGift.size()); ++day) {
        cNodeDailyGift* cell = _listNodeGift[size_t(day)];
        bool isNext = day == next, isReady = isNext && seconds <= 0;
        cell->setItemId(DailyGifts::getGift(day), day < next ? cNodeDailyGift::CLAIMED
                                                  : isReady  ? cNodeDailyGift::CLAIMABLE
                                                             : cNodeDailyGift::LATER);
        cell->setTimeLeft(isNext ? seconds : 0, [this] { updateGifts(); });
        if (isReady) _btnClaim = cell->owner()->find<Widget>("bg");
    }
}

Widget* cDialogDailyBonus::getBtnClaim() const {
    return _btnClaim;
}

void cDialogDailyBonus::claimGift() {
    if (!DailyGifts::claim()) return;
    cSound::playClick();
    updateGifts();
    if (auto* lobby = sLobby::getInstance()) lobby->loadDailyGift();
    LobbyLesson::checkDoneTask(TASK_PAGE_USED);
}

// --- The way out

void cDialogDailyBonus::leave() {
    if (!LobbyLesson::isInTutorial()) hide();
}

void cDialogDailyBonus::onKeyRelease() {
    if (!LobbyLesson::isInTutorial()) cDialog::onKeyRelease();
}
