/*
 * Runs the whole game and measures the texts of its windows for each combination of screen size
 * and language. Windows are opened through script requests, and `Until` steps the game until the
 * state report contains the expected text. `CheckTexts` then looks at the labels of the open
 * window, and the window is closed before the next one is requested. Failures name the window,
 * language and screen width, since one test covers all combinations.
 */
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/scene/ScriptRequests.h"
#include "engine/scene/StateReport.h"
#include "engine/scene/World.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UiLabel.h"
#include "game/app/GameProgram.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/windows/UiCanvas.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Quarro;
using Corvane::SDK::Localization::TranslationLanguage;
using Corvane::SDK::Localization::TranslationManager;

namespace {

struct AllWindowsTest : testing::Test {
    bool StateHas(const std::string& text) {
        return Game.GetLoop().GetWorld().System<StateReport>().Text().find(text) != std::string::npos;
    }
    // Waits at most 600 frames, which is 10 seconds of game time. It makes no step if the text is
    // there already, and looks once more at the end, so a state reached in the last frame counts.
    bool Until(const std::string& text) {
        for (int frame = 0; frame < 600 && !StateHas(text); ++frame) Game.GetLoop().Step(1.0 / 60);
        return StateHas(text);
    }
    void CheckTexts(const SceneObject& window, const std::string& where) {
        struct Shown {
            UiLabel* Label;
            Rect Place;
        };
        std::vector<Shown> shown;
        window.ForEach<UiLabel>(false, [&](UiLabel& label) {
            TextLayout& layout = label.Layout();
            if (label.Text().empty()) return;
            Rect box = layout.Box();
            Vector2 size = layout.Size();
            std::string what = where + ": \"" + label.Text() + "\"";
            // One unit of tolerance allows for rounding in the layout.
            EXPECT_TRUE(size.X <= box.Width + 1 && size.Y <= box.Height + 1) << what << " is too long";
            // Stops at the first hidden character, so a cut text is reported once and not for each
            // missing letter.
            for (const TextCharacter& character : layout.Characters()) {
                if (!character.IsShown) ADD_FAILURE() << what << " is cut";
                if (!character.IsShown) break;
            }
            // Bounds are in the label's own coordinates. Both corners are converted to world
            // coordinates, as labels with different parents couldn't be compared otherwise.
            Rect place = layout.Bounds();
            Vector2 low = label.Object().ToWorld().Point(place.Min()), high = label.Object().ToWorld().Point(place.Max());
            // Comparing with the earlier labels alone covers each pair once. Texts that merely
            // touch are apart: one that ends at X = 100 doesn't overlap one that starts there.
            for (const Shown& other : shown) {
                bool isApart = high.X <= other.Place.X || other.Place.Max().X <= low.X || high.Y <= other.Place.Y ||
                               other.Place.Max().Y <= low.Y;
                EXPECT_TRUE(isApart) << what << " lies over \"" << other.Label->Text() << "\"";
            }
            shown.push_back({&label, Rect::MinMax(low, high)});
        });
    }

    TestFolder Folder;
    Assets Content{"assets"};
    Window Screen{Window::Kind::None, {}};
    SimulatedDevice Device{Folder / "data"};
    GameProgram Game{Device, Workers::Mode::Repeatable};
};

}  // namespace

// On each kind of screen, in each language.
TEST_F(AllWindowsTest, NoTextIsCutOrCovered) {
    // The search text spans a line break, so the two entries must follow each other in the report.
    ASSERT_TRUE(Until("scene MapScene\nshutter open"));
    World& world = Game.GetLoop().GetWorld();
    for (Vector2Int size : {Vector2Int{1280, 720}, {2340, 1080}, {1024, 768}}) {
        Screen.SetSize(size);
        for (TranslationLanguage language : EnumValues<TranslationLanguage>()) {
            if (language == TranslationLanguage::None) continue;
            TranslationManager::SetLanguage(language);
            for (std::string name : {"SettingsWindow", "PolicyPopup"}) {
                ASSERT_TRUE(world.System<ScriptRequests>().Ask("window " + name));
                ASSERT_TRUE(Until("window " + name + " Opened")) << name;
                world.Scene().ForEach<UiCanvas>(false, [&](UiCanvas& window) {
                    // Other windows may exist in the scene without being open; their texts aren't
                    // on the screen.
                    if (window.State() != CanvasStage::Opened) return;
                    CheckTexts(window.Object(), name + " in " + EnumText(language) + " at " + std::to_string(size.X));
                    // Closes without an animation. A window left open would be checked again under
                    // the next window's name, and would satisfy the wait for its own name in the
                    // next language too early.
                    window.GetModel()->CloseCommand.Execute(true);
                });
            }
        }
    }
}
