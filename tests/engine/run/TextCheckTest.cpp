/*
 * Builds two small windows from JSON, runs them for one step and compares what FaultyTexts says
 * about their labels with an exact list, order included.
 */
#include "engine/run/TextCheck.h"

#include "engine/data/Assets.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

// What is hidden, in a window of its own, or scrolled out of sight is nobody's fault.
TEST(TextCheck, FindsWhatPlayersCantRead) {
    Window screen(Window::Kind::None, {});
    Assets content("assets");
    Loop game(Workers::Mode::Repeatable);
    Container wiring;
    // Writes the JSON of an object with a label. The last two arguments are pasted in as raw
    // members: rect must not be empty, and style, if given, must begin with a comma.
    auto label = [](const std::string& text, const std::string& rect, const std::string& style = "") {
        return R"({"Components": [{"Type": "UiRect", )" + rect + R"(}, {"Type": "UiLabel", "Text": ")" + text +
               R"(", "Style": {"Base": "ui/text/Body", "Size": 30)" + style + "}}]}";
    };
    std::string wide = R"("SizeDelta": [300, 50])";
    // The labels "fine" and "over it" are 300 by 50 and only 10 apart in each direction, so they
    // overlap. "hidden" also lies over "fine", but the alpha of 0 above it must keep it out of the
    // list.
    Template window(Json::Parse(R"({"Name": "Shop", "Components": [{"Type": "Canvas"}], "Children": [)" +
                                label("fine", wide) + "," +
                                label("over it", wide + R"(, "AnchoredPosition": [10, 10])") + "," +
                                label("far too long to be cut", R"("SizeDelta": [60, 50], "AnchoredPosition": [0, 200])",
                                      R"(, "Wrap": false, "Ellipsis": true)") +
                                "," + label("half outside", wide + R"(, "AnchoredPosition": [700, -200])") + R"(,
        {"Components": [{"Type": "UiRect"}, {"Type": "CanvasGroup", "Alpha": 0}], "Children": [)" +
                                label("hidden", wide) + "]}]}"));
    // Lies over "fine" as well, but in another canvas, so it must not be reported.
    Template other(Json::Parse(R"({"Components": [{"Type": "Canvas"}], "Children": [)" + label("above", wide) + "]}"));
    window.Instantiate(game.GetWorld().Scene(), wiring);
    other.Instantiate(game.GetWorld().Scene(), wiring);
    game.Step(0.02);
    EXPECT_THAT(FaultyTexts(game.GetWorld()),
                ElementsAre("Shop: \"over it\" lies over \"fine\"", HasSubstr("cut\" is cut"),
                            "Shop: \"half outside\" reaches over the edge of the screen"));
}
