#include "game/core/sheet.h"

#include "engine/base/chance.h"
#include "game/core/csv_parse.h"
#include "game/core/utils.h"

const std::string& cSheetData::toString(std::string_view column) const {
    static const std::string missing;
    auto found = _cells.find(column);
    return found == _cells.end() ? missing : found->second;
}

int cSheetData::toInt(std::string_view column, int otherwise) const {
    auto found = _cells.find(column);
    return found == _cells.end() ? otherwise : cUtils::leadingInt(found->second);
}

const ulo::Json& cSheetData::getJson(std::string_view column) const {
    auto found = _jsonCache.find(column);
    if (found == _jsonCache.end()) {
        found = _jsonCache.try_emplace(std::string(column)).first;
        found->second.LoadData(toString(column));
    }
    return found->second;
}

template <class Row>
void cMapListStats<Row>::loadStats(const std::string& path) {
    CCSVParse file;
    file.openFile(path);
    for (int row = 1; row < file.rowCount(); ++row) {
        Row stats;
        for (int column = 0; column < file.columnCount(); ++column)
            stats.loadValue(file.getData(0, column), file.getData(row, column));
        stats._rowKey = file.getData(row, 0);
        stats._rowIndex = row - 1;
        _keyOrder.push_back(stats._rowKey);
        _rowsByKey.insert_or_assign(_keyOrder.back(), std::move(stats));
    }
}

template <class Row>
const Row* cMapListStats<Row>::getRow(int position) const {
    return position >= 0 && position < size() ? find(_keyOrder[size_t(position)]) : nullptr;
}

template <class Row>
const Row* cMapListStats<Row>::find(std::string_view key) const {
    auto found = _rowsByKey.find(key);
    return found == _rowsByKey.end() ? nullptr : &found->second;
}

template <class Row>
const Row* cMapListStats<Row>::getRandom() const {
    return size() == 0 ? nullptr : getRow(int(Chance::next() % uint32_t(size())));
}

template class cMapListStats<cSheetData>;
