// The table of enemy waves, read once.
#pragma once

#include "game/core/csv_parse.h"
#include "game/core/singleton.h"

class cWaveGeneration {
public:
    void onFirstUse() { load(); }
    void load() { _table.openFile("data/waves/loc2.csv"); }

private:
    CCSVParse _table;
};
