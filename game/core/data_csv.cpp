/*
 * Loads each listed sheet when the singleton is made and hands them out by index. An index outside
 * gives a shared empty sheet, so callers need no null check there.
 */
#include "game/core/data_csv.h"

#include "game/core/singleton.h"

// In the order of eSheet; the assertion below compares only the count.
static constexpr const char* CSV_URL[] = {
    "data/weapons/swords.csv",
    "data/weapons/heads.csv",
    "data/weapons/body.csv",
    "data/weapons/shoes.csv",
    "data/weapons/gems.csv",
    "data/weapons/scrolls.csv",
    "data/stage_reward/gifts.csv",
    "data/user/users.csv",
    "data/rank_gifts/rank_reward.csv",
    "data/rank_gifts/wining_reward.csv",
    "data/event/event_season.csv",
    "data/event/daily_gift.csv",
    "data/wheel/gifts.csv",
    "data/weapons/materials.csv",
    "data/chest/rarity.csv",
    "data/rank_gifts/level_reward.csv",
};
static_assert(std::size(CSV_URL) == sheet_level_reward + 1);

cDataCSV::cDataCSV() {
    for (const char* url : CSV_URL) _sheets.emplace_back().loadStats(url);
}

const cSheet& cDataCSV::getSheet(int index) {
    static const cSheet outside;
    auto& sheets = cSingleton<cDataCSV>::GetInstance()->_sheets;
    return index >= 0 && index < int(sheets.size()) ? sheets[size_t(index)] : outside;
}

const cSheetData* cDataCSV::getStageGifts(int stage) {
    const cSheet& sheet = getSheet(sheet_stage_gifts);
    const cSheetData* row = nullptr;
    for (int i = 0; i < sheet.size(); ++i) {
        row = sheet.getRow(i);
        int end = row->toInt("stage_end", 0);
        // The end is exclusive and -1 means open, so rows must ascend. With ends 10, 20 and -1,
        // stage 9 takes the first row, stage 10 the second and stage 20 the third.
        if (end == -1 || end > stage) break;
    }
    return row;
}
