#include "game/battle/cards/trash_card.h"

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/battle/hud/ui_game.h"
#include "game/core/data_json.h"
#include "game/rules/arena/pvp_user.h"

void cTrashCard::onAdd() {
    bool hasPass = arena().isBattlePass();
    const ulo::Json& rules =
        cDataJson::getJson(json_game_init).at(hasPass ? "premium_benefit" : "trash_config");
    _elapsed = _reloadTime = 60 * rules.toFloat(hasPass ? "trash_reload" : "time_reload");
    _usesLeft = rules.toInt(hasPass ? "trash_num" : "num_limit");

    _sweep = make<RadialProgress>();
    _sweep->setPicture("new_ui/round_mask.png");
    _sweep->setOpacity(180);
    _sweep->setScale(0.85f);
    _sweep->setCounterClockwise(true);
    _sweep->setPercent(0);
    if (Node* place = owner()->find("mark_loading")) place->addChild(_sweep, 1);
    if (auto* bin = owner()->find<Widget>("boder"))
        bin->onClick([this] { battle().getUIGame().showTipTrash(int(_reloadTime)); });
    showUses();
}

void cTrashCard::showUses() {
    if (auto* label = owner()->find<Text>("lblNumleft")) label->setText(std::to_string(_usesLeft));
}

bool cTrashCard::isInTouch(Vec2 point) const {
    auto* bin = owner()->find<Widget>("bg");
    return bin && bin->isHit(point);
}

void cTrashCard::setOpen(bool isOpen) {
    bool isReady = isDelayDone() && !isFullLimit();
    if (Node* bin = owner()->find("bg"))
        bin->setPicture(isOpen && isReady ? "ui/bin_open.png" : "ui/bin_closed.png");
}

// Once it has been used up, it looks busy for good.
void cTrashCard::start() {
    _elapsed = 0;
    --_usesLeft;
    if (Node* busy = owner()->find("sprLoading")) busy->setVisible(true);
    showUses();
}

void cTrashCard::onUpdate(float dt) {
    if (isDelayDone() || isFullLimit()) return;
    _sweep->setPercent(100 - _elapsed * 100 / _reloadTime);
    _elapsed += dt;
    if (isDelayDone()) doneCountDown();
}

void cTrashCard::doneCountDown() {
    _sweep->setPercent(0);
    if (Node* busy = owner()->find("sprLoading")) busy->setVisible(false);
}
