#include "game/rules/gifts/wheel_data.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/data_json.h"
#include "game/core/random.h"
#include "game/core/utils.h"
#include "game/core/wait.h"
#include "game/rules/army/data_balance.h"
#include "game/rules/campaign/location_map.h"
#include "game/rules/player/user_level.h"
#include "game/rules/player/user_profiler.h"
#include "game/rules/server/server_time.h"

static constexpr const char* kGifts = "gifts_list";  // rows of the table: "3,17,0"
static constexpr const char* kPaidSpins = "cur_num_roll";
static constexpr const char* kNextFree = "time_refesh_free";
static constexpr const char* kFreeSpin = "is_free_roll";

static cDataSet& saved() {
    return *cDataBase::getTable(db_wheel);
}

cWheelData::cWheelData() {
    const ulo::Json& wheel = cDataJson::getJson(json_data_config).at("wheel_roll");
    for (size_t i = 0; i < _goldJack.size(); ++i)
        _goldJack[i].setValue(wheel.at("gold_jack").at(int(i)).toString());
    _priceToRoll.setValue(wheel.toString("price_to_roll"));
}

// --- A spin

std::optional<cWheelStop> cWheelData::spin(int jackpots) {
    auto gifts = getListGifts();  // which the player sees; paying draws those of the next spin
    if (!pay()) return {};
    cWheelStop stop{Random::between(0, SECTORS - 1), {}};
    if (stop.sector == JACKPOT) {
        stop.gift = cUnitContent("money", "gold", acquireGoldJack(std::clamp(jackpots, 0, 2) + 1));
        setFreeRoll(true);
    } else if (stop.sector == FREE_SPIN) {
        setFreeRoll(true);
    } else {
        size_t place = size_t(stop.sector - (stop.sector < FREE_SPIN ? 1 : 2));
        if (place < gifts.size()) stop.gift = cUnitContent(gifts[place]);
        stop.gift.acquire();  // no chest is among them: it would open before the wheel stands
    }
    return stop;
}

bool cWheelData::pay() {
    if (isFreeRoll()) {
        setFreeRoll(false);
    } else if (getTimeLeftFree() == 0) {
        rollFree();
    } else {
        return rollByDiamond();
    }
    return true;
}

// --- Gifts

static int weekday() {  // in UTC: 1 for Monday to 7 for Sunday; 1970 began on a Thursday
    return int((cGameUtils::getCurTimeServer() + cUtils::MILLISECONDS_OF_1_1_2010) / 86400 + 3) % 7 + 1;
}

static bool isFor(const cSheetData& gift, int stage, int day) {
    int fromStage = gift.toInt("stage_unlock", 0), onDay = gift.toInt("day_unlock", 0);
    if ((fromStage != -1 && fromStage > stage) || (onDay != -1 && onDay != day)) return false;
    if (gift.toString("type") != "material_skill") return true;
    std::string skill = gift.toString("id_gift");
    return !armies().getArmyBySkill(skill) || armies().isSkillCardWanted(skill);
}

std::vector<int> cWheelData::generateGifts() {
    constexpr size_t kGiftCount = SECTORS - 2;
    const cSheet& sheet = cDataCSV::getSheet(sheet_wheel_gifts);
    int stage = cSingleton<cLocationMap>::GetInstance()->getCurStage(1), day = weekday();
    std::vector<int> left, gifts;
    for (int i = 0; i < sheet.size(); ++i)
        if (isFor(*sheet.getRow(i), stage, day)) left.push_back(i);
    std::string list;
    while (gifts.size() < kGiftCount && !left.empty()) {
        auto drawn = left.begin() + Random::between(0, int(left.size()) - 1);
        list += (gifts.empty() ? "" : ",") + std::to_string(*drawn);
        gifts.push_back(*drawn);
        left.erase(drawn);
    }
    saved().updateString(kGifts, list);
    return gifts;
}

std::vector<std::string> cWheelData::getListGifts() {
    const cSheet& sheet = cDataCSV::getSheet(sheet_wheel_gifts);
    std::vector<int> rows;
    for (const std::string& row : cUtils::split(saved().getString(kGifts), ","))
        rows.push_back(cUtils::toNumber(row));
    if (!std::ranges::all_of(rows, [&](int row) { return sheet.getRow(row); })) rows = generateGifts();

    std::vector<std::string> gifts;
    for (int row : rows) {
        const cSheetData& gift = *sheet.getRow(row);
        gifts.push_back(
            format("%s:%s:%d", gift.toString("type"), gift.toString("id_gift"), gift.toInt("number", 0)));
    }
    return gifts;
}

// --- Free spins

static Wait nextFree() {
    return {saved(), kNextFree, 86400, cGameUtils::getCurTimeServer()};
}

int cWheelData::getTimeLeftFree() const {
    return nextFree().left();
}

void cWheelData::rollFree() {
    saved().setInt(kPaidSpins, 0, false);
    nextFree().begin();
    generateGifts();
}

bool cWheelData::isFreeRoll() const {
    return saved().getBool(kFreeSpin);
}

void cWheelData::setFreeRoll(bool isFree) {
    saved().setBool(kFreeSpin, isFree);
}

// --- Paid spins

int cWheelData::getCurNumRoll() const {
    return saved().getInt(kPaidSpins);
}

int cWheelData::getPriceToRoll() const {
    return int(_priceToRoll.getValue(getCurNumRoll()));
}

bool cWheelData::rollByDiamond() {
    if (!cUnitContent("money", "diamond", getPriceToRoll()).payOrTell()) return false;
    saved().updateIncreaseInt(kPaidSpins, 1);
    generateGifts();
    return true;
}

// --- Jackpots

int cWheelData::goldJackAcquire(int jackpot) const {
    if (jackpot < 1 || jackpot > int(_goldJack.size())) return 0;
    return int(_goldJack[size_t(jackpot - 1)].getValue(cSingleton<cUserLevel>::GetInstance()->getCurLevel()));
}

int cWheelData::acquireGoldJack(int jackpot) {
    int gold = goldJackAcquire(jackpot);
    if (gold > 0) player().addGold(gold);
    return gold;
}
