// A CSV file as a table: the first row names the columns, the first cell of each other row is its key.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "game/core/json.h"

class cSheetData {
public:
    const std::string& toString(std::string_view column) const;  // empty where the row lacks it
    int toInt(std::string_view column, int otherwise) const;     // the number that the cell begins with
    const ulo::Json& getJson(std::string_view column) const;     // read once

    const std::string& rowKey() const { return _rowKey; }
    int rowIndex() const { return _rowIndex; }  // in the file, from 0

    void loadValue(const std::string& column, const std::string& text) { _cells[column] = text; }

private:
    template <class Row>
    friend class cMapListStats;

    std::map<std::string, std::string, std::less<>> _cells;
    mutable std::map<std::string, ulo::Json, std::less<>> _jsonCache;
    std::string _rowKey;
    int _rowIndex = 0;
};

template <class Row>
class cMapListStats {
public:
    void loadStats(const std::string& path);

    int size() const { return int(_rowsByKey.size()); }
    const Row* getRow(int position) const;  // in the order of the file; null outside
    const Row* find(std::string_view key) const;
    const Row* getRandom() const;  // null only without rows

private:
    std::map<std::string, Row, std::less<>> _rowsByKey;
    std::vector<std::string> _keyOrder;
};

extern template class cMapListStats<cSheetData>;
using cSheet = cMapListStats<cSheetData>;
