#include "game/screens/arena/dialog_rank_up.h"

#include "game/rules/arena/rank_league.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_effects.h"

void cDialogRankUp::onEnter() {
    cDialog::onEnter();
    onPress("bg", [this] { hide(); });
    if (Node* prompt = getUI()->find("txtContinue")) {
        prompt->setVisible(false);
        cGameUtils::runActionHighLight(prompt, 0.8f, true, 0.75f);
    }
    show();
}

void cDialogRankUp::playRankEffect(int oldLeague, int newLeague) {
    for (const char* part : {"Particle", "title", "effect_circle"})
        showPart(getUI(), part, newLeague > oldLeague);
    Node* rank = getUI()->find("cur_rank");
    if (rank) cGameUtils::loadRankLeagueIcon(rank, oldLeague);
    _callBackShow = [this, rank, newLeague] {
        if (rank) cGameUtils::loadRankLeagueIcon(rank, newLeague);
        showPart(getUI(), "txtContinue");
    };
}
