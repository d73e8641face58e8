/*
 * Checks how a palette turns markup names into rich text tags. The first test builds a small
 * palette by hand, so its results depend only on the two entries it lists. The second uses the
 * listing of markup elements to find gaps in the palettes loaded from the assets, and the third
 * checks which markup a currency or character maps to.
 */
#include "game/app/values/CurrencyEnum.h"
#include "game/services/localization/TextPalette.h"

#include <gtest/gtest.h>

using namespace Engine;
using namespace Quarro;
using namespace Quarro::Utils::TextFormatting;

TEST(TextPalette, FormatsTextAndListsItsMarkup) {
    TextPalette palette;
    // Only Gold has the flag set, so only its text gets a colour tag, placed inside the bold pair.
    palette.Palette = {{TextMarkupEnum::Gold, true, {1, 0, 0, 1}, "<b>", "</b>"},
                       {TextMarkupEnum::Collected, false, {}, "<i>", "</i>"}};
    EXPECT_EQ(palette.FormatFullString("12", TextMarkupEnum::Gold), "<b><color=#FF0000FF>12</color></b>");
    EXPECT_EQ(palette.FormatFullString("12", TextMarkupEnum::Key), "12");

    EXPECT_EQ(palette.Format("{0:Collected}/{1}", 3, 10), "<i>3</i>/10");
    // 99 is the number of `NotEnough`, for which this palette has no tags.
    EXPECT_EQ(palette.Format("{0:collected} {1:0.0} {2:99} [{3}]", "a", 0.25, 7, nullptr),
              "<i>a</i> 0.3 7 []");

    struct Case {
        const char* Text;
        const char* Shown;
    };
    // A tag may use the number of a markup, here 3 for Collected. Names without an entry in this
    // palette, and tags that don't close, stay as typed.
    for (auto [text, shown] : {Case{"a <gold>b</GOLD> c", "a <b><color=#FF0000FF>b</color></b> c"},
                               {"<3>x</3>", "<i>x</i>"},
                               {"<b>1 < 2</b> <Key> <color=#aabbcc> <Gold0> <Gold",
                                "<b>1 < 2</b> <Key> <color=#aabbcc> <Gold0> <Gold"},
                               {"<<Collected></", "<<i></"}}) {
        EXPECT_EQ(palette.FormatRichText(text), shown);
    }
    std::vector<TextPalette::MarkupTags> elements = palette.GetMarkupElements();
    // The list also covers markups this palette has no entry for, so two entries still give nearly
    // the whole enum.
    EXPECT_EQ(elements.size(), EnumValues<TextMarkupEnum>().size() - 1);
    EXPECT_EQ(elements.front().Markup, TextMarkupEnum::Link);
    EXPECT_EQ(elements.back().OpenTags, "<i>");
}

TEST(TextPalette, HasEveryMarkupForBothBackgrounds) {
    Assets content("assets");
    using Core::Databases::TextPaletteDatabase;
    for (PaletteTypeEnum type : EnumValues<PaletteTypeEnum>()) {
        auto palette = TextPaletteDatabase::GetItem(type);
        ASSERT_TRUE(palette);
        // As the list includes markups without an entry, equal counts reveal a palette that lacks
        // one.
        EXPECT_EQ(palette->GetMarkupElements().size(), palette->Palette.size()) << EnumText(type);
    }
    EXPECT_EQ(TextPaletteDatabase::GetDefault()->Type(), PaletteTypeEnum::LightBackground);
}

TEST(TextPalette, CurrenciesAndCharactersHaveTheirMarkup) {
    using namespace TextMarkupExtensions;
    EXPECT_EQ(ToMarkup(CurrencyEnum::Rope), TextMarkupEnum::Material);
    EXPECT_EQ(ToMarkup(CurrencyEnum::Crystal), TextMarkupEnum::Crystal);
    EXPECT_EQ(ToMarkup(CurrencyEnum::Time), TextMarkupEnum::None);
    EXPECT_EQ(ToMarkup(CharacterEnum::Aldwen), TextMarkupEnum::Aldwen);
    EXPECT_EQ(ToMarkup(CharacterEnum::Brinna), TextMarkupEnum::None);
}
