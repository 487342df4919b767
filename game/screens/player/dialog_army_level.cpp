#include "game/screens/player/dialog_army_level.h"

#include "engine/base/text.h"
#include "engine/scene/event.h"
#include "engine/widgets/bars.h"
#include "game/core/event_names.h"
#include "game/core/phrases.h"
#include "game/core/text.h"
#include "game/rules/player/user_level.h"
#include "game/screens/player/level_gift_node.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"

void cDialogArmyLevel::onEnter() {
    cDialog::onEnter();
    onPress("btnBack", [this] { hide(); });
    showLevel();
    listen(event_exp_gained, [this](auto&) { showLevel(); });  // a new cat came with a gift
    if (auto* list = getUI()->find<ScrollView>("root/list_gifts"))
        list->obtain<TrackList>()->load<cLevelGiftNode>(kLevelGifts, "nodes/user_level/level_gifts.csb");
    show();
    LobbyLesson::checkDoneTask(TASK_PAGE_SHOWN);
}

void cDialogArmyLevel::onExit() {
    cDialog::onExit();
    sendEvent(event_notify, notify_tutorial_campaign);
}

Widget* cDialogArmyLevel::getBtnClaim() const {
    Node* list = getUI()->find("root/list_gifts");
    return list ? list->obtain<TrackList>()->getBtnClaim() : nullptr;
}

// A value and what the next level adds; the last level has no next.
static void showStat(Node* ui, const char* row, float now, float next, const char* shape) {
    Node* stat = ui->find(row);
    if (!stat) return;
    setPartText(stat, "lblCur", format(shape, now));
    setPartText(stat, "lblNext",
                next == -1 ? translated("(Max)") : format("(+%s)", format(shape, next - now)));
    showPart(stat, "lblNext", next != now);
}

void cDialogArmyLevel::showLevel() {
    const cUserLevel& level = *cSingleton<cUserLevel>::GetInstance();
    showStat(getUI(), "root/mana_max", float(level.getManaMax()), float(level.getNextManaMax()), "%.0f");
    showStat(getUI(), "root/mana_regen", level.getManaRegen(), level.getNextManaRegen(), "%.2f");
    showStat(getUI(), "root/army_size", float(level.getArmySize()), float(level.getNextArmySize()), "%.0f");
    int exp = level.getCurExp(), required = level.getExpRequire();
    bool isMax = level.isMaxLevel();
    showPart(getUI(), "root/lblNext", !isMax);
    setPartText(getUI(), "root/level/bg/lblLevel", std::to_string(level.getCurLevel()));
    setPartText(getUI(), "root/level/pbExp/lblExp",
                isMax ? cText::getText(text_ui, "max") : format("%d/%d", exp, required));
    if (auto* bar = getUI()->find<LoadingBar>("root/level/pbExp"))
        bar->setPercent(isMax ? 100 : required > 0 ? float(int64_t(exp) * 100 / required) : 0);
}
