/*
 * Checks that a recoloring replaces palette colours both in SVG text and in single colours.
 */
#include "engine/graphics/Recoloring.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(RecoloringTest, ReplacesPaletteColorsAndKeepsTheirOpacity) {
    SetPalette({{"Dark", *ParseColor("#17112a")}, {"Darker", *ParseColor("#0f1f22")}});
    // Only original colours are replaced, not the results of other replacements.
    const Recoloring recoloring({{"Dark", *ParseColor("#0f1f22")}, {"Darker", *ParseColor("#17112a")}});
    // The recoloring took its original colours from the palette when it was built, so emptying the
    // palette here must not change what it replaces.
    SetPalette({});

    std::string svg = R"(<path fill="#17112a"/><path fill="#0f1f22"/><path fill="#ffffff"/>)";
    EXPECT_TRUE(recoloring.Affects(svg));
    recoloring.Apply(svg);
    EXPECT_EQ(svg, R"(<path fill="#0f1f22"/><path fill="#17112a"/><path fill="#ffffff"/>)");
    EXPECT_EQ(recoloring.Replace(*ParseColor("#17112ab3")), *ParseColor("#0f1f22b3"));
    EXPECT_EQ(recoloring.Replace(Color::White()), Color::White());
}
