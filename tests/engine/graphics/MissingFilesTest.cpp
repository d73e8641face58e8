/*
 * Loads a scene whose pictures, sounds and fonts are missing, cut short or full of noise, and
 * checks that the game goes on with replacements. The fixture writes the damaged files to a test
 * folder that Assets reads, and collects the logged lines. The test then runs 30 frames, compares
 * the log with the list of bad files and looks for the replacements in a screenshot.
 */
#include "engine/audio/AudioEngine.h"
#include "engine/base/Log.h"
#include "engine/data/Assets.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "tests/engine/data/TestFolder.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::HasSubstr;

namespace {

// An orthographic size of 1 makes the view 2 units high. On 720 pixels one unit is 360, so the
// three sprites stand side by side without gaps.
constexpr const char* Scene = R"({"Children": [
    {"Components": [{"Type": "Camera", "OrthographicSize": 1, "Background": "Night"}]},
    {"Position": [-1, 0], "Components": [{"Type": "SpriteRenderer", "Sprite": "NoArt"}]},
    {"Components": [{"Type": "SpriteRenderer", "Sprite": "CutArt"}]},
    {"Position": [1, 0], "Components": [{"Type": "SpriteRenderer", "Sprite": "NoisyArt"}]},
    {"Components": [{"Type": "AudioSource", "Clip": "NoSound", "PlaysWhenEnabled": true}]},
    {"Components": [{"Type": "AudioSource", "Clip": "NoisySound", "PlaysWhenEnabled": true}]},
    {"Components": [{"Type": "Canvas"}], "Children": [
        {"Components": [{"Type": "UiRect", "AnchoredPosition": [0, 250], "SizeDelta": [900, 60]},
            {"Type": "UiLabel", "Text": "NO SUCH LIST", "Style": {"Size": 60, "Font": "NoFont"}}]},
        {"Components": [{"Type": "UiRect", "AnchoredPosition": [0, -250], "SizeDelta": [900, 60]},
            {"Type": "UiLabel", "Text": "NO SUCH FILE", "Style": {"Size": 60, "Font": "CutFont"}}]},
        {"Components": [{"Type": "UiRect", "AnchoredPosition": [0, -320], "SizeDelta": [900, 60]},
            {"Type": "UiLabel", "Text": "ONLY NOISE", "Style": {"Size": 60, "Font": "NoisyFont"}}]}]}
    ]})";

struct MissingFilesTest : testing::Test {
    MissingFilesTest() {
        std::string noise;
        // Computed instead of random, so the damaged files are the same in each run.
        for (int i = 0; i < 5000; ++i) noise += static_cast<char>(i * i * 7 + i);
        Folder.Write("CutArt.svg", "<svg viewBox=\"0 0 100 100\"><rect wid");
        Folder.Write("NoisyArt.png", noise);
        // "OggS" is how an Ogg file begins, so the noise behind it has to be found out by more
        // than a look at the first bytes.
        Folder.Write("NoisySound.ogg", "OggS" + noise);
        Folder.Write("Noise.ttf", noise);
        // This file and the next are valid JSON; the fault lies in the font they name. The log is
        // therefore expected to name the .ttf files.
        Folder.Write("CutFont.json", R"({"Families": [{"Regular": "NoSuchFile.ttf"}]})");
        Folder.Write("NoisyFont.json", R"({"Families": [{"Regular": ")" + Folder / "Noise.ttf" + "\"}]}");
        _listener = Log::Listen([this](const LogLine& line) { LoggedLines.push_back(line.Text); });
    }
    // The listener captures `this`, so it has to be removed before the fixture is gone.
    ~MissingFilesTest() override { Log::StopListening(_listener); }

    // Declared before Content, which takes its path from it.
    TestFolder Folder;
    Assets Content{"assets", Folder / ""};
    Window Screen{Window::Kind::Offscreen, {.Size = {1280, 720}}};
    AudioEngine Audio{AudioEngine::Kind::None};
    Loop Game{Workers::Mode::Repeatable};
    Container Services;
    std::vector<std::string> LoggedLines;

private:
    int _listener = 0;
};

}  // namespace

TEST_F(MissingFilesTest, EachMissingOrDamagedFileIsLoggedOnceAndReplaced) {
    Template(Json::Parse(Scene)).Instantiate(Game.GetWorld().Scene(), Services);
    // A scene's first frames are hidden from the player.
    for (int i = 0; i < 30; ++i) {
        // Covers both states: 10 hidden frames, then 20 visible ones.
        ArtRenderer::Current()->SetGameHidden(i < 10);
        Game.Step(1.0 / 60);
    }
    // The match needs exactly these eight lines in any order, so a file logged again in a later
    // frame would fail it.
    EXPECT_THAT(LoggedLines,
                testing::UnorderedElementsAre(
                    HasSubstr("NoArt.svg is missing"), HasSubstr("CutArt.svg breaks off"),
                    HasSubstr("NoisyArt.png is damaged"), HasSubstr("NoSound"), HasSubstr("NoisySound"),
                    HasSubstr("NoFont.json"), HasSubstr("NoSuchFile.ttf"), HasSubstr("Noise.ttf")));
    // Missing art shows as a chequered square. There are three side by side, each 360 pixels wide; the points
    // read here are in their upper left checks, which are magenta. The texts are shown in the default font.
    Bitmap screenshot = Screen.TakeScreenshot();
    // The squares begin at x = 100, 460 and 820 and at y = 180, so each point is 30 pixels in and
    // 20 down.
    for (int x : {130, 490, 850}) {
        EXPECT_GT(screenshot.At(x, 200)[0], 250);
        EXPECT_LT(screenshot.At(x, 200)[1], 5);
    }
    // Each row is 10 pixels below the middle of a label, for example 360 - 250 + 10 = 120. Enough
    // bright pixels there mean that text was drawn.
    for (int y : {120, 620, 690}) {
        int brightPixels = 0;
        for (int x = 190; x < 600; ++x) brightPixels += screenshot.At(x, y)[1] > 250;
        EXPECT_GT(brightPixels, 20) << y;
    }
}
