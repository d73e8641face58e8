/*
 * Checks arithmetic and comparison of currency amounts, first without and then with a limit on the
 * balance. Results that don't fit an `int` stop at its ends, and mixing two currencies throws.
 */
#include "game/app/values/CurrencyEnum.h"
#include "game/app/values/CurrencyLimitedAmount.h"

#include <climits>
#include <stdexcept>

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Quarro;
using testing::Property;
using testing::StrEq;

TEST(CurrencyAmount, AddsAndOrdersAmountsOfOneCurrencyOnly) {
    auto gold = CurrencyAmount::Gold;
    EXPECT_EQ(gold(5) + gold(2), gold(7));
    EXPECT_EQ(gold(5) - gold(7), gold(-2));
    EXPECT_LT(gold(5), gold(7));
    EXPECT_NE(gold(5), CurrencyAmount::Crystal(5));
    EXPECT_THAT(
        [&] { gold(5) + CurrencyAmount::Crystal(1); },
        testing::Throws<std::invalid_argument>(Property(
            &std::exception::what, StrEq("Unable to combine different currencies CurrencyAmount(Gold, 5) and "
                                         "CurrencyAmount(Crystal, 1)"))));
    EXPECT_THROW((void)(gold(5) < CurrencyAmount::Crystal(1)), std::invalid_argument);
}

TEST(CurrencyAmount, RoundsDownAndStaysInRange) {
    // Rounding goes towards negative infinity, not towards zero: 3.5 becomes 3, and -3.5 becomes
    // -4.
    EXPECT_EQ(CurrencyAmount::Gold(7) * 0.5f, CurrencyAmount::Gold(3));
    EXPECT_EQ(CurrencyAmount::Gold(-7) * 0.5f, CurrencyAmount::Gold(-4));
    EXPECT_EQ(CurrencyAmount::Gold(INT_MAX) * 3, CurrencyAmount::Gold(INT_MAX));
    EXPECT_EQ(CurrencyAmount::Gold(INT_MAX) * -1e30f, CurrencyAmount::Gold(INT_MIN));
    // The negated minimum is one more than an `int` can hold, so it ends at `INT_MAX`.
    EXPECT_EQ(-CurrencyAmount::Gold(INT_MIN), CurrencyAmount::Gold(INT_MAX));
}

TEST(CurrencyLimitedAmount, KeepsItsLimits) {
    struct {
        // A gain stops at the limit, but doesn't reduce a balance already above it: 25 of 20 stays
        // 25. Spending from there works as usual. A limit of 0 or -1 means no limit, and a balance
        // never drops below zero.
        int Amount, Limit, Change, Expected;
    } cases[] = {{18, 20, 5, 20}, {25, 20, 5, 25}, {25, 20, -3, 22},        {10, 0, 1000, 1010},
                 {10, 0, -50, 0}, {10, -1, 5, 15}, {INT_MAX, 0, 1, INT_MAX}};
    for (auto [amount, limit, change, expected] : cases) {
        CurrencyLimitedAmount balance{CurrencyEnum::Energy, amount, limit};
        EXPECT_EQ((balance + CurrencyAmount::Energy(change)).Amount, expected) << amount << " " << change;
        // Subtracting the opposite change must follow the same rules as adding.
        EXPECT_EQ((balance - CurrencyAmount::Energy(-change)).Amount, expected) << amount << " " << change;
    }
    CurrencyLimitedAmount fullBalance{CurrencyEnum::Energy, 20, 20};
    EXPECT_EQ(fullBalance.ChangeWithoutLimit(CurrencyAmount::Energy(5)).Amount, 25);
    EXPECT_GT(fullBalance, CurrencyAmount::Energy(5));
    EXPECT_THROW((void)(fullBalance < CurrencyAmount::Gold(5)), std::invalid_argument);
}
