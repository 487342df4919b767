// A record as a price or a condition.
#include <array>

#include "game/content/material.h"
#include "game/content/unit_content.h"
#include "game/core/data_json.h"
#include "game/core/game_utils.h"
#include "game/core/text.h"
#include "game/core/utils.h"
#include "game/lobby/location_map.h"
#include "game/profile/castle_obj.h"
#include "game/profile/user_profiler.h"
#include "game/rules/event_season.h"
#include "game/services/iap_utils.h"

// One row for each currency: its id, the text key for a refusal, and the profile methods that test
// and take it. isCanBuy and buyCost call through these pointers, so a new row in kCurrencies needs
// no new branch there.
struct Currency {
    const char *id, *missing;
    bool (cUserProfiler::*isAvail)(int64_t) const;
    bool (cUserProfiler::*reduce)(int64_t);
};
static constexpr std::array kCurrencies{
    Currency{"gold", "txt_not_enough_gold", &cUserProfiler::isGoldAvail, &cUserProfiler::reduceGold},
    Currency{"diamond", "txt_not_enough_diamond", &cUserProfiler::isDiamondAvail,
             &cUserProfiler::reduceDiamond},
    Currency{"crystal", "txt_not_enough_crystal", &cUserProfiler::isCrystalAvail,
             &cUserProfiler::reduceCrystal},
};

// Null for an id that isn't in kCurrencies; callers check this or rely on an isCanBuy that did.
static const Currency* currency(const std::string& id) {
    for (const Currency& one : kCurrencies)
        if (id == one.id) return &one;
    return nullptr;
}

static cUserProfiler& player() {
    return *cSingleton<cUserProfiler>::GetInstance();
}

static cCastleObj& castle() {
    return *cSingleton<cCastleObj>::GetInstance();
}

bool cUnitContent::isCanBuy(int count) const {
    // A zero amount counts only when _value itself reads as a number, so text that can't be read
    // doesn't turn into a free price.
    bool isRead = _amount > 0 || (_amount == 0 && cUtils::isNumberFloat(_value));
    if (!_isValid || !isRead || count < 1) return false;
    // Widened before multiplying: 3000 times 1000000 is 3000000000, more than an int holds.
    int64_t needed = int64_t(count) * _amount;
    switch (_type) {
        case content_money:
            return currency(_id) && (player().*currency(_id)->isAvail)(needed);
        case content_castle_material:
            return castle().getMaterialNum(_id) >= needed;
        case content_location:
            return cSingleton<cLocationMap>::GetInstance()->getCurStage(1) >= needed;
        case content_material:
            return player().getMaterial()->getNumMaterial(_id) >= needed;
        case content_level:
            // Compares with the plain amount, so count has no effect; a getCurLevel() of 4 meets
            // an amount of 5 but not 6.
            return _id == "castle" && castle().getCurLevel() + 1 >= _amount;
        // content_event_material ends here too, which is why buyCost handles it before asking
        // isCanBuy.
        default:
            return false;
    }
}

// Only the event's own exchange takes these, one price at a time.
static bool payEvent(const cUnitContent& price) {
    auto* event = cSingleton<cEventSeason>::GetInstance();
    // A negative amount would pass the comparison and then add material instead of taking it.
    if (price._amount < 0 || event->getMaterial(price.getId()) < price._amount) return false;
    event->addMaterial(price.getId(), -price._amount);
    return true;
}

// Checks first and takes afterwards, so a refused price costs nothing. Three times an amount of 50
// takes 150. Locations and levels are conditions: when met, they return true and nothing is taken.
bool cUnitContent::buyCost(int count) const {
    if (_type == content_event_material) return payEvent(*this);
    if (!isCanBuy(count)) return false;
    int64_t cost = int64_t(count) * _amount;
    // The pointer can't be null here, since isCanBuy refuses money with an unknown id.
    if (_type == content_money) return (player().*currency(_id)->reduce)(cost);
    if (_type == content_castle_material) castle().increaseMaterial(_id, -cost);
    if (_type == content_material) player().getMaterial()->addMaterial(_id, -cost);
    return true;
}

std::string cUnitContent::getPriceIAP() const {
    return isIAP() ? IAP_Utils::GetPrice(_value) : "";
}

cUnitContent cUnitContent::getPrice() const {
    cUnitContent price("money:diamond:1");
    if (_type == content_event_material)
        price._amount = _amount * cDataJson::getJson(json_game_init).at("item_event_price").toInt(_id);
    return price;
}

void cUnitContent::showNotMoney() const {
    // Ids that aren't currencies show nothing.
    if (const Currency* missing = currency(_id))
        cGameUtils::showRefusal(cText::getText(text_main, missing->missing));
}
