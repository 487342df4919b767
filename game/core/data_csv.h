// The game's CSV sheets, read once.
#pragma once

#include <vector>

#include "game/core/sheet.h"

enum eSheet {
    sheet_swords,
    sheet_heads,
    sheet_body,
    sheet_shoes,
    sheet_gems,
    sheet_scrolls,
    sheet_stage_gifts,
    sheet_users,
    sheet_rank_reward,
    sheet_wining_reward,
    sheet_event_season,
    sheet_daily_gift,
    sheet_wheel_gifts,
    sheet_materials,
    sheet_chest_rarity,
    sheet_level_reward,
};

class cDataCSV {
public:
    cDataCSV();

    static const cSheet& getSheet(int index);  // of eSheet
    // What stages bring goes by ranges: the row for this one, or the last. Null in an empty sheet.
    static const cSheetData* getStageGifts(int stage);

private:
    std::vector<cSheet> _sheets;
};
