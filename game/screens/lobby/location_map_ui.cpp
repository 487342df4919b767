#include "game/screens/lobby/location_map_ui.h"

#include <algorithm>
#include <array>

#include "engine/base/text.h"
#include "engine/widgets/widget.h"
#include "game/core/event_names.h"
#include "game/core/sound.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/rules/player/user_notify.h"
#include "game/screens/arena/pvp_btn.h"
#include "game/screens/campaign/location_classic_cine.h"
#include "game/screens/castle/army_training_anim.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/place_news.h"
#include "game/screens/lobby/place_title.h"
#include "game/screens/pages.h"
#include "game/screens/shop/sales_man_node.h"
#include "game/ui/check_scroll_enable.h"
#include "game/ui/game_utils.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/resources_ex.h"
#include "game/ui/text_warning.h"
#include "game/ui/widget_touch_state.h"

static constexpr const char* kHand = "TutorialHand";

// --- Places that open a page

struct MapPlace {
    std::string_view node;
    const char *touch, *title;
    std::string_view page;
    const char* seen;     // a mark: until the player has been there, it is new
    void (*news)(Node*);  // what its title tells then
};
constexpr std::array kPlaces{
    MapPlace{"training", "touch", "title", "training", nullptr, nullptr},
    MapPlace{"wheel", "touch", "title", "wheel", "WHEEL_MODE", &showWheelNews},
    MapPlace{"xmas", "btn", "title", "season", nullptr, &showSeasonNews},
    MapPlace{"air_ship", "touch", "air_ship/root/btn_raid", "expeditions", nullptr, &showRaidNews},
    MapPlace{"black_market", "touch", "title", "salesman", nullptr, nullptr},
    MapPlace{"location_endless/location_0", "touch", "title", "endless", "ENDLESS_MODE", &showEndlessNews},
    MapPlace{"pvp/node_arena", "touch", "title", "arena", nullptr, nullptr},
};

static void setColourful(Node* node, bool on) {
    cUtils::setBright(node, on);
    for (auto& child : node->children()) setColourful(child, on);
}

static void showPlace(Node* place, const MapPlace& row) {
    const cLobbyPage& page = cLobbyPage::get(row.page);
    bool isOpen = page.isOpen();
    setColourful(place, isOpen);
    Node* title = place->find(row.title);
    if (!title) return;
    setColourful(title, true);
    showPart(title, "ic_lock", !isOpen);
    if (!isOpen) return setTitle(title, page.getOpening(), kTitleLocked);
    bool isNew = row.seen && !cSingleton<cUserNotify>::GetInstance()->isNewFeature(row.seen);
    showBadge(title->find("notify"), 0, isNew);
    if (isNew) return setTitle(title, cText::getText(text_ui, "new"), kTitleNew);
    if (row.news) row.news(title);
}

static void enterPlace(Node* place, const MapPlace& row) {
    if (cGameUtils::checkIsBanned()) return;
    const cLobbyPage& page = cLobbyPage::get(row.page);
    if (row.seen && page.isOpen()) {
        cSingleton<cUserNotify>::GetInstance()->setNewFeature(row.seen, true);
        showPlace(place, row);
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
    for (const MapPlace& row : kPlaces) {
        Node* place = owner()->find(row.node);
        if (!place) continue;
        showPlace(place, row);
        cGameUtils::checkShowLock(place, cLobbyPage::get(row.page).feature);
        wireTouch(place, row.touch, [=, &row] { enterPlace(place, row); });
    }
    owner()->listen(event_raids, [this](const Event&) { checkNotify(); });
    owner()->listen(event_season_day, [this](const Event&) { loadEventSeason(); });
    owner()->listen(event_logged_in, [this](const Event&) {
        loadEventSeason();
        loadWheel();
    });
}

void cLocationMapUI::refresh(std::string_view name) {
    auto row = std::find_if(kPlaces.begin(), kPlaces.end(), [=](auto& place) { return place.node == name; });
    if (Node* place = owner()->find(name)) showPlace(place, *row);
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
    hint->run(act::sequence({act::delay(kPatience), act::call([this] { showHint(); })}));
}

// First in words, then by hand.
void cLocationMapUI::showHint() {
    Node* hint = _campaign->find("text_warning");
    auto* words = make<cTextWarning>();
    hint->addComponent(words);
    hint->setVisible(true);
    words->setText(cText::getText(text_ui, "tut_lobby"));
    if (LobbyLesson::isInTutorial()) return;
    auto* hand =
        cSingleton<cResourcesEx>::GetInstance()->createWithURL("controls/tutorial_hand/hand_move.csb");
    hand->playActionLoop("touch");
    hand->setScale(0.7f);
    hand->setPosition({0, 10});
    hand->setVisible(false);
    hand->owner()->setName(kHand);
    _campaign->addChild(hand->owner(), 1001);
    hand->owner()->run(act::sequence({act::delay(5), act::show()}));
}

void cLocationMapUI::removeHand() {
    if (Node* hand = _campaign ? _campaign->child(kHand) : nullptr) hand->removeFromParent();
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
