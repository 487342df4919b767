// What the player has earned elsewhere flies to where the lobby counts it.
#include <algorithm>
#include <utility>

#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/screens/arena/rank_label.h"
#include "game/screens/gifts/dialog_gift_progress.h"
#include "game/screens/gifts/progress_gift.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/user_exp_com.h"
#include "game/ui/dialogs/dialog.h"
#include "game/ui/fly_obj_effect.h"
#include "game/ui/resources_ex.h"

static constexpr int kMostIcons = 10;

// The lobby's own bar is hidden behind a page. Another one shows itself over it, for as long as it takes.
static cProgressGift* addGuest(Node* lobby, const cProgressGift& own) {
    constexpr int kOverPages = 9999;
    constexpr float kStay = 4.5f;
    Node* panel = layouts().createNodeWithURL("scenes/lobby/progress_gift.csb");
    lobby->addChild(panel, kOverPages);
    panel->setPosition(lobby->toNode(own.owner()->worldPosition()));
    panel->run(act::sequence({act::delay(kStay), act::removeSelf()}));
    auto* guest = make<cProgressGift>();
    panel->addComponent(guest);
    guest->setDisableTouch();
    return guest;
}

void sLobby::runEffectGiftPoint(Vec2 start, int count, bool isFromMap) {
    if (!_progressGift) return;
    _progressGift->updateProgress();
    cProgressGift* seen = _progressGift;
    if (!getUI()->isVisible()) seen = addGuest(this, *_progressGift);
    seen->runEffect(count, 2);
    cFlyObjEffect::create(this, "nodes/gfx/medal.png", 0.49f)
        ->generateNodes(std::min(count, kMostIcons), start, seen->getPosIconGift(), isFromMap);
}

void sLobby::runEffectLevelPoint(Vec2 start, int count) {
    Node* label = _userExp ? _userExp->owner()->find("touch/lblLevel") : nullptr;
    if (!label) return;
    cFlyObjEffect::create(this, "game_play/ui_purr/end_game/exp.png", 0.7f)
        ->generateNodes2(std::min(count, kMostIcons), start, label->worldPosition(), true);
}

// Points that have filled the bar don't fly: cDialogGiftProgress shows them.
void sLobby::updateEffectGiftPoint() {
    auto* map = cSingleton<cLocationMap>::GetInstance();
    int source = std::exchange(map->_winSource, cLocationMap::NOTHING);
    _giftPointsGained = std::exchange(map->_winPoints, 0);
    if (source == cLocationMap::NOTHING || cDialogGiftProgress::isWanted(_giftPointsGained)) return;
    int gained = std::exchange(_giftPointsGained, 0);
    Node* place = source == cLocationMap::STAGE_WON ? getLocationStartNode() : getLocationEndless();
    if (gained < 1 || !place) return;
    whenFree("gift points", [=, this] {
        int held = std::min(gained, player().getGiftPoint());  // the chest may have taken them meanwhile
        if (held > 0) runEffectGiftPoint(place->worldPosition(), held, true);
    });
}

static void flyRankPoints(sLobby* lobby, Node* badge) {
    constexpr int kPointsOfIcon = 3;
    int before = std::exchange(arena()._pointsBeforeWin, -1), gained = arena().getRankPoint() - before;
    if (gained <= 0) return;
    badge->obtain<cRankLabel>()->runActionUpdate(before);
    int icons = std::min((gained + kPointsOfIcon - 1) / kPointsOfIcon, kMostIcons);
    cFlyObjEffect::create(lobby, "pvp/icon_ranked_point.png", 0.3f)
        ->generateNodes(icons, cUtils::getCenterPos(), badge->worldPosition(), true);
}

// The map shows the arena then.
void sLobby::updateEffectRankPoint() {
    Node* badge = getUI()->find("scroll_location/location_0/pvp/node_arena/rank_label");
    if (!badge || arena()._pointsBeforeWin == -1) return;
    whenFree("rank points", [=, this] { flyRankPoints(this, badge); });
}

void sLobby::updateEffectLevelPoint() {
    if (!_userExp || cSingleton<cUserLevel>::GetInstance()->_expPendingEffect <= 0) return;
    whenFree("experience", [this] {
        int gained = std::exchange(cSingleton<cUserLevel>::GetInstance()->_expPendingEffect, 0);
        if (gained <= 0) return;
        runEffectLevelPoint(cUtils::getCenterPos(), gained);
        _userExp->playAnimGetExp();
    });
}
