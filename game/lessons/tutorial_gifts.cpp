#include "game/lessons/tutorial_gifts.h"

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/rules/quests/quest_daily_system.h"
#include "game/screens/gifts/dialog_daily_bonus.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/quests/dialog_daily_quest.h"
#include "game/services/remote_switches.h"

void cTutorialGift::addTask() {
    teach({{.task = TASK_DAILY_GIFT_PRESSED, .target = inLobby("daily_gift/touch")},
           {.task = TASK_DAILY_GIFTS_SHOWN},
           {.task = TASK_PAGE_USED, .target = in(&cDialogDailyBonus::getBtnClaim)}});
}

void cTutorialDailyQuest::addTask() {
    auto* quests = cSingleton<cQuestDailySystem>::GetInstance();
    quests->checkToRefeshQuest();
    quests->forceFinishQuest("login_to_game");
    teach({{.task = TASK_WAY_TAKEN, .target = tab("quests")},
           {.task = TASK_PAGE_SHOWN},
           {.task = TASK_PAGE_USED, .target = in(&cDialogDailyQuest::getFirstClaimButton)}});
}

static cProgressGift* chest() {
    auto* lobby = sLobby::getInstance();
    return lobby ? lobby->getProgressGift() : nullptr;
}

void cTutorialChestGift::addTask() {
    float wait = chest() && chest()->isFilling() ? 2 : 1;
    auto awaitPoints = [this, wait] {
        after(wait, "points", [] { LobbyLesson::checkDoneTask(TASK_WAY_TAKEN); });
    };
    auto button = []() -> Node* { return chest() ? chest()->owner()->find("touch") : nullptr; };
    teach({{.task = TASK_WAY_TAKEN, .begin = awaitPoints},
           {.task = TASK_CHEST_CLAIMED,
            .target = button,
            .text = format(cText::getText(text_main, "txt_tut_chest_claim"),
                           cGameUtils::getPointRequireGift())}});
}
