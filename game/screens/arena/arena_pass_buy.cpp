#include "game/screens/arena/arena_pass_buy.h"

#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/rules/screens.h"
#include "game/ui/countdown.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/widget_touch_state.h"

void cArenaPassBuy::onAdd() {
    cNodeAction::playEffect(owner(), "nodes/btn_arena_pass.csb", "idle");
    if (auto* touch = owner()->find<Widget>("touch")) {
        touch->obtain<cWidgetTouchState>()->setRootEffect(owner());
        touch->onClick([] {
            cSound::playClick();
            Screens::open("pass");
        });
    }
    owner()->listen(event_pass_changed, [this](auto&) { load(); });
    load();
}

void cArenaPassBuy::load() {
    setPartText(
        owner(), "root/time/lblTime",
        arena().isBattlePass() ? daysText(arena().getPassDaysLeft()) : cText::getText(text_main, "txt_pass"));
}
