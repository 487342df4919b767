#include "game/rules/spare/check_valid_gift.h"

#include <array>

#include "engine/base/log.h"
#include "engine/base/text.h"
#include "engine/scene/action.h"
#include "game/core/data_json.h"
#include "game/rules/goods/chest_system.h"
#include "game/rules/goods/list_unit_content.h"

// --- One function for each table. They answer what they can't read.

using Broken = std::vector<std::string>;

static void read(const std::string& text, Broken& broken) {  // perhaps with a formula
    if (cUnitContent().loadWithExpo(text, 1) != 1) broken.push_back(text);
}

static void readList(const std::string& text, Broken& broken) {
    if (cListUnitContent().load(text) != 1) broken.push_back(text);
}

static void checkAdGifts(Broken& broken) {
    for (const ulo::Json& gift : cDataJson::getJson(json_game_init).at("ads_wing"))
        read(gift.toString(), broken);
}

static void checkStageGifts(Broken& broken) {
    for (const char* list : {"fixed", "random"})
        for (const ulo::Json& gifts : cDataJson::getJson(json_gift_stage).at("location_1").at(list))
            readList(gifts.toString(), broken);
}

static void checkDeals(Broken& broken) {
    for (const ulo::Json& slot : cDataJson::getJson(json_shop).at("shop_random"))
        for (const ulo::Json& deal : slot) read(deal.toString("value"), broken);
}

static void checkChests(Broken& broken) {
    for (int rarity = 0; rarity < 4; ++rarity)
        for (const cChestUnit& unit : cSingleton<cChestSystem>::GetInstance()->getChestRarity(rarity)._list)
            read(unit.getRewardInfo(), broken);
    for (const ulo::Json& chest : cDataJson::getJson(json_chest))
        for (const ulo::Json& money : chest.at("gifts").at("currency")) read(money.toString(), broken);
}

static void checkDailyGifts(Broken& broken) {
    for (const ulo::Json& day : cDataJson::getJson(json_daily_reward)) read(day.toString("gift"), broken);
}

static void checkShopChests(Broken& broken) {
    for (const ulo::Json& slot : cDataJson::getJson(json_shop).at("chest"))
        for (const ulo::Json& chest : slot) read(chest.toString("value"), broken);
}

static void checkOffers(Broken& broken) {
    for (const ulo::Json& group : cDataJson::getJson(json_special_offer))
        for (const ulo::Json& offer : group) readList(offer.toString("value"), broken);
}

static constexpr std::array kChecks{&checkAdGifts,    &checkStageGifts, &checkDeals, &checkChests,
                                    &checkDailyGifts, &checkShopChests, &checkOffers};

// --- The way through them

void cCheckValidGift::startCheck() {
    _step = -1;
    _broken.clear();
    nextCheck();
}

void cCheckValidGift::nextCheck() {
    if (++_step < int(kChecks.size())) {
        say(format("Checking %d/%d", _step + 1, int(kChecks.size())));
        return checkType(_step);
    }
    say("Check done");
    if (_callBackDone) _callBackDone();
}

void cCheckValidGift::checkType(int step) {
    size_t before = _broken.size();
    kChecks[size_t(step)](_broken);
    for (; before < _broken.size(); ++before) logWarning("this is no reward: \"%s\"", _broken[before]);
    if (!_label) return nextCheck();
    _label->run(act::sequence({act::delay(2), act::call([this] { nextCheck(); })}));
}

void cCheckValidGift::say(const std::string& words) {
    if (_label) _label->setText(words);
}
