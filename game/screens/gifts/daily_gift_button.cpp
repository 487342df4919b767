#include "game/screens/gifts/daily_gift_button.h"

#include "engine/widgets/text.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/gifts/daily_gift.h"
#include "game/screens/gifts/dialog_daily_bonus.h"
#include "game/ui/countdown.h"
#include "game/ui/lobby_lesson.h"

void cDailyGiftButton::onAdd() {
    _anim = cNodeAction::create("nodes/daily_gift_btn.csb");
    owner()->addComponent(_anim);
    owner()->setVisible(false);
    if (auto* touch = owner()->find<Widget>("touch"))
        touch->onClick([] {
            cSound::playClick();
            cDialog::createDialog<cDialogDailyBonus>();
            LobbyLesson::checkDoneTask(TASK_DAILY_GIFT_PRESSED);
        });
    load();
}

void cDailyGiftButton::load() {
    bool isOpen = cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_daily_reward);
    if (!isOpen || DailyGifts::isOver()) return owner()->setVisible(false);
    int seconds = cGameUtils::getSecondDailyGiftRefesh();
    std::string rest = seconds < 1 ? "idle" : "count_down";
    if (owner()->isVisible()) {
        _anim->playActionLoop(rest);
    } else {
        owner()->setVisible(true);
        _anim->playActionContinue("show", rest);
    }
    countDown(seconds);
}

void cDailyGiftButton::countDown(int seconds) {
    auto* label = owner()->find<Text>("touch/pill/time");
    if (!label) return;
    label->stopAllActions();
    if (seconds < 1) return label->setText(cText::getText(text_ui, "btn_claim_lower"));
    Countdown::run(label, &cGameUtils::getSecondDailyGiftRefesh, [this] { load(); });
}
