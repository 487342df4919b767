#include "game/screens/gear/dialog_confirm_merge.h"

#include "engine/base/text.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/gear/gem.h"
#include "game/rules/goods/unit_content.h"
#include "game/ui/layout_parts.h"

void cDialogConfirmMerge::onEnter() {
    cDialog::onEnter();
    onPressAlways("root/btnCancel", [this] { hide(); });
    onPressAlways("root/btnConfirm", [this] { confirm(); });
    show();
}

void cDialogConfirmMerge::setGemId(const std::string& id) {
    _gemId = id;
    cGem gem(id), next(gem.getGemEvovleId());
    setPartText(getUI(), "root/gold/lblPrice", cUtils::ConvertDotNumber(next.getPriceContent()._amount, "."));
    if (Node* place = getUI()->find("root/rune/rune")) gem.updateRender(place);
    setPartText(getUI(), "root/rune/lblNum", format("%d/%d", gem.getNumCurGem(), cGem::getGemNeedEvovle()));
    setPartText(getUI(), "root/lblContent1",
                format(cText::getText(text_ui, "txt_confirm_merge"), next.getGemName()));
}

void cDialogConfirmMerge::confirm() {
    if (!cGem(_gemId).isCanBuy()) return;
    if (auto callback = _callBackConfirm) callback();
    hide();
}
