#include "game/screens/lobby/location_map_ui.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "engine/widgets/text.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/player/user_notify.h"
#include "game/rules/server/game_config.h"
#include "game/screens/arena/pvp_btn.h"
#include "game/screens/campaign/location_classic_cine.h"
#include "game/screens/castle/army_training_anim.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/place_news.h"
#include "game/screens/lobby/place_title.h"
#include "game/screens/pages.h"
#include "game/screens/shop/sales_man_node.h"
#include "game/ui/check_scroll_enable.h"
#include "game/ui/colours.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"
#include "game/ui/text_warning.h"
#include "game/ui/widget_touch_state.h"

static constexpr const char* kHand = "TutorialHand";

// --- Places that open a page

namespace {
// What a place's title tells while it is open.
struct MapTitle {
    std::string_view page;
    void (*news)(Node*) = nullptr;
    const char* seen = nullptr;  // a mark: until the player has been there, it is new
    const char* name = nullptr;  // what it is called meanwhile
    const char *title = "title", *touch = "touch";
};
}
constexpr std::array kTitles{
    MapTitle{"endless", &showEndlessNews, "ENDLESS_MODE", "txt_endless"},
    MapTitle{"expeditions", &showRaidNews, nullptr, nullptr, "air_ship/root/btn_raid"},
    MapTitle{"season", &showSeasonNews, nullptr, nullptr, "title", "btn"},
    MapTitle{"wheel", &showWheelNews, "WHEEL_MODE", "txt_lucky_wheel"},
};

static const MapTitle& titleOf(const cLobbyPage& page) {
    static constexpr MapTitle kPlain;
    auto row = std::ranges::find(kTitles, page.name, &MapTitle::page);
    return row == kTitles.end() ? kPlain : *row;
}

static void setColourful(Node* node, bool on) {
    cUtils::setBright(node, on);
    for (auto& child : node->children()) setColourful(child, on);
}

static void showPlace(Node* place, const cLobbyPage& page) {
    const MapTitle& row = titleOf(page);
    bool isOpen = page.isOpen();
    setColourful(place, isOpen);
    for (const char* told : {"btnInfo", "node_rule"})  // of the arena
        if (Node* part = place->child(told)) setColourful(part, true);
    Node* title = place->find(row.title);
    if (!title) return;
    setColourful(title, true);
    showPart(title, "ic_lock", !isOpen);
    if (!isOpen) return setTitle(title, page.getOpening(), colours::kRed);
    bool isNew = row.seen && !cSingleton<cUserNotify>::GetInstance()->isNewFeature(row.seen);
    showBadge(title->find("notify"), 0, isNew ? Mark::New : Mark::None);
    if (isNew) return setTitle(title, cText::getText(text_ui, row.name), colours::kGold);
    if (row.news) return row.news(title);
    if (auto* name = title->find<Text>("lblName")) setTitle(title, name->text());  // for its pill
}

static void enterPlace(Node* place, const cLobbyPage& page) {
    if (cGameUtils::checkIsBanned()) return;
    if (const char* seen = titleOf(page).seen; seen && page.isOpen()) {
        cSingleton<cUserNotify>::GetInstance()->setNewFeature(seen, true);
        showPlace(place, page);
    }
    page.enter();
}

// --- The map

void cLocationMapUI::onAdd() {
    if (_curLocation == 2) return loadNextLocation();
    playScenery();
    loadPlaces();
    loadCampaign();
    loadEndless();
    if (Node* arena = owner()->find("pvp/node_arena")) arena->addComponent(make<cPvPBtn>());
    if (Node* ground = owner()->find("training")) ground->addComponent(make<cArmyTrainingAnim>());
    if (Node* market = owner()->find("black_market")) {
        market->addComponent(make<cSalesManNode>());
        market->setVisible(cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_black_market));
    }
}

void cLocationMapUI::loadNextLocation() {
    constexpr int kOpensAt = 50;
    bool isReached = cSingleton<cLocationMap>::GetInstance()->getCurStage(1) >= kOpensAt;
    setPartText(owner(), "lblName",
                isReached ? cText::getTextStr(text_ui, "coming_soon")
                          : format(cText::getText(text_main, "txt_unlock_at_stage"), kOpensAt));
}

void cLocationMapUI::playScenery() {
    cNodeAction::playEffect(owner(), "scenes/lobby/location_0.csb", "idle");
    cNodeAction::playEffect(owner()->find("blacksmith/smoke"), "scenes/lobby/location/smoke_0.csb", "show");
    cNodeAction::playEffect(owner()->find("anim_bird"), "anim/birds/Anim_Clan_BG_Birds.csb", "bat");
    cNodeAction::playEffect(owner()->find("adventure"), "nodes/adventure_mode.csb", "idle");
    cNodeAction::playEffect(owner()->find("air_ship/air_ship"), "nodes/air_ship.csb", "idle");
    cNodeAction::playEffect(owner()->find("wheel/building"), "nodes/btn_wheel_fortune.csb", "idle");
    if (Node* shadow = owner()->find("air_ship/air_ship/shadow"))
        cGameUtils::runActionScale(shadow, 2, true, 2.2f);
}

void cLocationMapUI::loadPlaces() {
    for (const cLobbyPage& page : cLobbyPage::all()) {
        Node* place = page.place.where == cLobbyPage::MAP ? owner()->find(page.place.node) : nullptr;
        if (!place) continue;
        showPlace(place, page);
        cGameUtils::checkShowLock(place, page.feature);
        wireTouch(place, titleOf(page).touch, [=, &page] { enterPlace(place, page); });
    }
    if (Node* smithy = owner()->find("blacksmith"))  // another way to the forge
        wireTouch(smithy, "touch", [] { cLobbyPage::get("forge").enter(); });
    owner()->listen(event_raids, [this](const Event&) { checkNotify(); });
    owner()->listen(event_season_day, [this](const Event&) { loadEventSeason(); });
    owner()->listen(event_logged_in, [this](const Event&) {
        loadEventSeason();
        loadWheel();
    });
}

void cLocationMapUI::refresh(std::string_view name) {
    const cLobbyPage& page = cLobbyPage::get(name);
    if (Node* place = owner()->find(page.place.node)) showPlace(place, page);
}

// A finger that moves the map opens nothing.
void cLocationMapUI::wireTouch(Node* place, const char* path, std::function<void()> enter) {
    auto* touch = place->find<Widget>(path);
    if (!touch) return;
    auto* bounce = make<cWidgetTouchState>();
    bounce->_scaleStep = 0.06f;
    bounce->setRootEffect(place);
    touch->addComponent(bounce);
    touch->onClick([enter = std::move(enter)] {
        auto* lobby = sLobby::getInstance();
        if (lobby && lobby->getScrollBarEnable() && lobby->getScrollBarEnable()->isScrolling()) return;
        cSound::playClick();
        enter();
    });
}

// --- The campaign

void cLocationMapUI::loadCampaign() {
    constexpr int kBeginner = 9;  // stages won
    constexpr float kPatience = 15;
    _campaign = owner()->find("location/location_0");
    if (!_campaign) return;
    _campaign->addComponent(make<cLocationClassicCine>());
    wireTouch(_campaign, "touch", [] { cLobbyPage::get("stages").enter(); });
    Node* hint = _campaign->find("text_warning");
    if (!hint || cSingleton<cLocationMap>::GetInstance()->getCurStage(1) > kBeginner) return;
    hint->run(act::sequence({act::delay(kPatience), act::call([this] {
                                 if (auto* lobby = sLobby::getInstance())
                                     lobby->whenFree("hint", [this] { showHint(); });
                             })}));
}

// First in words, then by hand.
void cLocationMapUI::showHint() {
    Node* hint = _campaign->find("text_warning");
    auto* words = make<cTextWarning>();
    hint->addComponent(words);
    hint->setVisible(true);
    words->setText(cText::getText(text_ui, "tut_lobby"));
    auto* hand = layouts().createWithURL("controls/tutorial_hand/hand_move.csb");
    hand->playActionLoop("touch");
    hand->setScale(0.7f);
    hand->setPosition({0, 10});
    hand->setVisible(false);
    hand->owner()->setName(kHand);
    _campaign->addChild(hand->owner(), 1001);
    hand->owner()->run(act::sequence({act::delay(5), act::show()}));
}

void cLocationMapUI::removeHand() {
    if (!_campaign) return;
    if (Node* hand = _campaign->child(kHand)) hand->removeFromParent();
    showPart(_campaign, "text_warning", false);
}

// --- The endless battle

void cLocationMapUI::loadEndless() {
    Node* tower = owner()->find("location_endless/location_0");
    if (!tower) return;
    if (!cSingleton<cUnlockFeature>::GetInstance()->isUnlocked(feature_endless_mode))
        return hideParts(tower, {"gold_endless"});
    _endless = make<cLocationEndless>();
    tower->addComponent(_endless);
}
