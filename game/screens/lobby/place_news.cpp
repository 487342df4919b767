#include "game/screens/lobby/place_news.h"

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/gifts/wheel_data.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/raid/raid_system.h"
#include "game/rules/season/event_season.h"
#include "game/rules/server/game_config.h"
#include "game/screens/lobby/place_title.h"
#include "game/ui/colours.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

static std::string words(const char* key) {
    return cText::getText(text_ui, key);
}

void showEndlessNews(Node* title) {
    int best = cSingleton<cLocationMap>::GetInstance()->getBestEndless(1);
    if (best == 0) return setTitle(title, words("txt_endless"));
    setTitle(title, format(cText::getText(text_ui, "best"), best), colours::kGold);
}

void showRaidNews(Node* title) {
    auto* raids = cSingleton<cRaidSystem>::GetInstance();
    bool isBack = cSingleton<cUserNotify>::GetInstance()->isNotifyFeature(cUserNotify::RAIDS);
    showBadge(title->find("notify"), 0, isBack ? Mark::Due : Mark::None);
    if (isBack) return setTitle(title, words("btn_claim_lower"), colours::kGreen);
    int seconds = raids->getTimeToClaim();
    if (seconds < 1) return setTitle(title, words("txt_expeditions"));
    countTitle(title, seconds, [=] {
        raids->checkNotify();
        showRaidNews(title);
    });
}

static constexpr float kAlone = -2, kAboveTime = 16;  // where the event's title stands

static int secondsOfSeason(const cEventSeason& season) {
    switch (season.getCurState()) {
        case cEventSeason::ANNOUNCED:
            return season.getTimeStartLeft();
        case cEventSeason::RUNNING:
            return season.getTimeEndLeft();
        case cEventSeason::ENDED:
            return season.getTimeCloseLeft();
        default:
            return 0;
    }
}

void showElves(Node* place, bool isShown) {
    for (const char* name : {"elf_0", "elf_1"}) {
        Node* elf = showPart(place, name, isShown);
        if (!elf || elf->component<cNodeAction>(cNodeAction::COMPONENT_NAME)) continue;
        auto* dance = cNodeAction::create("armies/xmas_elf.csb");
        elf->addComponent(dance);
        dance->playRandomFrame("idle", true);
    }
}

void showSeasonNews(Node* title) {
    auto* season = cSingleton<cEventSeason>::GetInstance();
    bool isRunning = season->isEventInProcess(), isNew = isRunning && season->isNotifyNewEvent();
    int gifts = isRunning ? season->getNumNotifyClaim() + season->isDailyGiftDue() : 0;
    showBadge(title->find("notify"), gifts, isNew ? Mark::New : Mark::None);
    showElves(title->parent(), isRunning);
    setTitle(title, words("txt_event"));
    int seconds = secondsOfSeason(*season);
    auto* time = dynamic_cast<Text*>(showPart(title->parent(), "lblTimeRemain", seconds > 0));
    title->setY(time ? kAboveTime : kAlone);
    if (time) cGameUtils::runEffectTimeLeft2(time, seconds, [=] { showSeasonNews(title); });
}

// The free spin comes by the server's clock.
void showWheelNews(Node* title) {
    if (!cSingleton<cGameConfig>::GetInstance()->isLoadSuccess())
        return setTitle(title, words("txt_loading"));
    int seconds = cSingleton<cWheelData>::GetInstance()->getTimeLeftFree();
    if (seconds < 1) return setTitle(title, words("txt_play_now"), colours::kGreen);
    countTitle(title, seconds, [=] { showWheelNews(title); });
}
