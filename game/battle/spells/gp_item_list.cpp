#include "game/battle/spells/gp_item_list.h"

#include <algorithm>

#include "engine/base/text.h"
#include "engine/scene/input.h"
#include "game/battle/game_view.h"
#include "game/battle/tutorial_task.h"
#include "game/core/utils.h"
#include "game/rules/spells/item_ig.h"
#include "game/ui/needed_part.h"
#include "game/ui/resources_ex.h"

static Node* addGlobalEffect() {
    auto* effect = layouts().createWithURL("item/global_effect.csb");
    Node* screen = battle().getNodeUI();
    effect->setVisible(false);
    effect->playActionLoop("idle");
    cUtils::expandBackground(effect->owner()->find("freeze_global"));
    screen->addChild(effect->owner());
    effect->setPosition(screen->toNode(cUtils::getCenterPos()));
    return effect->owner();
}

void cGPItemList::onAdd() {
    _bar = cNodeAction::create("nodes/item_bar.csb");
    owner()->addComponent(_bar);
    for (int i = 0; i < cUserItem::kSlots; ++i) {
        auto& slot = _slots[size_t(i)];
        slot = neededPart(owner(), format("root/item/item_%d", i))->obtain<cItemSkill>();
        slot->setItemID(cSingleton<cUserItem>::GetInstance()->getItemUsing(i));
    }
    _areaMarker = cItemIG::addAreaMarker();
    _globalEffect = addGlobalEffect();
}

cGPItemList* cGPItemList::of(const Node* screen) {
    Node* place = screen->child("spell_bar");
    return place ? place->component<cGPItemList>(COMPONENT_NAME) : nullptr;
}

void cGPItemList::switchOpen() {
    _isOpen = !_isOpen;
    if (!_isOpen) return _bar->playActionNoLoop("hide");
    _bar->playActionNoLoop("show", [] { battle().checkDoneTask(TASK_ITEMS_OPENED); });
}

void cGPItemList::onUpdate(float dt) {
    if (isVisible()) skipTime(dt);
}

void cGPItemList::skipTime(float seconds) {
    for (auto& slot : _slots) slot->skipTime(seconds);
}

// --- Selecting

void cGPItemList::select(cItemSkill* item) {
    deselectCurItem();
    _selected = item;
    item->setSelect(true);
    if (item->isImmediate()) {
        item->usingItem({});
        deselectCurItem();
    }
    battle().checkDoneTask(TASK_ITEM_SELECTED);
}

const cItemSkill* cGPItemList::getCurItem() const {
    if (_selected) return _selected;
    auto ready = std::find_if(_slots.begin(), _slots.end(), [](auto& slot) { return slot->isReady(); });
    return ready == _slots.end() ? nullptr : ready->get();
}

void cGPItemList::deselectCurItem() {
    if (_selected) _selected->setSelect(false);
    _selected = nullptr;
    hideTarget();
}

void cGPItemList::showTarget(Vec2 point) {
    Vec2 at = cItemIG(_selected->getItemID()).placeToStrike(point);
    if (!battle().isInGameView(at)) return hideTarget();  // let go there, it strikes nowhere
    _areaMarker->setPosition(at);
    (_selected->hasArea() ? _areaMarker : _globalEffect)->setVisible(true);
}

void cGPItemList::hideTarget() {
    _areaMarker->setVisible(false);
    _globalEffect->setVisible(false);
}

// --- Fingers

bool cGPItemList::onTouchBegin(Vec2 point) {
    if (!isVisible()) return false;
    _start = point;
    auto touched = std::find_if(_slots.begin(), _slots.end(),
                                [point](auto& slot) { return slot->isReady() && slot->isTouched(point); });
    if (touched == _slots.end()) {
        if (_selected) showTarget(point);
        return false;
    }
    if (*touched == _selected)
        deselectCurItem();
    else
        select(*touched);
    return true;
}

bool cGPItemList::onTouchMove(Vec2 point) {
    if (!isVisible() || !_selected) return false;
    showTarget(point);
    return true;
}

// Let go over the bar, the item stays selected, and waits for a tap on the battlefield.
bool cGPItemList::onTouchEnded(Vec2 point) {
    if (!isVisible() || !_selected) return false;
    if (battle().isPause()) {
        deselectCurItem();
        return false;
    }
    if (point.distanceTo(_start) <= Touch::kTapWay) point = _start;  // it has only trembled
    if (std::any_of(_slots.begin(), _slots.end(), [point](auto& slot) { return slot->isTouched(point); })) {
        hideTarget();
        return true;
    }
    Vec2 at = cItemIG(_selected->getItemID()).placeToStrike(point);
    if (battle().isInGameView(at)) _selected->usingItem(at);
    deselectCurItem();
    return true;
}
