// A scrambled CSV file as rows of texts.
#pragma once

#include <string>
#include <string_view>
#include <vector>

class CCSVParse {
public:
    explicit CCSVParse(std::string separators = ",") : _separators(std::move(separators)) {}

    void openFile(const std::string& path);  // appends the file's rows
    void read(std::string_view text);

    int rowCount() const { return int(_rows.size()); }
    int columnCount() const { return _columnCount; }            // of the longest row
    const std::string& getData(int row, int column) const;      // empty outside the sheet
    int findColsData(int column, std::string_view text) const;  // the first row with that text, or -1

private:
    std::vector<std::string> split(std::string_view line) const;

    std::vector<std::vector<std::string>> _rows;
    std::string _separators;
    int _columnCount = 0;
};
