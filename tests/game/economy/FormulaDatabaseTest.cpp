/*
 * Checks currency conversion on three levels: one formula, a table that links formulas into
 * chains, and the game's own database. A formula is a list of In/Out points that can be read in
 * both directions, with interpolation between the points. The tests of the first two levels build
 * their formulas from JSON text, and the database tests create an Assets object before they use
 * the database.
 */
#include "engine/data/DataError.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/FormulaDatabase.h"
#include "tests/engine/data/TestFolder.h"

#include <stdexcept>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Joins both texts into one JSON object. The fields need no braces, but there must be at least
// one, since a comma follows them. Entries that break the rules make the reading throw a
// DataError.
std::shared_ptr<const CurrencyFormula> MakeFormula(const std::string& fields, const std::string& entries) {
    auto formula = std::make_shared<CurrencyFormula>();
    FieldContext context;
    FieldKind<CurrencyFormula>::Read(*formula, Json::Parse("{" + fields + R"(, "Entries": )" + entries + "}"),
                                     context);
    return formula;
}

constexpr const char* GoldToCrystalFields = R"("InputCurrency": 1, "OutputCurrency": 2)";
constexpr const char* SomeEntries =
    R"([{"In": 0, "Out": 0}, {"In": 100, "Out": 10}, {"In": 1000, "Out": 50}])";

}  // namespace

// `Method` is a `RoundMethodEnum`: down, up, or to the nearest number. Before rounding, 150 gold are 12.2
// crystals.
TEST(CurrencyFormula, InterpolatesInBothDirections) {
    struct {
        // 150 gold lie 50/900 of the way from 100 to 1000, so they give 10 + 40 * 50/900 = 12.2
        // crystals. Back again, 13 crystals are 100 + 900 * 3/40 = 167.5 gold, which the nearest
        // rounding takes up to 168. Amounts below the first entry, such as -5, get that entry's
        // result.
        int Method, Gold, Crystals, GoldBack;
    } cases[] = {{0, 150, 12, 167}, {1, 150, 13, 168}, {2, 150, 12, 168}, {0, -5, 0, 0}, {1, 100, 10, 100}};
    for (auto [method, gold, crystals, goldBack] : cases) {
        std::string methodText = std::to_string(method);
        // The brackets matter: the fields are a plain C string, which can't be added to another
        // literal, so the text on the right must become a std::string first.
        auto formula = MakeFormula(GoldToCrystalFields + (R"(, "DirectRoundMethod": )" + methodText) +
                                       R"(, "ReverseRoundMethod": )" + methodText,
                                   SomeEntries);
        EXPECT_EQ(formula->Convert(CurrencyAmount::Gold(gold)), CurrencyAmount::Crystal(crystals));
        // In the cases with 150 gold, convert 13 crystals back: they are 167.5 gold before rounding.
        int crystalsToConvert = gold == 150 ? 13 : crystals;
        EXPECT_EQ(formula->Convert(CurrencyAmount::Crystal(crystalsToConvert)),
                  CurrencyAmount::Gold(goldBack));
        // Beyond the last entry the result stays at that entry's value, in both directions.
        EXPECT_EQ(formula->Convert(CurrencyAmount::Gold(5000)), CurrencyAmount::Crystal(50));
        EXPECT_EQ(formula->Convert(CurrencyAmount::Crystal(80)), CurrencyAmount::Gold(1000));
    }
    EXPECT_THROW(MakeFormula(GoldToCrystalFields, SomeEntries)->Convert(CurrencyAmount::Time(1)),
                 std::invalid_argument);
}

// Both columns must rise strictly, because the formula is also read backwards. With Out at 5
// twice, 5 crystals would stand for both 0 and 9 gold.
TEST(CurrencyFormula, RefusesEntriesThatDoNotIncrease) {
    EXPECT_THROW(MakeFormula(GoldToCrystalFields, "[]"), DataError);
    EXPECT_THROW(MakeFormula(GoldToCrystalFields, R"([{"In": 0, "Out": 0}, {"In": 0, "Out": 5}])"),
                 DataError);
    EXPECT_THROW(MakeFormula(GoldToCrystalFields, R"([{"In": 0, "Out": 5}, {"In": 9, "Out": 5}])"),
                 DataError);
}

TEST(ConversionTable, PrefersTheRightDirectionAndChainsTwoFormulas) {
    auto goldToCrystal = MakeFormula(GoldToCrystalFields, SomeEntries);
    auto crystalToGold = MakeFormula(R"("InputCurrency": 2, "OutputCurrency": 1)", SomeEntries);
    auto crystalToTime = MakeFormula(R"("InputCurrency": 2, "OutputCurrency": 200)", SomeEntries);
    // Gold to crystal comes first on purpose: read backwards it could also turn crystals into
    // gold, yet the formula made for that direction must win. The chains hold plain pointers, so
    // these formulas must outlive them.
    std::vector formulas{goldToCrystal, crystalToTime, crystalToGold};
    ConversionTable table(formulas);
    ConversionTable::Chain chain;
    auto find = [&](CurrencyEnum from, CurrencyEnum to) {
        // The chain counts only if the call returns true, so a failed search yields an empty one
        // here.
        return table.GetConversionNonAlloc(from, to, chain) ? chain : ConversionTable::Chain{};
    };
    using enum CurrencyEnum;
    EXPECT_EQ(find(Gold, Crystal), (ConversionTable::Chain{goldToCrystal.get()}));
    EXPECT_EQ(find(Crystal, Gold), (ConversionTable::Chain{crystalToGold.get()}));
    // No formula leads from time to crystals, so the opposite one is used backwards.
    EXPECT_EQ(find(Time, Crystal), (ConversionTable::Chain{crystalToTime.get()}));
    EXPECT_EQ(find(Gold, Time), (ConversionTable::Chain{goldToCrystal.get(), crystalToTime.get()}));
    EXPECT_EQ(find(Time, Gold), (ConversionTable::Chain{crystalToTime.get(), crystalToGold.get()}));
    EXPECT_FALSE(table.GetConversionNonAlloc(Energy, Crystal, chain));
}

// A formula's own entries aren't interpolated: rounding errors could turn 7000 crystals into 7001.
TEST(FormulaDatabase, EntriesConvertExactly) {
    Assets content("assets");
    for (const auto& formula : FormulaDatabase::Instance()->Formulas) {
        for (const CurrencyFormulaEntry& entry : formula->Entries) {
            EXPECT_EQ(formula->ConvertDirect(entry.In).Amount, entry.Out) << formula->ResourceId;
            EXPECT_EQ(formula->ConvertReverse(entry.Out).Amount, entry.In) << formula->ResourceId;
        }
    }
}

// Players who are short of a currency can only pay if the price converts to crystals.
TEST(FormulaDatabase, EveryPriceConvertsToCrystals) {
    Assets content("assets");
    using enum CurrencyEnum;
    for (CurrencyEnum currency : {Gold, Energy, Time, Key, Metal, Wood, Rope}) {
        EXPECT_EQ(FormulaDatabase::Convert(CurrencyAmount{currency, 0}, Crystal).Amount, 0);
        // Even a single unit must cost at least one crystal, so that rounding gives nothing away
        // for free.
        EXPECT_GE(FormulaDatabase::Convert(CurrencyAmount{currency, 1}, Crystal).Amount, 1);
    }
    // A currency that no chain links to crystals throws instead of converting to 0.
    EXPECT_THROW(FormulaDatabase::Convert(CurrencyAmount{Stage1_Star, 1}, Crystal), std::invalid_argument);
    std::vector amounts{CurrencyAmount::Gold(1), CurrencyAmount::Gold(1)};
    EXPECT_EQ(FormulaDatabase::Convert(amounts, Crystal), CurrencyAmount::Crystal(2));
    // An empty list of prices is valid and costs nothing.
    EXPECT_EQ(FormulaDatabase::Convert(std::span<const CurrencyAmount>(), Crystal),
              CurrencyAmount::Crystal(0));
}
