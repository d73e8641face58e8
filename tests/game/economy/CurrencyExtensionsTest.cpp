/*
 * Checks how currency amounts are written as text with an icon tag, and which amounts a
 * CurrencyRange returns.
 */
#include "engine/data/Assets.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/economy/CurrencyExtensions.h"
#include "game/economy/CurrencyRange.h"
#include "game/services/localization/TextPalette.h"

#include <set>

#include <gtest/gtest.h>

using namespace Quarro;

TEST(CurrencyExtensions, WritesTheIconThenTheNumber) {
    Assets content("assets");
    EXPECT_EQ(CurrencyExtensions::ToText(CurrencyAmount::Gold(-5)), "<sprite=1>-5");
    // An amount with a limit shows both numbers, and None has no icon.
    EXPECT_EQ(CurrencyExtensions::ToText({CurrencyEnum::Energy, 3, 20}), "<sprite=0>3/20");
    EXPECT_EQ(CurrencyExtensions::ToText(CurrencyAmount{CurrencyEnum::None, 7}), "7");

    Utils::TextFormatting::TextPalette palette;
    // The tags enclose the amount but not its limit. Gold has no entry in this palette, so its
    // text stays plain.
    palette.Palette.push_back({.Markup = TextMarkupEnum::Energy, .OpenTags = "<b>", .CloseTags = "</b>"});
    EXPECT_EQ(CurrencyExtensions::ToText({CurrencyEnum::Energy, 3, 20}, &palette), "<sprite=0><b>3</b>/20");
    EXPECT_EQ(CurrencyExtensions::ToText(CurrencyAmount::Gold(3), &palette), "<sprite=1>3");
}

TEST(CurrencyRange, ReturnsWholeSteps) {
    CurrencyRange range{CurrencyEnum::Gold, 0, 10, 5};
    std::set<int> amounts;
    // The set drops repeats, so a hundred draws must leave exactly both ends and the step between
    // them.
    for (int i = 0; i < 100; ++i) amounts.insert(range.GetNext().Amount);
    EXPECT_EQ(amounts, (std::set{0, 5, 10}));
    EXPECT_EQ((CurrencyRange{CurrencyEnum::Gold, 5, 5, 1}.GetNext()), CurrencyAmount::Gold(5));
}
