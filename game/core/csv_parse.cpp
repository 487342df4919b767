/*
 * Unscrambles a file, cuts it into lines and splits each into fields, adding to the rows already
 * held. Lines are cut before quotes are read, so a quoted field can't contain a line break.
 */
#include "game/core/csv_parse.h"

#include <algorithm>

#include "game/core/data_files.h"
#include "game/core/utils.h"

void CCSVParse::openFile(const std::string& path) {
    read(ulo::Files::getUloFromFile(path));
}

void CCSVParse::read(std::string_view text) {
    for (std::string_view line : cUtils::cut(text, "\n")) {
        // Empty lines make no row, so row numbers can differ from line numbers.
        if (line.empty()) continue;
        _rows.push_back(split(cUtils::removeTab(line)));
        _columnCount = std::max(_columnCount, int(_rows.back().size()));
    }
}

// Reads from behind the opening quote to behind the closing one; two quotes stand for one.
static std::string quotedText(std::string_view line, size_t& at) {
    std::string text;
    while (at < line.size()) {
        char c = line[at++];
        if (c == '"' && !line.substr(at).starts_with('"')) break;
        // Skips the second quote of a pair, so "a""b" reads as a"b.
        if (c == '"') ++at;
        text += c;
    }
    return text;
}

std::vector<std::string> CCSVParse::split(std::string_view line) const {
    std::vector<std::string> fields;
    if (line.empty()) return fields;
    // Going up to the size itself gives a trailing separator its empty last field: "a," makes two
    // fields, "a" one.
    for (size_t at = 0; at <= line.size(); ++at) {
        std::string& field = fields.emplace_back();
        if (line.substr(at).starts_with('"')) field = quotedText(line, ++at);
        size_t end = std::min(line.find_first_of(_separators, at), line.size());
        field += line.substr(at, end - at);  // behind a closing quote, too
        at = end;
    }
    return fields;
}

const std::string& CCSVParse::getData(int row, int column) const {
    static const std::string outside;
    if (row < 0 || row >= rowCount() || column < 0) return outside;
    auto& fields = _rows[size_t(row)];
    return column < int(fields.size()) ? fields[size_t(column)] : outside;
}

int CCSVParse::findColsData(int column, std::string_view text) const {
    for (int row = 0; row < rowCount(); ++row) {
        // The length check keeps a search for empty text from matching rows that are too short to
        // have the column.
        if (column >= 0 && column < int(_rows[size_t(row)].size()) && getData(row, column) == text)
            return row;
    }
    return -1;
}
