#include "game/screens/arena/dialog_rank_gift.h"

#include "engine/base/text.h"
#include "game/core/utils.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/arena/rank_league.h"
#include "game/screens/arena/rank_gift.h"
#include "game/ui/layout_parts.h"
#include "game/ui/resources_ex.h"

// Where the player stands.
static void addMarker(const TrackList& track, int points) {
    constexpr int kAboveRows = 99;
    Node* marker = layouts().createOnlyNodeWithURL("dialogs/pvp/cur_rank.csb");
    setPartText(marker, "pill/lblNum", cUtils::ConvertDotNumber(points, "."));
    marker->setPosition(track.placeOf(kRankGifts.getProgress(points)));
    track.list()->addChild(marker, kAboveRows);
}

void cDialogRankGift::onEnter() {
    cDialog::onEnter();
    onPress("btnBack", [this] { hide(); });
    if (Node* medal = getUI()->find("root/cur_rank"))
        cGameUtils::loadRankLeagueIcon(medal, arena().getRankLeague());
    setPartText(getUI(), "root/lblLeague", arena().getCurLeaguageStr());
    if (auto* list = getUI()->find<ScrollView>("root/list_gift")) {
        auto* track = list->obtain<TrackList>();
        track->load<cRankGift>(kRankGifts, "dialogs/pvp/rank_gift.csb", 40, 40);
        track->showBest(arena().getBestRankPoint());
        addMarker(*track, arena().getRankPoint());
    }
    show();
}
