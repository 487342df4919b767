#include "game/core/json.h"

#include <gtest/gtest.h>

#include "game/core/spare/json_lists.h"
#include "tests/game/core/given_files.h"

using ulo::Json;

static Json parsed(std::string_view text) {
    Json json;
    EXPECT_TRUE(json.LoadData(text)) << text;
    return json;
}

TEST(Json, KeepsMembersInOrderAndLeavesNullsOut) {
    Json json = parsed(R"({"a":1,"b":2.5,"c":"3","d":true,"e":null,"f":[1,null,2],"g":{"h":7}})");
    std::string keys;
    for (const Json& member : json) keys += member.getKeyName();
    EXPECT_EQ(keys, "abcdfg");
    EXPECT_EQ(json.toInt("e", 7), 7);
    EXPECT_EQ(json.at("f").size(), 2);
    EXPECT_EQ(json.at("g").at("h").toInt(), 7);

    std::string key = "before";
    EXPECT_EQ(json.at(6, key).exists(), false);
    EXPECT_EQ(key, "before");
    EXPECT_EQ(json.at(1, key).toFloat(), 2.5f);
    EXPECT_EQ(key, "b");
}

TEST(Json, ReadsValuesOfEveryKindInEveryWay) {
    struct Case {
        const char* value;
        const char* text;
        int whole;
        float number;
        bool flag;
    };
    for (auto& [value, text, whole, number, flag] : {
             Case{"2147483647", "2147483647", 2147483647, 2147483648.f, true},
             Case{"3000000000", "3e+09", 2147483647, 3e9f, false},
             Case{"2.9", "2.9", 2, 2.9f, false},
             Case{"-2.9", "-2.9", -2, -2.9f, false},
             Case{"2.0", "2", 2, 2, false},
             Case{"1000000.0", "1e+06", 1000000, 1e6f, false},
             Case{"0", "0", 0, 0, false},
             Case{"\"1.5\"", "1.5", 0, 1.5f, false},
             Case{"\"abc\"", "abc", 0, -1, false},
             Case{"true", "", 0, 0, true},
             Case{"[1]", "", 0, 0, false},
         }) {
        Json json = parsed(std::string("[") + value + "]");
        const Json& element = json.at(0);
        EXPECT_EQ(element.toString(), text) << value;
        EXPECT_EQ(element.toInt(), whole) << value;
        EXPECT_EQ(element.toFloat(), number) << value;
        EXPECT_EQ(element.toBoolean(), flag) << value;
    }
}

TEST(Json, GivesDefaultsOnlyForWhatIsMissing) {
    Json json = parsed(R"({"level":"3","list":[1]})");
    EXPECT_EQ(json.toInt("level", 5), 0);
    EXPECT_EQ(json.toInt("speed", 5), 5);
    EXPECT_EQ(json.at("no").at("such").at(3).toString("member", "x"), "x");
    EXPECT_FALSE(json.at("").exists());
    EXPECT_FALSE(json.at("list").at("0").exists());
    EXPECT_FALSE(json.at("list").at(-1).exists());
}

TEST(Json, TellsWhatItCannotRead) {
    for (const char* text : {"", "{", "{\"a\":1} x", "[1,]"}) {
        Json json;
        EXPECT_FALSE(json.LoadData(text)) << text;
        EXPECT_EQ(json.size(), 0);
        EXPECT_TRUE(json.LoadData("[1]")) << "after a failure it can still be loaded";
    }
    EXPECT_EQ(parsed("5").toInt(), 0);
}

TEST(Json, StaysWhereItIsWhenItsOwnerMoves) {
    Json first = parsed(R"({"name":"Tom"})");
    const Json& name = first.at("name");
    EXPECT_TRUE(first.LoadData("[1]"));
    Json second = std::move(first);
    EXPECT_EQ(name.toString(), "Tom");
    EXPECT_EQ(&second.at("name"), &name);
    EXPECT_FALSE(first.exists());
}

TEST(Json, OfARepeatedMemberTheFirstValueStandsInTheLastPlace) {
    Json json = parsed(R"({"a":1,"b":2,"a":3,"c":4,"a":5})");
    EXPECT_EQ(JSONUtils::JSONStringFromParamsDictionary(json), R"({"b":2,"c":4,"a":1})");
}

TEST(Json, OfAnySizeEndsSoon) {
    std::string members, brackets(1'000'000, '[');
    for (int i = 0; i < 100'000; ++i)
        members += (i ? ",\"" : "\"") + std::to_string(i) + "\":" + std::to_string(i);
    Json json = parsed("{" + members + "}");
    EXPECT_EQ(json.size(), 100'000);
    EXPECT_EQ(json.toInt("99999"), 99999);

    Json deep;
    EXPECT_FALSE(deep.LoadData(brackets + std::string(brackets.size(), ']')));
    EXPECT_FALSE(deep.LoadData(brackets));
    EXPECT_FALSE(deep.exists());
    EXPECT_TRUE(deep.LoadData("[[1]]"));
}

TEST(DataFiles, AreScrambledUnlessTheyEndInJson) {
    GivenFiles given;
    given.files["a.json"] = R"({"n":1})";
    given.addScrambled("b.ulo", R"({"n":2})");
    given.addScrambled("maps/c", R"({"n":3})");
    EXPECT_EQ(Json("a.json").toInt("n"), 1);
    EXPECT_EQ(Json("b.ulo").toInt("n"), 2);
    EXPECT_EQ(Json("maps/c").toInt("n"), 3);
    EXPECT_FALSE(Json("missing.ulo").exists());

    Json again("b.ulo");
    given.addScrambled("b.ulo", R"({"n":4})");
    again.reload();
    EXPECT_EQ(again.toInt("n"), 4);
}

TEST(DataFiles, MoveOnlyLetters) {
    std::string text = "amz AMZ 19+/=é\n";
    for (auto [shift, moved] : {std::pair{0, text.c_str()},
                                {1, "bna BNA 19+/=é\n"},
                                {-1, "zly ZLY 19+/=é\n"},
                                {27, "bna BNA 19+/=é\n"},
                                {-27, "zly ZLY 19+/=é\n"}}) {
        std::string result = text;
        caesar_cipher(result.begin(), result.end(), result.begin(), shift);
        EXPECT_EQ(result, moved) << shift;
    }
}

TEST(JsonLists, HoldOnlyElementsOfTheirKind) {
    Json json = parsed(R"({"all":[1,2.5,3000000000,"x",true,false],"n":"12 cats","a":{"b":3}})");
    EXPECT_EQ(JSONLoad::loadArray_Int(json, "all"), std::vector{1});
    EXPECT_EQ(JSONLoad::loadArray_Float(json, "all"), (std::vector{1, 2.5f}));
    EXPECT_EQ(JSONLoad::loadArray_String(json, "all"), std::vector<std::string>{"x"});
    EXPECT_EQ(JSONLoad::loadArray_Bool(json, "all"), (std::vector{true, false}));
    EXPECT_FALSE(JSONLoad::loadArray_Int(json, "n"));
    EXPECT_EQ(JSONLoad::loadUInt(json, "n", 5), 12u);
    EXPECT_EQ(JSONLoad::loadUInt(json, "a", 5), 5u);
    EXPECT_EQ(JSONLoad::seekValue(json, {"a", "b"}).toInt(), 3);
    EXPECT_FALSE(JSONLoad::seekValue(json, {"a", "x", "b"}).exists());
}

TEST(JsonTexts, CanBeReadAgain) {
    const char* text = R"({"n":1,"s":"a\"b\\","l":[1.500000,true,{}]})";
    EXPECT_EQ(JSONUtils::JSONStringFromParamsDictionary(parsed(text)), text);
    EXPECT_EQ(JSONUtils::JSONStringFromParamsArray(parsed(text)), "null");
}
