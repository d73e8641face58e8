#include "engine/data/Assets.h"
#include "engine/scene/Loop.h"
#include "engine/ui/Canvas.h"
#include "game/ui/text/TextAnimator.h"

#include <gtest/gtest.h>

using namespace Quarro;

// Returns the width at which a character is currently drawn.
static float WidthOf(UiLabel& label, std::size_t character) {
    TextLayout& layout = label.Layout();
    auto corners = layout.Corners(layout.Quads(character).back());
    return corners[2].Position.X - corners[0].Position.X;
}

TEST(TextAnimatorTest, LettersAppearOneByOneWhenTheTextChanges) {
    Assets content("assets");
    Loop game{Workers::Mode::Repeatable};
    game.Time().SetTimeScale(0);
    SceneObject& screen = game.GetWorld().Scene().AddChild("Screen");
    screen.Add<Canvas>();
    SceneObject& object = screen.AddChild("Label");
    auto& label = object.Add<UiLabel>();
    label.SetText("BB BB");
    float fullWidth = WidthOf(label, 0);
    object.Add<TextAnimator>();
    for (const char* text : {"BB BB", "BBBBB"}) {
        label.SetText(text);
        game.Step(0.02);
        EXPECT_NEAR(WidthOf(label, 0), 0, 0.01f);
        for (int i = 0; i < 6; ++i) game.Step(0.02);
        EXPECT_NEAR(WidthOf(label, 0), fullWidth, 0.01f);
        EXPECT_LT(WidthOf(label, 4), fullWidth / 2);
        // The text's resolution changes when a moving window comes to rest. This rebuilds the letters, which
        // must keep their animated size.
        label.Layout().SetPixelsPerUnit(2);
        EXPECT_LT(WidthOf(label, 4), fullWidth / 2);
        label.Layout().SetPixelsPerUnit(1);
        for (int i = 0; i < 10; ++i) game.Step(0.02);
        EXPECT_NEAR(WidthOf(label, 4), fullWidth, 0.01f);
    }
}
