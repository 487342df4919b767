#include "game/rules/shop/lobby_special.h"

#include <algorithm>

#include "engine/scene/event.h"
#include "game/core/data_base.h"
#include "game/core/data_json.h"
#include "game/core/event_names.h"
#include "game/core/wait.h"
#include "game/rules/shop/sale.h"
#include "game/rules/shop/special_offer.h"

static constexpr const char* kEnd = "time_left";  // in game time
static constexpr const char* kFirst = "cur_special";

static cDataSet& saved() {
    return *cDataBase::getTable(db_special_lobby);
}

static const ulo::Json& offers() {
    return cDataJson::getJson(json_game_init).at("special_offer_lobby");
}

// Of the offer that came first, when it did.
static Wait countdown() {
    float hours = offers().at(saved().getString(kFirst)).toFloat("time_show");
    return {saved(), kEnd, int(hours * 3600)};
}

static bool isMet(const ulo::Json& offer) {
    return cSingleton<cSpecialOffer>::GetInstance()->checkCondition(offer.toString("condition"));
}

void cLobbySpecial::checkSpecial() {
    _list.clear();
    for (const ulo::Json& offer : offers())
        if (isMet(offer)) _list.emplace_back(offer.getKeyName());

    if (_list.empty() || saved().getString(kFirst) == _list[0]) return;
    saved().updateString(kFirst, _list[0], false);
    countdown().begin();
}

int cLobbySpecial::getTimeLeft() const {
    return countdown().left();
}

void cLobbySpecial::doneSpecial() {
    saved().setInt(kEnd, 0);
}

cSale cLobbySpecial::getSale(const std::string& id) {
    const ulo::Json& offer = offers().at(id);
    return {cUnitContent(offer.toString("price")), cListUnitContent(offer.toString("value")),
            "special_lobby:" + id};
}

bool cLobbySpecial::isOnSale(const std::string& id) {
    return isMet(offers().at(id));
}

void cLobbySpecial::sold(const std::string&) {
    doneSpecial();
    sendEvent(event_notify, notify_shop);
}
