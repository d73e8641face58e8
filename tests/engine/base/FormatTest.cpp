/*
 * Checks how values are put into texts and how decimal numbers keep their digits. `Format` fills
 * numbered placeholders, and each argument writes itself according to the specifier after the
 * colon. `FillPlaceholders` does the same but leaves the writing to a function of the caller.
 * Faulty templates come back unchanged, whereas faulty decimals are refused.
 */
#include "engine/base/Decimal.h"
#include "engine/base/Format.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Format, FillsPlaceholders) {
    EXPECT_EQ(Format("{0:00}:{1:00} {{x}} {1}", 2, 5), "02:05 {x} 5");
    // A null argument is written as empty text, so the space before it stays at the end.
    EXPECT_EQ(Format("{0}/{1} {2}", "a", std::string("b"), nullptr), "a/b ");
    EXPECT_EQ(Format("at {0:yyyy-MM-dd HH:mm}", DateTime::FromCalendar(2024, 3, 5, 14, 7)),
              "at 2024-03-05 14:07");
    // Texts that a translator has broken stay readable.
    for (const char* brokenText : {"{0", "{", "{1}", "{x}", "{0,5}", "}", "{99999999999999999999}"})
        EXPECT_EQ(Format(brokenText, 7), brokenText);
}

TEST(Format, WritesNumbersAsSpecified) {
    struct Case {
        FormatArgument Value;
        const char* Specifier;
        const char* Text;
    };
    // Halves are rounded away from zero: 0.25 gives 0.3. The float nearest to 9.995 is slightly
    // smaller, yet 10.00 is expected, so rounding has to start from the short decimal form and not
    // from the exact binary value. A negative number that rounds to zero loses its sign. In
    // patterns, "0" forces a digit and "#" drops a needless zero, which leaves nothing of a plain
    // 0.
    for (const Case& c : std::initializer_list<Case>{{5, "00", "05"},
                                                     {-5, "00", "-05"},
                                                     {123, "00", "123"},
                                                     {1234567, "N0", "1,234,567"},
                                                     {0.25, "F1", "0.3"},
                                                     {-0.04, "F1", "0.0"},
                                                     {9.995f, "F2", "10.00"},
                                                     {59.6f, "f0", "60"},
                                                     {7, "D3", "007"},
                                                     {0.5, "0.##", "0.5"},
                                                     {2.0, "0.0#", "2.0"},
                                                     {1234.5, "#,##0.0", "1,234.5"},
                                                     {0, "#", ""},
                                                     {12, "0 px", "12 px"},
                                                     {0.1f, "", "0.1"},
                                                     {1e7f, "", "1E+07"},
                                                     {1.0f / 3, "", "0.3333333"},
                                                     {100.0, "", "100"},
                                                     {true, "", "True"},
                                                     {-0.0, "", "0"}}) {
        EXPECT_EQ(c.Value.ToText(c.Specifier), c.Text) << c.Specifier;
    }
}

TEST(Format, PassesPlaceholdersToACustomFormatter) {
    auto formatter = [](const FormatArgument& argument, std::string_view specifier) {
        // Only "Gold" is handled here. Other specifiers, such as "00", are passed on and keep
        // their usual meaning.
        return specifier == "Gold" ? "<b>" + argument.ToText() + "</b>" : argument.ToText(specifier);
    };
    EXPECT_EQ(FillPlaceholders("{0:Gold}/{1:00}", {3, 4}, formatter), "<b>3</b>/04");
}

TEST(Decimal, KeepsItsDecimalPlaces) {
    for (const char* text : {"1.50", "-0.05", "0", "123456789012.345678", "7.0"})
        EXPECT_EQ(Decimal::Parse(text).value().ToText(), text);
    EXPECT_EQ(Decimal::FromDouble(1.5).ToText(), "1.5");
    // As a double, this sum is 0.30000000000000004, so the conversion must drop the binary error.
    EXPECT_EQ(Decimal::FromDouble(0.1 + 0.2).ToText(), "0.3");
    EXPECT_EQ(Decimal::Parse("1.50")->ToDouble(), 1.5);
    // Exponents and a number of twenty digits are refused rather than rounded or cut.
    for (const char* text : {"", "1.2.3", "x", "1e5", "99999999999999999999"})
        EXPECT_EQ(Decimal::Parse(text), std::nullopt) << text;
}
