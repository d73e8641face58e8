#include "engine/audio/AudioEngine.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/graphics/Window.h"
#include "engine/run/FrameRunner.h"
#include "engine/scripts/Robot.h"
#include "game/app/program/GameProgram.h"
#include "tests/engine/data/TestFolder.h"

#include <filesystem>

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

const std::string CreateLevel = R"(
    tap Levels
    until window LevelCatalogWindow Opened within 10
    wait 0.5
    tap Create
    until window LevelCreationWindow Opened within 5
    tap Create/Button
    until editing TileMode 10x10 within 20
    wait 0.5
)";

// Switches from the player's own catalog to the game's, and opens the list of its levels.
const std::string OpenProductionLevels = R"(
    key Escape
    until window EditorCatalogSelectorWindow Opened within 5
    wait 0.5
    tap Production
    until window EditorActionSelectorWindow Opened within 5
    tap Levels
)";

const std::string OpenMapEditor = R"(
    tap Buttons/Map
    until window MapEditorWindow Opened within 20
    wait 1
)";

// Starts the game, runs `homeScreenScript` on the home screen and `script` in the player's own catalog, and
// closes the game. Returns whether everything went as scripted. If `powerCutFolder` is given, copies
// `dataFolder` to that folder just before closing the game. The copy is what a power cut at that moment would
// leave.
bool Play(const std::string& dataFolder, const std::string& script, const std::string& homeScreenScript = "",
          const std::string& powerCutFolder = "") {
    const std::string openHomeScreen = R"(
        ask returning told
        until map stage1 ready within 10
        ask scene ShowRoomScene
        until window MainMenuWindow Opened within 10
        until shutter open within 10
        wait 1
    )";
    const std::string openOwnCatalog = R"(
        tap Edit
        until window EditorCatalogSelectorWindow Opened within 5
        tap Local
        until window EditorActionSelectorWindow Opened within 5
    )";
    Assets content("assets");
    Window screen(Window::Kind::None, {});
    AudioEngine sound(AudioEngine::Kind::None);
    SimulatedDevice device(dataFolder);
    GameProgram game(device, Workers::Mode::Repeatable);
    FrameRunner runner(screen, sound, device, game.GetLoop());
    const bool hasSucceeded =
        Robot(runner, screen, game.GetLoop(), "")
            .Play(ParseRobotScript(openHomeScreen + homeScreenScript + openOwnCatalog + script));
    if (!powerCutFolder.empty())
        std::filesystem::copy(dataFolder, powerCutFolder, std::filesystem::copy_options::recursive);
    return hasSucceeded;
}

}  // namespace

// The editor keeps unsaved work in a draft until the player saves or leaves the level.
TEST(UnsavedWorkTest, UnsavedLevelSurvivesTheEndOfTheGame) {
    TestFolder playerFolder;
    const std::string takeStart = R"(
        tap Hud/Objects/Add
        until window PlaceableSelectorWindow Opened within 5
        wait 0.3
        tap 388 250
        until in hand start within 5
    )";
    // The game ends while the player is still placing a second start. The draft contains the first one, which
    // is only replaced once the second has been placed.
    EXPECT_TRUE(Play(playerFolder / "", CreateLevel + "tap Modes/Objects" + takeStart + R"(
        wait 0.5
        tap Accept
        until placed 1 within 5
        wait 0.5
    )" + takeStart));
    // The game ends during a test run.
    EXPECT_TRUE(Play(playerFolder / "", R"(
        tap Levels
        until editing TileMode 10x10 within 10
        until placed 1 within 2
        expect not saved
        until shutter open within 5
        wait 0.5
        finger 1 640 360
        until in hand start at 4 4 within 2
        lift 1
        wait 0.3
        tap Accept
        wait 0.5
        tap Left/Add
        until editing TileMode 11x10 within 2
        tap Hud/Play
        until window ConfirmationPopup Opened within 5
        key Enter
        until scene LevelScene within 10
    )"));
    EXPECT_TRUE(Play(playerFolder / "", R"(
        tap Levels
        until editing TileMode 11x10 within 10
        until shutter open within 5
        wait 0.5
        tap Hud/Save
        until window LevelSaveDialog Opened within 5
        wait 0.5
        type One
        tap Save/Button
        until saved within 5
        wait 0.5
        tap Left/Add
        until editing TileMode 12x10 within 2
    )"));
    // Leaving the level leads to the list that shows it, even if a different garden was chosen on the home
    // screen.
    EXPECT_TRUE(Play(playerFolder / "", R"(
        tap Levels
        until editing TileMode 12x10 within 10
        until shutter open within 5
        wait 0.5
        tap Hud/Exit
        until window ConfirmationPopup Opened within 5
        key Enter
        until window LevelCatalogWindow Opened within 5
        until listed 1 within 2
    )",
                     R"(
        tap Stage/Garden
        wait 0.5
        key Down
        key Down
        key Enter
        wait 0.5
        ask reads Garden/Label 2 - The Garden Beyond
    )"));
    EXPECT_TRUE(Play(playerFolder / "", R"(
        tap Levels
        until listed 1 within 10
    )"));
}

TEST(UnsavedWorkTest, UnsavedMapSurvivesTheEndOfTheGame) {
    TestFolder playerFolder;
    const std::string takePortal = R"(
        tap Hud/Add
        until window PlaceableSelectorWindow Opened within 2
        wait 0.3
        tap 550 250
        until window ObjectEditorWindow Opened within 2
    )";
    EXPECT_TRUE(
        Play(playerFolder / "", OpenMapEditor + takePortal + "wait 0.3\ntap Accept\nwait 0.5" + takePortal));
    // The first portal is still where it was.
    EXPECT_TRUE(Play(playerFolder / "", OpenMapEditor + R"(
        finger 1 640 360
        until window ObjectEditorWindow Opened within 2
    )"));
    // The editor asks before closing, but only if work would be lost.
    const std::string openMapAndExit = R"(
        tap Buttons/Map
        until window MapEditorWindow Opened within 20
        wait 1
        tap Exit
    )";
    EXPECT_TRUE(Play(playerFolder / "", openMapAndExit + R"(
        until window ConfirmationPopup Opened within 5
        wait 0.5
        key Escape
        wait 1
        tap Save
        wait 1
    )"));
    EXPECT_TRUE(Play(playerFolder / "", openMapAndExit + "until scene ShowRoomScene within 10"));
}

TEST(UnsavedWorkTest, InterruptedOrFailedSaveKeepsTheNewestWork) {
    TestFolder playerFolder;
    EXPECT_TRUE(Play(playerFolder / "1", CreateLevel + R"(
        tap Top/Add
        until editing TileMode 10x11 within 2
        tap Hud/Save
        until window LevelSaveDialog Opened within 1
    )",
                     "", playerFolder / "2"));
    // The draft opens first, although the player chose the game's own levels. Leaving the draft leads to the
    // list of the game's levels.
    EXPECT_TRUE(Play(playerFolder / "2", OpenProductionLevels + R"(
        until editing TileMode 10x11 within 10
        until shutter open within 5
        wait 0.5
        tap Hud/Exit
        until window ConfirmationPopup Opened within 5
        key Enter
        until listed 12 within 5
    )"));
    // The player presses Exit with finger 1 and Save with finger 2. The save fails, because a file has the
    // name of the maps' folder, so the map editor still asks before closing.
    playerFolder.Write("3/MapEditor", "no folder");
    EXPECT_TRUE(Play(playerFolder / "3", OpenMapEditor + R"(
        tap Hud/Add
        until window PlaceableSelectorWindow Opened within 2
        wait 0.3
        tap 388 250
        until window ObjectEditorWindow Opened within 2
        wait 0.3
        tap Accept
        wait 0.3
        finger 1 54 54
        finger 2 1226 54
        wait 0.1
        lift 2
        lift 1
        until window ConfirmationPopup Opened within 1
    )",
                     "", playerFolder / "4"));
    EXPECT_TRUE(Play(playerFolder / "4", OpenMapEditor + R"(
        finger 1 640 360
        until window ObjectEditorWindow Opened within 2
    )"));
}

TEST(UnsavedWorkTest, ChangesOlderThanAFewSecondsSurviveAPowerCut) {
    TestFolder playerFolder;
    EXPECT_TRUE(Play(playerFolder / "1", OpenMapEditor + R"(
        tap Hud/Add
        until window PlaceableSelectorWindow Opened within 2
        wait 0.3
        tap 388 250
        until window ObjectEditorWindow Opened within 2
        wait 5
        drag 640 360 540 410 0.3
        wait 5
    )",
                     "", playerFolder / "2"));
    EXPECT_TRUE(Play(playerFolder / "2", CreateLevel + R"(
        tap Top/Add
        until editing TileMode 10x11 within 2
        wait 5
    )",
                     "", playerFolder / "3"));
    const std::string openSaveDialog = R"(
        tap Levels
        until editing TileMode 10x11 within 10
        until shutter open within 5
        wait 0.5
        tap Hud/Save
        until window LevelSaveDialog Opened within 5
        wait 0.5
    )";
    EXPECT_TRUE(Play(playerFolder / "3", openSaveDialog));
    // The level has never been saved, so the dialog doesn't offer "Copy".
    EXPECT_FALSE(Play(playerFolder / "3", openSaveDialog + "tap Copy"));
    // The object is still where the player dragged it to.
    EXPECT_TRUE(Play(playerFolder / "3", OpenMapEditor + R"(
        finger 1 590 440
        until window ObjectEditorWindow Opened within 2
    )"));
}

// The level is changed and saved while an older draft can't be read.
TEST(UnsavedWorkTest, AnUnreadableDraftNeverReplacesANewerSave) {
    TestFolder playerFolder;
    const std::string openSaveDialog = R"(
        tap Hud/Save
        until window LevelSaveDialog Opened within 5
        wait 0.5
    )";
    const std::string save = R"(
        tap Save/Button
        until not window LevelSaveDialog within 5
        wait 0.5
    )";
    EXPECT_TRUE(Play(playerFolder / "", CreateLevel + openSaveDialog + "type One\n" + save + R"(
        tap Top/Add
        until editing TileMode 10x11 within 2
    )"));
    const std::filesystem::path draft = playerFolder / "unsaved_level.json";
    std::filesystem::remove(draft);
    std::filesystem::create_directory(draft);
    Play(playerFolder / "", R"(
        tap Levels
        until window LevelCatalogWindow Opened within 10
        wait 0.5
        tap Level/Edit
        until editing TileMode 10x10 within 10
        until shutter open within 5
        wait 0.5
        tap Left/Add
        until editing TileMode 11x10 within 2
    )" + openSaveDialog + save);
    // The draft was moved aside, where it is kept but not opened.
    EXPECT_FALSE(std::filesystem::exists(draft));
    EXPECT_TRUE(std::filesystem::exists(draft.string() + ".damaged"));
    EXPECT_TRUE(Play(playerFolder / "", "tap Levels\nuntil listed 1 within 10"));
}

// The game asks even if it can't read the level to be replaced, because that level may still be intact.
TEST(UnsavedWorkTest, CopyAsksBeforeReplacingALevel) {
    TestFolder playerFolder;
    const std::string copy = OpenProductionLevels + R"(
        until listed 12 within 10
        until window LevelCatalogWindow Opened within 5
        wait 0.5
        tap Level/Edit
        until editing TileMode within 10
        wait 0.5
        ask do Copy current level (* -> Local)
        wait 1
    )";
    EXPECT_TRUE(Play(playerFolder / "", copy + "expect not window ConfirmationPopup"));
    const std::vector<std::filesystem::path> files(
        std::filesystem::directory_iterator(playerFolder / "LevelEditor"), {});
    for (const std::filesystem::path& file : files) {
        if (file.extension() != ".lv") continue;
        std::filesystem::remove(file);
        std::filesystem::create_directory(file);
    }
    EXPECT_TRUE(Play(playerFolder / "", copy + "expect window ConfirmationPopup Opened"));
}
