#include "game/screens/arena/rank_gift.h"

#include "game/core/data_csv.h"
#include "game/core/utils.h"
#include "game/rules/arena/rank_league.h"
#include "game/ui/layout_parts.h"

// The gifts stand above and below the way by turns.
void cRankGift::drawStep() {
    setPartText(owner(), "require/lblRequirePoint",
                cUtils::ConvertDotNumber(_track->getRequired(_step), "."));
    int league = cDataCSV::getSheet(_track->sheet).getRow(_step)->toInt("league", -1);
    showPart(owner(), "step/point", league < 0);
    if (Node* medal = showPart(owner(), "step/medal_rank", league >= 0))
        cGameUtils::loadRankLeagueIcon(medal, league);
    Node* gift = owner()->find("gift_win");
    if (gift && _step % 2) gift->setY(owner()->size().height - gift->position().y);
}
