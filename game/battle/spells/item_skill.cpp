#include "game/battle/spells/item_skill.h"

#include "engine/widgets/bars.h"
#include "engine/widgets/text.h"
#include "game/battle/game_view.h"
#include "game/battle/waves/map_loader.h"
#include "game/rules/campaign/stage.h"
#include "game/rules/spells/item_ig.h"
#include "game/rules/spells/user_item.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/needed_part.h"
#include "game/ui/node_action.h"

void cItemSkill::onAdd() {
    _highlight = cNodeAction::create("nodes/effect_spell_light.csb");
    neededPart(owner(), "effect_hightlight")->addComponent(_highlight);
}

static cUserItem& items() {
    return *cSingleton<cUserItem>::GetInstance();
}

static bool isOfUse(const cItemIG& item) {  // some maps know no mana
    return item.getStrValue("mana").empty() || battle().getMapLoader().getMapConfig()._buyCardMana;
}

void cItemSkill::setItemID(const std::string& id) {
    cItemIG item(id);
    int count = items().getItemNum(id);
    _itemId = id;
    _hasItem = item.isValid() && count > 0 && isOfUse(item);
    _hasArea = !item.getStrValue("range_aoe").empty();
    if (float pause = item.getCountDown(); pause > 0) _countDown = pause;
    neededPart(owner(), "icon")->setPicture(_hasItem ? item.getIconUrl() : "new_ui/icon_lock.png");
    for (const char* name : {"sprLoading", "cooldown", "lblNum"})
        neededPart(owner(), name)->setVisible(_hasItem);
    neededPart<Text>(owner(), "lblNum")->setText(std::to_string(count));
}

// --- Its pause

void cItemSkill::skipTime(float seconds) {
    if (!_hasItem || isReady()) return;
    _elapsed += seconds;
    neededPart<RadialProgress>(owner(), "cooldown")->setPercent(100 - _elapsed * 100 / _countDown);
    if (isReady()) doneCountDown();
}

void cItemSkill::doneCountDown() {
    neededPart(owner(), "sprLoading")->setVisible(false);
    _highlight->setAutoHide(0);
}

// --- The finger

bool cItemSkill::isTouched(Vec2 point) const {
    constexpr float kReach = 28;  // as it is drawn
    return owner()->worldPosition().distanceTo(point) < kReach;
}

bool cItemSkill::isImmediate() const {
    return cItemIG(_itemId).isImmediateSkill();
}

void cItemSkill::setSelect(bool isSelected) {
    neededPart(owner(), "ic_select")->setVisible(isSelected);
}

static std::string modeWords() {
    const cGameView& view = battle();
    int mode = view.getStage()->getModeGame();
    if (mode == cStage::CAMPAIGN) return ";game_mode;classic";
    if (mode != cStage::SPECIAL_MAP) return "";
    bool isConveyor = view.hasConveyor();
    return isConveyor ? ";game_mode;roller" : ";game_mode;endless";
}

void cItemSkill::usingItem(Vec2 point) {
    if (!_hasItem) return;
    items().useItem(_itemId);
    _elapsed = 0;
    qmxSDKv2::logEvent("ingame_item_use", "item_id;" + _itemId + modeWords());
    cItemIG(_itemId).usingItem(point);
    setItemID(_itemId);  // one less, or none
}
