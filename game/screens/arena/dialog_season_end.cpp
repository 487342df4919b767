#include "game/screens/arena/dialog_season_end.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/screens.h"
#include "game/screens/goods/raid_gift_node.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"

void cDialogSeasonEnd::onEnter() {
    cDialog::onEnter();
    arena().setShowedEndSoon();
    setPartText(getUI(), "root/lblTitle",
                format(cText::getText(text_main, "txt_season_end_soon"), arena().getCurSeason()));
    if (auto* label = getUI()->find<Text>("root/time/lblEndIn"))
        Countdown::run(label, [] { return arena().getSeasonSecondLeft(); });
    onPressAlways("root/btnClose", [this] { hide(); });
    onPressAlways("root/btnGo", [this] {
        close();
        Screens::open("wins");
    });
    show();
}

void DialogSeasonOver::onEnter() {
    cDialog::onEnter();
    setPartText(getUI(), "root/ribbon/lblTitle",
                format(cText::getText(text_main, "txt_season_over"), arena().getSeasonOver()));
    setPartText(getUI(), "root/lblDesc",
                format(cText::getText(text_main, "txt_season_begins"), arena().getCurSeason()));
    showGifts();
    onPressAlways("root/btnConfirm", [this] { hide(); });
    _callBackClose = [] { arena().endSeasonOver(); };
    show();
}

// As many as there is room for; the player gets all of them.
void DialogSeasonOver::showGifts() {
    constexpr float kStep = 82;
    cListUnitContent all = arena().getSeasonGifts();
    all.makeUnique();
    auto& gifts = all._list;
    setPartText(getUI(), "root/btnConfirm/lblTitle",
                cText::getText(text_ui, gifts.empty() ? "txt_ok" : "btn_claim_lower"));
    showPart(getUI(), "root/cup", gifts.empty());
    Node* row = showPart(getUI(), "root/gifts", !gifts.empty());
    if (!row) return;
    auto& cells = row->children();
    size_t shown = std::min(cells.size(), gifts.size());
    for (size_t i = 0; i < cells.size(); ++i) cells[i]->setVisible(i < shown);
    for (size_t i = 0; i < shown; ++i) {
        cells[i]->obtain<cRaidGiftNode2>()->loadGift(gifts[i]);
        cells[i]->setX(kStep * (float(i) - float(shown - 1) / 2));
    }
}
