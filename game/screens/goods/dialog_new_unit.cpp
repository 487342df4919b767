#include "game/screens/goods/dialog_new_unit.h"

#include "engine/widgets/text.h"
#include "game/core/sound.h"
#include "game/core/utils.h"
#include "game/rules/army/data_balance.h"
#include "game/ui/layout_parts.h"
#include "game/ui/node_action.h"
#include "game/ui/node_effects.h"

void cDialogNewUnit::onEnter() {
    cDialog::onEnter();
    cSound::playSFX("sounds/zeb_sfx_lobby_box_open_card_hero.mp3");
}

static const char* layoutOf(const cUnitContent& content) {
    enum { RARE = 1, EPIC };
    int rarity = 0;
    if (content.getType() == content_material_skill) {
        const cArmyData* army =
            armies().getArmy(balance().talentList()->getTalent(content.getId()).getArmyId());
        if (army) rarity = army->getRarity();
    }
    return rarity == RARE   ? "dialogs/new_content_rare.csb"
           : rarity == EPIC ? "dialogs/new_content_epic.csb"
                            : "dialogs/new_content.csb";
}

void cDialogNewUnit::showNewContent(const cUnitContent& content) {
    cDialog::init(layoutOf(content));
    const char* frame = content.getType() == content_material_skill ? "skill"
                        : content.getType() == content_gem          ? "rune"
                                                                    : "item";
    Node* frames = getUI()->find("new_content/icon");
    if (!frames) return close();
    cUtils::setVisibleAll(frames, false);
    if (Node* shown = showPart(frames, frame)) setPartPicture(shown, "icon", content.getIconUrl());
    setPartText(getUI(), "bg_info/lblTitle", content.getName());
    if (auto* label = getUI()->find<Text>("bg_info/lblDesc")) label->setMarkedText(content.getDesc());

    Node* prompt = showPart(getUI(), "txtContinue");
    if (prompt) cGameUtils::runActionHighLight(prompt, 0.8f, true, 0.75f);
    showPart(getUI(), "txtContinue", false);
    _callBackShow = [this] {
        showPart(getUI(), "txtContinue");
        getActionUI()->playActionLoop("idle");
    };
    onPressAlways("bg", [this] {
        if (!getActionUI()->isPlaying("show")) hide();
    });
    show();
}
