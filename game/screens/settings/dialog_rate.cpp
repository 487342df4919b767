#include "game/screens/settings/dialog_rate.h"

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/core/data_base.h"
#include "game/core/text.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"

static constexpr const char* kAsk = "need_show_rate";
static constexpr const char* kAnswered = "remove_rate";
static constexpr int kEmptyStar = 45;  // frame
static constexpr int kHappy = 4;       // stars

bool cDialogRate::isWanted() {
    cDataSet& misc = *cDataBase::getTable(db_misc);
    return misc.getInt(kAnswered) == 0 && misc.getInt(kAsk) == 1;
}

void cDialogRate::onEnter() {
    cDialog::onEnter();
    cDataBase::getTable(db_misc)->setInt(kAsk, 0);
    onPress("root/btnClose", [this] { hide(); });
    onPress("bg", [this] { hide(); });
    onPress("root/btnSubmit", [this] { submit(); });
    _btnSubmit = getUI()->find<Widget>("root/btnSubmit");
    if (_btnSubmit) _btnSubmit->setVisible(false);
    show();
    for (int star = 1; star <= kStars; ++star) {
        std::string path = format("root/star_%d", star);
        onPress(path + "/touch", [this, star] { playStar(star); });
        Node* place = getUI()->find(path);
        if (!place) continue;
        auto* action = cNodeAction::create("nodes/rate_stars.csb");
        place->addComponent(action);
        action->stop(kEmptyStar);
        _starActions[size_t(star - 1)] = action;
    }
}

void cDialogRate::playStar(int count) {
    _rateStar = count;
    setPartPicture(getUI(), "root/icon", format("new_ui/rate_%d.png", count));
    for (int i = 0; i < kStars; ++i) {
        cNodeAction* star = _starActions[size_t(i)];
        if (!star) continue;
        if (i < count)
            star->playActionContinue("show", "idle");
        else
            star->stop(kEmptyStar);
    }
    if (_btnSubmit) _btnSubmit->setVisible(true);
    setPartText(getUI(), "root/lblContent",
                cText::getText(text_ui, count < kHappy ? "txt_thanks_few_stars" : "txt_thanks_your_rate"));
}

void cDialogRate::submit() {
    cDataBase::getTable(db_misc)->setInt(kAnswered, 1);
    if (_rateStar >= kHappy) qmxSDKv2::rateUs();
    hide();
}
