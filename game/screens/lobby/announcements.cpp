#include "game/screens/lobby/announcements.h"

#include <algorithm>

#include "engine/widgets/scroll_view.h"
#include "game/core/data_base.h"
#include "game/rules/campaign/unlock_feature.h"
#include "game/screens/lobby/dialog_unlock_mode.h"
#include "game/screens/lobby/lobby.h"
#include "game/screens/lobby/location_map_ui.h"
#include "game/screens/pages.h"
#include "game/ui/layout_parts.h"
#include "game/ui/lobby_lesson.h"
#include "game/ui/node_effects.h"
#include "game/ui/resources_ex.h"
#include "game/ui/shadow_layer.h"

static cDataSet& saved() {
    return *cDataBase::getTable(db_misc);
}

static bool isNew(const cLobbyPage& page) {
    auto& news = page.announcement;
    if (!news.flag || !page.isOpen()) return false;
    bool isSet = saved().getInt(news.flag) != 0;
    return news.isAsked ? isSet : !isSet && cSingleton<cUnlockFeature>::GetInstance()->isNews(page.feature);
}

bool isPlaceNew() {
    return std::ranges::any_of(cLobbyPage::all(), isNew);
}

// Its lesson points at it, or else the lobby does.
static void leadTo(const cLobbyPage& page) {
    if (page.lesson.name.empty() || !LobbyLesson::start(page.lesson.name))
        if (auto* lobby = sLobby::getInstance()) lobby->pointAt(page);
}

void announcePlace() {
    const cLobbyPage& page = *std::ranges::find_if(cLobbyPage::all(), isNew);
    auto& news = page.announcement;
    saved().setInt(news.flag, !news.isAsked);
    if (page.lesson.flag) saved().setBool(page.lesson.flag, true);  // also for who quits before it begins
    if (!news.title) return leadTo(page);
    auto* dialog = cDialog::createDialog<cDialogUnlockMode>();
    dialog->setMode(news.title, news.picture);
    dialog->_callBackContinue = [&page] { leadTo(page); };
}

// --- The place lights up

// All else grows dark for a while, and other news wait.
void sLobby::lightUp(Node* place, Vec2 middle, float after) {
    constexpr float kStay = 3, kLight = 100;
    auto* dark = ShadowLayer::create();
    dark->setVisible(false);
    getUI()->addChild(dark, 10001);
    dark->run(act::sequence({act::delay(after), act::call([=] {
                                 dark->setLight(place->toWorldFromAnchor(middle), kLight);
                                 cGameUtils::runActionHighLight(place, 1, false, 1.2f);
                                 auto* flash = layouts().createWithURL("nodes/light_effect.csb");
                                 flash->setPosition(middle);
                                 place->addChild(flash->owner(), -1);
                                 flash->setAutoRemoved(0);
                                 if (Node* mark = place->child("ic_new")) mark->setVisible(true);
                             }),
                             act::delay(kStay), act::call([this, dark] {
                                 dark->removeFromParent();
                                 checkTutorial();
                             })}));
    _light = dark;
    if (_map) _map->removeHand();  // one pointer at a time
}

void sLobby::pointAt(const cLobbyPage& page) {
    std::string node(page.place.node);
    if (page.place.where != cLobbyPage::MAP) {
        Node* button = getUI()->find(page.place.where == cLobbyPage::TAB ? "bot_bar/" + node : node);
        if (button) lightUp(button, {}, 0);
        return;
    }
    constexpr float kWay = 0.5f;  // the map moves there
    auto* map = getUI()->find<ScrollView>("scroll_location");
    Node* place = map ? map->find("location_0/" + node) : nullptr;
    if (!place) return;
    float width = map->size().width, room = map->innerSize().width - width;
    float x = map->child("location_0")->toNode(place->worldPosition()).x;
    if (room > 0)
        map->scrollToPercentHorizontal(std::clamp((x - width / 2) / room, 0.f, 1.f) * 100, kWay, false);
    constexpr Vec2 kMiddle{0, 70};  // of a building
    lightUp(place, kMiddle, kWay);
}
