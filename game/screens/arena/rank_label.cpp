#include "game/screens/arena/rank_label.h"

#include "engine/base/text.h"
#include "engine/draw/picture.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/arena/rank_league.h"
#include "game/rules/gifts/gift_track.h"
#include "game/rules/screens.h"
#include "game/ui/counting.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/widget_touch_state.h"

static void openGifts() {
    cSound::playClick();
    Screens::open("ranks");
}

void cRankLabel::onAdd() {
    _bar = owner()->find<LoadingBar>("pbBarBlood");
    _lblPoint = owner()->find<Text>("lblPoint");
    if (auto* ground = owner()->find<Widget>("bg")) {
        ground->obtain<cWidgetTouchState>()->setRootEffect(owner());
        ground->onClick(&openGifts);
    }
    if (auto* claim = owner()->find<Widget>("notify_claim/touch_claim")) claim->onClick(&openGifts);
    for (const char* event : {event_gift_claimed, event_logged_in})
        owner()->listen(event, [this](auto&) { setRankPoint(arena().getRankPoint()); });
    setRankPoint(arena().getRankPoint());
}

void cRankLabel::setRankPoint(int points) {
    _points = points;
    if (_lblPoint) _lblPoint->setText(std::to_string(points));
    if (_bar) _bar->setPercent(float(arena().getPercentToClaimRankGift()));
    if (Node* league = owner()->find("league"))
        cGameUtils::loadRankLeagueIcon(league, arena().getRankLeague());
    int next = arena().getNextRankGiftId();
    Node* claim = showPart(owner(), "notify_claim", next != -1);
    if (!claim) return;
    cNodeAction::playEffect(claim, "nodes/notify_claim.csb", "idle");
    std::string icon = format("icons/rank/icon_%s.png", kRankGifts.getGift(next, false).getId());
    setPartPicture(claim, "ic_gift", Pictures::exists(icon) ? icon : "icons/rank/icon_golden_chest.png");
}

// The points need two seconds to fly here.
void cRankLabel::runActionUpdate(int oldPoints) {
    int before = arena().getPercentToClaimRankGift(oldPoints), now = arena().getPercentToClaimRankGift();
    if (oldPoints >= arena().getRankPoint() || before > 99 || !_bar || !_lblPoint) return;
    constexpr float kFlight = 2;
    _lblPoint->setText(std::to_string(oldPoints));
    _bar->setPercent(float(before));
    auto fill = [](float seconds, int from, int to) { return LoadingTo::create(seconds, from, to, {}); };
    auto* count = act::call(
        [this, oldPoints] { _lblPoint->run(HPCounting::create(0.2f, oldPoints, arena().getRankPoint())); });
    _bar->run(before < now ? act::sequence({act::delay(kFlight), fill(0.5f, before, now), count})
                           : act::sequence({act::delay(kFlight), fill(0.25f, before, 100),
                                            fill(0.25f, 0, now), count}));
}
