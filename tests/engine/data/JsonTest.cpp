/*
 * Checks that JSON texts survive reading and writing unchanged and that invalid ones are refused
 * with a `DataError`. Numbers get special attention, since they must be short but lose nothing.
 * Texts are parsed directly, while files go through `Load`, which is stricter.
 */
#include "engine/data/DataError.h"
#include "engine/data/Json.h"
#include "tests/engine/data/TestFolder.h"

#include <cmath>

#include <gtest/gtest.h>

using namespace Engine;

namespace {

// Only a `DataError` is turned into text. Another exception would leave this function and fail the
// test.
std::string ErrorOf(const std::string& text) {
    try {
        Json::Parse(text);
        return "no error";
    } catch (const DataError& error) {
        return error.what();
    }
}

}  // namespace

TEST(Json, WritesWhatItReadsInTheSameOrder) {
    // The two long integers are the limits of 64-bit numbers, unsigned and signed. As doubles,
    // they would lose digits.
    for (const char* text :
         {R"({"z":1,"a":[null,true,-5,"\"\\\n é"],"m":{}})", "[]", "0.1", "18446744073709551615",
          "-9223372036854775808", R"("")", "1E+300", R"({"":{"":[[]]}})"}) {
        EXPECT_EQ(Json::Parse(text).ToText(), text);
    }
    EXPECT_EQ(Json::Parse(R"({"a":[1,{}],"b":[]})").ToText(2),
              "{\n  \"a\": [\n    1,\n    {}\n  ],\n  \"b\": []\n}");
    // If two members have the same name, the last one is used.
    EXPECT_EQ(Json::Parse(R"({"a":1,"a":2})").At("a").AsInt(0, 9), 2);
}

TEST(Json, WritesNumbersBrieflyWithoutLoss) {
    EXPECT_EQ(Json(0.1f).ToText(), "0.1");
    EXPECT_EQ(Json(3.0f).ToText(), "3.0");
    EXPECT_EQ(Json(16777216.0f).ToText(), "16777216.0");
    // A float gets as many digits as it takes to read the same value again, here nine.
    EXPECT_EQ(Json(0.12345678f).ToText(), "0.123456784");
    EXPECT_EQ(Json(0.0001f).ToText(), "0.0001");
    EXPECT_EQ(Json(1e7f).ToText(), "1E+07");
    EXPECT_EQ(Json(0.1).ToText(), "0.1");
    for (double value : {HUGE_VAL, -HUGE_VAL, 5e-324})
        EXPECT_EQ(Json::Parse(Json(value).ToText()).AsNumber(), value);
    EXPECT_TRUE(std::isnan(Json::Parse(Json(std::nan("")).ToText()).AsNumber()));
}

TEST(Json, WritesAnyBytesAsValidText) {
    // The text ends after two bytes of a three-byte character. Together, they become one
    // replacement character.
    EXPECT_EQ(Json::Parse(Json("cut \xe2\x82").ToText()).AsText(), "cut \xef\xbf\xbd");
}

TEST(Json, RefusesInvalidTextsAndFiles) {
    std::string whole = R"({"Name":"Pelko \u00e9","Tiles":[{"x":1.5e3,"y":-2},null,true],"Last":"end"})";
    // The outer object closes with the last character, so each shorter text is incomplete.
    for (std::size_t length = 0; length < whole.size(); ++length) {
        EXPECT_NE(ErrorOf(whole.substr(0, length)), "no error") << length;
        std::string changed = whole;
        for (char byte : {'\0', '"', '}', '\xff'}) {
            changed[length] = byte;
            ErrorOf(changed);  // may be valid or not, but mustn't crash
        }
    }
    EXPECT_EQ(ErrorOf("{\n\"a\": 1,\n}").substr(0, 8), "line 3: ");
    EXPECT_NE(ErrorOf("1 2"), "no error");
    EXPECT_NE(ErrorOf("1e999"), "no error");
    // The depth is limited during parsing, so the message is the same whether or not the brackets
    // are closed.
    EXPECT_EQ(ErrorOf(std::string(10000, '[')), "nested too deeply");
    EXPECT_EQ(ErrorOf(std::string(10000, '[') + std::string(10000, ']')), "nested too deeply");
    EXPECT_THROW(Json::Load("no/such/file.json"), DataError);
    // `Parse` accepts duplicate member names, but `Load` doesn't: in a file, they are mistakes.
    TestFolder folder;
    folder.Write("Crumbs.json", R"({"Burst":4,"Burst":3})");
    EXPECT_THROW(Json::Load(folder / "Crumbs.json"), DataError);
    EXPECT_THROW(Json::Load("/"), std::runtime_error);
}
