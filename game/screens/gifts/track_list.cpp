#include "game/screens/gifts/track_list.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/base/text.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/rules/arena/pvp_user.h"
#include "game/screens/goods/raid_gift_node.h"
#include "game/screens/shop/dialog_chest_info.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/messages.h"
#include "game/ui/resources_ex.h"
#include "game/ui/widget_touch_state.h"

static constexpr float kScroll = 0.3f;  // seconds
static constexpr const char *kFree = "gift_win", *kOfPass = "gift_pass";

static void say(const char* key) {
    cGameUtils::showSpamText(cText::getText(text_main, key), colours::kWhite);
}

static void showContents(const cUnitContent& chest) {
    cSound::playClick();
    auto* dialog = cDialog::createDialog<cDialogChestInfo>();
    dialog->setInfo();
    dialog->showInfo(chest);
}

// --- One step

void TrackRow::load(const GiftTrack& track, int step) {
    _track = &track;
    _step = step;
    if (Node* ground = owner()->find("bg")) owner()->setSize(ground->size());
    drawStep();
    loadGift(kFree, false);
    if (track.hasPassRow) loadGift(kOfPass, true);
    refresh();
}

void TrackRow::loadGift(const char* place, bool ofPass) {
    Node* gift = owner()->find(place);
    if (!gift) return;
    cUnitContent reward = _track->getGift(_step, ofPass);
    if (Node* cell = gift->find("claim/gifts")) cell->obtain<cRaidGiftNode2>()->loadGift(reward);
    bool isChest = reward.getType() == content_chest;
    if (auto* info = dynamic_cast<Widget*>(showPart(gift, "info", isChest)))
        info->onClick([reward] { showContents(reward); });
    if (auto* button = gift->find<Widget>("claim")) {
        button->obtain<cWidgetTouchState>();
        button->onClick([this, ofPass] { press(ofPass); });
    }
}

void TrackRow::refresh() {
    refreshGift(kFree, false);
    if (_track->hasPassRow) refreshGift(kOfPass, true);
}

void TrackRow::refreshGift(const char* place, bool ofPass) {
    GiftTrack::State state = _track->getState(_step, ofPass);
    Node* gift = showPart(owner(), place, state != GiftTrack::NONE);
    if (!gift) return;
    bool isReady = state == GiftTrack::READY, isClaimed = state == GiftTrack::CLAIMED;
    showPart(gift, "icon_check", isClaimed);
    showPart(gift, "bg_check", isClaimed);
    if (Node* light = showPart(gift, "effect_circle", isReady || (isSpecial(ofPass) && !isClaimed)))
        cNodeAction::playEffect(light, "nodes/light_effect_item.csb", "rotate");
    if (Node* mark = showPart(gift, "node_claim", isReady))
        cNodeAction::playEffect(mark, "nodes/button_claim.csb", "idle");
    if (ofPass) showPart(gift, "ic_lock", !isClaimed && !arena().isBattlePass());
    if (auto* button = gift->find<Widget>("claim")) button->setTouchable(!isClaimed);
}

void TrackRow::showAppear(float delay) {
    constexpr float kSeconds = 0.2f, kMore = 0.1f;
    if (std::exchange(_hasAppeared, true)) return;
    for (const char* place : {kFree, kOfPass})
        if (Node* gift = owner()->child(place)) {
            float rest = gift->scale();
            gift->run(act::sequence(
                {act::delay(delay), act::scaleTo(kSeconds, rest + kMore), act::scaleTo(kSeconds, rest)}));
        }
}

Widget* TrackRow::getBtnClaim() const {
    bool isReady = _track->getState(_step, false) == GiftTrack::READY;
    return isReady ? owner()->find<Widget>(format("%s/claim", kFree)) : nullptr;
}

void TrackRow::press(bool ofPass) const {
    GiftTrack::State state = _track->getState(_step, ofPass);
    bool hasPass = arena().isBattlePass();
    if (state == GiftTrack::NO_PASS || (state == GiftTrack::AHEAD && ofPass && !hasPass && _track->warning))
        return say("txt_battle_pass_warning");
    if (state == GiftTrack::AHEAD && _track->warning) return say(_track->warning);
    if (state != GiftTrack::READY && state != GiftTrack::WAITING) return;
    cSound::playClick();
    _track->claim(_step, ofPass);
    if (!ofPass) LobbyLesson::checkDoneTask(TASK_PAGE_USED);
}

// --- The list

void TrackList::build(const GiftTrack& track, const Shape& shape, const std::function<TrackRow*()>& makeRow) {
    _track = &track;
    for (int step = 0; step < track.size(); ++step) {
        Node* node = layouts().createOnlyNodeWithURL(shape.rowLayout);
        list()->addChild(node, track.size() - step);
        auto* row = makeRow();
        node->addComponent(row);
        row->load(track, step);
        _rows.emplace_back(row);
    }
    arrange(shape);
    _bar = layouts().createOnlyNodeWithURL("dialogs/pvp/progress_gift.csb");
    list()->addChild(_bar, -1);
    hideParts(_bar, {"last_progress"});
    stretch("bg_progress", float(track.size()));
    owner()->listen(event_gift_claimed, [this](auto&) {
        refresh();
        if (_track->isOneByOne) scrollToCenter(kScroll);
    });
    owner()->listen(event_pass_changed, [this](auto&) { refresh(); });
    for (const char* button : {"btn_roll_left", "btn_roll_right"}) wireRollButton(button);
    list()->onScroll([this] {
        showRollButtons();
        showRows(0);
    });
    refresh();
    scrollToCenter(0);
    showRows(0.1f);
}

// Those that have come into view; the delay is between one and the next.
void TrackList::showRows(float delay) {
    float wait = 0, length = isHorizontal() ? list()->size().width : list()->size().height;
    for (auto& row : _rows) {
        Vec2 middle = row->owner()->boundingBox().center() + list()->innerPosition();
        float place = isHorizontal() ? middle.x : middle.y;
        if (place > 0 && place < length) row->showAppear(wait += delay);
    }
}

void TrackList::arrange(const Shape& shape) {
    Size view = list()->size(), row = _rows.empty() ? Size{} : _rows[0]->owner()->size();
    float length =
        shape.before + shape.after + float(_rows.size()) * (isHorizontal() ? row.width : row.height);
    list()->setInnerSize(isHorizontal() ? Size{length, view.height} : Size{view.width, length});
    Size inner = list()->innerSize();
    for (size_t i = 0; i < _rows.size(); ++i) {
        Vec2 place = isHorizontal()
                         ? Vec2{shape.before + float(i) * row.width, (inner.height - row.height) / 2}
                         : Vec2{(inner.width - row.width) / 2,
                                inner.height - shape.before - float(i + 1) * row.height};
        _rows[i]->owner()->setPosition(place);
    }
}

void TrackList::refresh() {
    for (auto& row : _rows) row->refresh();
    stretch("progress", _track->getProgress(_track->getPoints()));
}

Widget* TrackList::getBtnClaim() const {
    for (auto& row : _rows)
        if (Widget* button = row->getBtnClaim()) return button;
    return nullptr;
}

// --- The bar

// It begins half a row before the first step, and ends half a row behind the last.
Vec2 TrackList::placeOf(float progress) const {
    if (_rows.empty()) return {};
    const Node* row = _rows[0]->owner();
    const Node* step = row->find("step");
    Vec2 first = row->position() + (step ? step->position() : Vec2{});
    float rows = progress < 1 ? (progress - 1) / 2 : progress - 1;
    if (progress >= float(_rows.size())) rows = float(_rows.size()) - 0.5f;
    return isHorizontal() ? Vec2{first.x + rows * row->size().width, first.y}
                          : Vec2{first.x, first.y - rows * row->size().height};
}

void TrackList::stretch(const char* bar, float progress) {
    Node* image = _bar ? _bar->find(bar) : nullptr;
    if (!image) return;
    Vec2 start = placeOf(0), end = placeOf(progress);
    float thick = std::min(image->size().width, image->size().height), length = start.distanceTo(end);
    bool isSeen = length >= thick;
    image->setVisible(isSeen);
    if (!isSeen) return;
    image->setSize(isHorizontal() ? Size{length, thick} : Size{thick, length});
    image->setPosition((start + end) / 2);
}

void TrackList::showBest(int points) {
    if (points > _track->getPoints()) stretch("last_progress", _track->getProgress(points));
}

// --- The way back

float TrackList::percent() const {
    return isHorizontal() ? list()->percentHorizontal() : list()->percentVertical();
}

float TrackList::centerPercent() const {
    int next = _track->getNext();
    Vec2 place = placeOf(next == -1 ? _track->getProgress(_track->getPoints()) : float(next + 1));
    Size view = list()->size(), inner = list()->innerSize();
    float from = isHorizontal() ? place.x - view.width / 2 : inner.height - place.y - view.height / 2;
    float most = isHorizontal() ? inner.width - view.width : inner.height - view.height;
    return most > 0 ? std::clamp(from / most * 100, 0.f, 100.f) : 0;
}

void TrackList::scrollToCenter(float seconds) {
    float center = centerPercent();
    if (seconds > 0) {
        isHorizontal() ? list()->scrollToPercentHorizontal(center, seconds)
                       : list()->scrollToPercentVertical(center, seconds);
    } else {
        isHorizontal() ? list()->jumpToPercentHorizontal(center) : list()->jumpToPercentVertical(center);
    }
    showRollButtons();
}

void TrackList::wireRollButton(const char* name) {
    if (auto* button = owner()->parent()->find<Widget>(name))
        button->onClick([this] {
            cSound::playClick();
            scrollToCenter(kScroll);
        });
}

void TrackList::showRollButtons() {
    constexpr float kNear = 2;  // percent
    float way = centerPercent() - percent();
    showPart(owner()->parent(), "btn_roll_left", way < -kNear);
    showPart(owner()->parent(), "btn_roll_right", way > kNear);
}
