// `./play --headless --fresh battle 1 dialog tips wait 1 shot x.png`: opens a dialog over what is there,
// filled as the game would.
#include <algorithm>

#include "game/core/game_utils.h"
#include "game/core/text.h"
#include "game/dialogs/dialog_buy_speed.h"
#include "game/dialogs/dialog_close.h"
#include "game/dialogs/dialog_confirm.h"
#include "game/dialogs/dialog_surrender.h"
#include "game/dialogs/dialog_tips.h"
#include "game/dialogs/dialog_yes_no.h"
#include "host/run.h"
#include "host/script.h"

static void openConfirm() {
    auto* dialog = cDialogConfirm::create();
    cDialog::addToScene(dialog);
    dialog->setText(cText::getText(text_main, "txt_load_account"));
    dialog->setCallBackCancel([] {});
}

static void openYesNo() {
    cDialog::createDialog<cDialogYesNo>()->setText(cText::getText(text_main, "txt_force_update"));
}

static void openClose() {
    cDialog::createDialog<cDialogClose>()->setContent(cText::getText(text_main, "txt_you_banned"));
}

static void openTips() {
    cDialog::createDialog<cDialogTips>()->setTipMergeArmy("Archer", "Swordsman", "Axe");
}

static void openOffer() {
    auto* dialog = cDialogBuySpeed::create();
    cDialog::addToScene(dialog);
    dialog->setBoostId("boost_game_spd");
}

struct Dialog {
    std::string_view name;
    void (*open)();
};
static constexpr Dialog kDialogs[] = {
    {"confirm", &openConfirm},
    {"yes_no", &openYesNo},
    {"close", &openClose},
    {"tips", &openTips},
    {"offer", &openOffer},
    {"surrender", [] { cDialog::createDialog<cDialogSurrender>(); }},
    {"waiting", [] { cGameUtils::showWaitingNetwork(); }},
};

static void openDialog(Words words) {
    auto* dialog = std::find_if(std::begin(kDialogs), std::end(kDialogs),
                                [&](auto& one) { return one.name == words[0]; });
    if (dialog == std::end(kDialogs)) fail("no dialog is called " + words[0]);
    dialog->open();
    play(1.0 / 60);
}

static std::string names() {
    std::string all;
    for (const Dialog& dialog : kDialogs) all += (all.empty() ? "" : ", ") + std::string(dialog.name);
    return all;
}

static const AddStep s_step({"dialog", {"NAME"}, "opens one: " + names(), openDialog});
