#include "game/core/sheet.h"

#include <gtest/gtest.h>

#include <set>

#include "game/core/csv_parse.h"
#include "tests/game/core/given_files.h"

TEST(Csv, SplitsLinesIntoFields) {
    using Fields = std::vector<std::string>;
    for (auto& [line, fields] : {
             std::pair<const char*, Fields>{"a,b", {"a", "b"}},
             {"a,,", {"a", "", ""}},
             {" a , b ", {" a ", " b "}},
             {R"("a,b",c)", {"a,b", "c"}},
             {R"("{""n"":1}",)", {R"({"n":1})", ""}},
             {R"("a"bc,d)", {"abc", "d"}},
             {R"("",x)", {"", "x"}},
             {R"("open, to the end)", {"open, to the end"}},
             {R"(a"b",c)", {R"(a"b")", "c"}},
             {"\r", {}},
         }) {
        CCSVParse file;
        file.read(line);
        Fields read;
        for (int column = 0; column < file.columnCount(); ++column) read.push_back(file.getData(0, column));
        EXPECT_EQ(read, fields) << line;
    }
}

TEST(Csv, SkipsEmptyLinesAndReadsNothingOutside) {
    CCSVParse file;
    file.read("\n\nid,Name\r\n1,[a]\n\n2,b\n3,c");  // four lines, one with brackets
    EXPECT_EQ(file.rowCount(), 4);
    EXPECT_EQ(file.getData(1, 1), "[a]");
    EXPECT_EQ(file.getData(9, 0) + file.getData(-1, 0) + file.getData(0, 2) + file.getData(0, -1), "");
    EXPECT_EQ(file.findColsData(1, "b"), 2);
    EXPECT_EQ(file.findColsData(5, ""), -1);
}

class Sheet : public testing::Test {
protected:
    const cSheet& load(const std::string& text) {
        given.addScrambled("sheet.csv", text);
        sheet.loadStats("sheet.csv");
        return sheet;
    }

    GivenFiles given;
    cSheet sheet;
};

TEST_F(Sheet, FindsRowsByPlaceAndKey) {
    load("id,Name,price\n7,abc,12 gold\n1,xyz\n");
    ASSERT_EQ(sheet.size(), 2);
    EXPECT_EQ(sheet.getRow(1)->toString("Name"), "xyz");
    EXPECT_EQ(sheet.getRow(1)->rowIndex(), 1);
    EXPECT_EQ(sheet.find("7")->toInt("price", 9), 12);
    EXPECT_EQ(sheet.find("1")->toInt("price", 9), 0) << "the column is there, the cell is empty";
    EXPECT_EQ(sheet.find("1")->toInt("weight", 9), 9);
    EXPECT_FALSE(sheet.getRow(2) || sheet.getRow(-1) || sheet.find("x"));
}

TEST_F(Sheet, OfEqualKeysTheLastRowCounts) {
    load("id,n\na,1\nb,2\na,3\n");
    EXPECT_EQ(sheet.size(), 2);
    EXPECT_EQ(sheet.getRow(0)->toInt("n", 0), 3);
}

TEST_F(Sheet, ReadsJsonCells) {
    load("id,attr\n1,\"{\"\"damage\"\":10}\"\n2,\n3,{oops\n");
    EXPECT_EQ(sheet.find("1")->getJson("attr").toInt("damage"), 10);
    for (const char* key : {"2", "3"}) EXPECT_FALSE(sheet.find(key)->getJson("attr").exists());
}

TEST_F(Sheet, DrawsEveryRow) {
    load("id\na\nb\nc\n");
    std::set<std::string> drawn;
    for (int i = 0; i < 200; ++i) drawn.insert(sheet.getRandom()->rowKey());
    EXPECT_EQ(drawn.size(), 3u);
    EXPECT_FALSE(cSheet().getRandom());
}
