/*
 * Grants a chest's contents at once, then shows them card by card and ends with a summary, even
 * for a single gift. loadUnitContent stores the chest's id, which later picks the pictures of the
 * open chest.
 */
#include "game/dialogs/gear/dialog_chest_open.h"

#include "game/dialogs/summary_gifts.h"
#include "game/rules/chest.h"
#include "game/ui/layout_parts.h"

void cDialogChestOpen::loadUnitContent(const cListUnitContent& contents, const std::string& chestId) {
    contents.acquireAll();
    _listGift = contents._list;
    _chestId = chestId;
    setPartPicture(getUI(), "chest/chest", cChest(chestId).getIcon());
}

void cDialogChestOpen::onEnter() {
    cDialogRewards::onEnter();
    setZ(9999);
    _callBackClose = [this] { showSummary(); };
}

void cDialogChestOpen::showSummary() {
    auto* summary = createDialog<cSummaryGiftsChest>();
    summary->load(_listGift);
    summary->setChestIcon(cChest(_chestId).getChestOpenIcon());
}

void cDialogChestOpen::showCard(const cUnitContent& gift) {
    // The first card swaps the closed chest for the open one; later cards set the same picture
    // again.
    setPartPicture(getUI(), "chest/chest", cChest(_chestId).getChestOpenIcon());
    cDialogRewards::showCard(gift);
}
