/*
 * Builds small canvases from JSON text and checks which faults FindTextFaults reports for their
 * labels. Label and Image return fragments of JSON that can be nested, AddCanvas wraps them in a
 * canvas and instantiates it, and Faults steps the game once before it searches. The tests compare
 * the complete list in order, so a missing, additional or misplaced fault fails them.
 */
#include "engine/data/Assets.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "engine/scripts/TextCheck.h"

#include <gmock/gmock.h>

using namespace Engine;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct TextCheck : testing::Test {
    // The arguments are pasted into the JSON unescaped. `rect` follows a comma and must hold at
    // least one field, while `style` has to bring its own leading comma.
    static std::string Label(const std::string& text, const std::string& rect,
                             const std::string& style = "") {
        return R"({"Components": [{"Type": "UiRect", )" + rect + R"(}, {"Type": "UiLabel", "Text": ")" +
               text + R"(", "Style": {"Base": "ui/text/Body", "Size": 30)" + style + "}}]}";
    }
    // `children` is a list of objects separated by commas, and may be empty.
    static std::string Image(const std::string& name, const std::string& rect,
                             const std::string& children = "") {
        return R"({"Name": ")" + name + R"(", "Components": [{"Type": "UiRect", )" + rect +
               R"(}, {"Type": "UiImage", "Sprite": "ui/art/Panel", "Mode": "Sliced"}], "Children": [)" +
               children + "]}";
    }
    void AddCanvas(const std::string& name, const std::string& children) {
        Template canvas(Json::Parse(R"({"Name": ")" + name +
                                    R"(", "Components": [{"Type": "Canvas"}], "Children": [)" + children +
                                    "]}"));
        canvas.Instantiate(Game.GetWorld().Scene(), Services);
    }
    std::vector<std::string> Faults() {
        // The labels have to be arranged before their places can be compared, and a frame does
        // that.
        Game.Step(0.02);
        return FindTextFaults(Game.GetWorld());
    }

    const std::string WideRect = R"("SizeDelta": [300, 50])";
    Window Screen{Window::Kind::None, {}};
    Assets Content{"assets"};
    Loop Game{Workers::Mode::Repeatable};
    Container Services;
};

}  // namespace

// Hidden text isn't a fault, and neither is text that overlaps the text of another window.
TEST_F(TextCheck, FindsTextsThatPlayersCantRead) {
    // "over it" is shifted by only 10 units from "fine". "half outside" spans 550 to 850 units to
    // the right of the middle, past the edge of the canvas. "hidden" and "above" lie exactly on
    // "fine" and must still go unreported.
    AddCanvas("Shop",
              Label("fine", WideRect) + "," +
                  Label("over it", WideRect + R"(, "AnchoredPosition": [10, 10])") + "," +
                  Label("far too long to be cut", R"("SizeDelta": [60, 50], "AnchoredPosition": [0, 200])",
                        R"(, "Wrap": false, "Ellipsis": true)") +
                  "," + Label("half outside", WideRect + R"(, "AnchoredPosition": [700, -200])") + R"(,
        {"Components": [{"Type": "UiRect"}, {"Type": "CanvasGroup", "Alpha": 0}], "Children": [)" +
                  Label("hidden", WideRect) + "]}");
    AddCanvas("Other", Label("above", WideRect));
    EXPECT_THAT(Faults(), ElementsAre("Shop: \"over it\" overlaps \"fine\"", HasSubstr("cut\" is cut off"),
                                      "Shop: \"half outside\" goes off the edge of the screen"));
}

TEST_F(TextCheck, FindsTextsThatLookBad) {
    std::string upperLeftRect = R"("SizeDelta": [300, 50], "AnchoredPosition": [-400, 200])";
    std::string plateRect = R"("SizeDelta": [60, 50], "AnchoredPosition": [400, 200])";
    // "leaves it" is 300 wide on a plate of 60, so it sticks out by 120 on both sides. Button has
    // the same rectangle as "buried" and comes later, so it covers that label, and its own text is
    // reported as overlapping it too.
    AddCanvas("Shop",
              Image("Plate", plateRect, Label("leaves it", WideRect)) + "," + Label("buried", upperLeftRect) +
                  "," + Image("Button", upperLeftRect, Label("fine", WideRect)) + "," +
                  Label("unbreakable", R"("SizeDelta": [80, 200], "AnchoredPosition": [-400, -200])"));
    EXPECT_THAT(Faults(), ElementsAre("Shop: \"leaves it\" sticks out of Plate",
                                      "Shop: \"buried\" is covered by Button",
                                      HasSubstr("\"fine\" overlaps \"buried\""),
                                      "Shop: \"unbreakable\" is broken within a word"));
}
