#include "game/rules/season/event_season_obj.h"

#include <algorithm>

#include "engine/base/text.h"
#include "game/core/data_base.h"
#include "game/core/data_csv.h"
#include "game/core/text.h"
#include "game/rules/goods/list_unit_content.h"
#include "game/rules/screens.h"
#include "game/rules/season/event_season.h"
#include "game/rules/server/server_time.h"
#include "game/services/qmx_sdk.h"
#include "game/ui/messages.h"

static cEventSeason& season() {
    return *cSingleton<cEventSeason>::GetInstance();
}

static std::string receivedKey(const std::string& id) {
    return format("receive_%s", id);
}

// --- What the sheet says

const cSheetData& cEventSeasonObj::row() const {
    static const cSheetData kNothing;
    const cSheetData* row = cDataCSV::getSheet(sheet_event_season).find(_id);
    return row ? *row : kNothing;
}

int cEventSeasonObj::getDayUnlocked() const {
    return row().toInt("unlock_by_day", 0);
}

int cEventSeasonObj::getTimeEventLeft() const {
    int open = season().getTimeStart() + getDayUnlocked() * 86400;
    int close = open + row().toInt("hour_avail", 0) * 3600, now = cGameUtils::getCurTimeServer();
    if (close < now) return 0;
    return now < open ? -1 : close - now;
}

int cEventSeasonObj::getNumLimitGift() const {
    int received = cDataBase::getTable(db_event_season)->getInt(receivedKey(_id));
    return std::max(0, row().toInt("limit", 0) - received);
}

cUnitContent cEventSeasonObj::getGift() const {
    return cUnitContent(row().toString("gift"));
}

std::string cEventSeasonObj::getRequireEvent() const {
    return row().toString("unlock_by_event");
}

std::array<std::string, 3> cEventSeasonObj::getMaterialRequire() const {
    return {row().toString("material_0"), row().toString("material_1"), row().toString("material_2")};
}

// --- Having it

bool cEventSeasonObj::isValid() const {
    if (_id.empty() || getNumLimitGift() == 0 || getTimeEventLeft() <= 0) return false;
    return getRequireEvent() == "-1" || cEventSeasonObj(getRequireEvent()).isFinish();
}

bool cEventSeasonObj::isOpen() const {
    return season().isExchangeOpen() && isValid();
}

static cListUnitContent price(const cEventSeasonObj& gift) {
    cListUnitContent materials;
    for (const std::string& text : gift.getMaterialRequire())
        if (cUnitContent material(text); material._amount > 0) materials._list.push_back(std::move(material));
    materials.makeUnique();
    return materials;
}

bool cEventSeasonObj::isCanClaim() const {
    auto materials = price(*this)._list;
    return std::all_of(materials.begin(), materials.end(), [](const cUnitContent& material) {
        return season().getMaterial(material.getId()) >= material._amount;
    });
}

bool cEventSeasonObj::claimEvent() {
    if (!isOpen()) return false;
    if (!isCanClaim()) {
        cGameUtils::showRefusal(cText::getText(text_main, "txt_not_enough_material"));
        return false;
    }
    for (const cUnitContent& material : price(*this)._list) material.buyCost(1);
    cDataBase::getTable(db_event_season)->updateIncreaseInt(receivedKey(_id), 1);
    qmxSDKv2::logEvent("claimed_event", format("event_id;%s", _id));
    cGameUtils::showAddUnitContent(cListUnitContent(getGift()));
    return true;
}
