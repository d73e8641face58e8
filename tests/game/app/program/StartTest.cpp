#include "engine/data/Assets.h"
#include "engine/data/SafeFile.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/scripts/ScriptRequests.h"
#include "engine/scripts/StateReport.h"
#include "game/app/program/GameProgram.h"
#include "game/app/storage/PersistentEncryptedObjectStorage.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/level/cameras/CameraTarget.h"
#include "game/map/progress/ProgressManager.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// The player's folder and additional content, as they are before the game starts. Files in `Content` take
// precedence over the game's own.
struct InitialFiles {
    TestFolder Player, Content;

    void Corrupt(const std::string& asset, const std::string& from, const std::string& to) const {
        std::string text = SafeFile::Read("assets/" + asset).value();
        Content.Write(asset, text.replace(text.find(from), from.size(), to));
    }
    // Saves progress in the first stage.
    void SaveProgress(const std::function<void(MapProgressData&)>& change) const {
        Assets assets("assets");
        SimulatedDevice device(Player / "");
        PersistentEncryptedObjectStorage storage;
        storage.Construct(device);
        MapProgressData record = MapProgressData::GenerateNew("storage_1v1");
        change(record);
        storage.WriteAsync(record.ProgressId, record, ProgressManager::EncryptionKey());
    }
};

// Runs the game until its state report contains `expectedText`, for half a minute at most. Returns the
// report.
std::string PlayUntil(const std::string& playerFolder, const std::string& contentFolder,
                      const std::string& expectedText) {
    Assets assets("assets", contentFolder);
    SimulatedDevice device(playerFolder);
    GameProgram game(device, Workers::Mode::Repeatable);
    World& world = game.GetLoop().GetWorld();
    // The player has been through the tutorial and heard the whole story, so he goes straight to the map.
    world.System<ScriptRequests>().Ask("returning told");
    std::string state;
    for (int frame = 0; frame < 1800 && state.find(expectedText) == std::string::npos; ++frame) {
        game.GetLoop().Step(1.0 / 60);
        state = world.System<StateReport>().Text();
    }
    return state;
}

}  // namespace

TEST(StartTest, ReachesAMapOrTheHomeScreenDespiteFaultyFiles) {
    constexpr const char *FirstGarden = "map stage1 ready", *SecondGarden = "map stage2 ready",
                         *HomeScreen = "scene ShowRoomScene\nshutter open";
    struct Case {
        const char* Fault;
        std::function<void(const InitialFiles&)> MakeFault;
        const char* Expected;
    };
    const Case cases[] = {
        {"a typo in a level",
         [](const InitialFiles& files) { files.Corrupt("levels/16-straight-down.txt", "A door", "A dor"); },
         FirstGarden},
        {"a level without an id",
         [](const InitialFiles& files) { files.Corrupt("levels/16-straight-down.txt", "id: ", "ix: "); },
         FirstGarden},
        {"a map whose progress has no name",
         [](const InitialFiles& files) {
             files.Corrupt("catalogs/Production.json", R"("ProgressId": "storage_1v1", )", "");
         },
         FirstGarden},
        {"a map of no stage",
         [](const InitialFiles& files) { files.Corrupt("maps/Stage1.txt", "stage: stage1", "stage: stage"); },
         SecondGarden},
        {"no map at all",
         [](const InitialFiles& files) {
             files.Corrupt("maps/Stage1.txt", "stage: stage1", "stage: stage");
             files.Corrupt("maps/Stage2.txt", "stage: stage2", "stage: stage");
         },
         HomeScreen},
        {"a ruin in an unknown state",
         [](const InitialFiles& files) {
             files.SaveProgress([](MapProgressData& record) {
                 record.Ruins.push_back({"garden-ruin-1", static_cast<RuinProgressStateEnum>(7)});
             });
         },
         FirstGarden},
        {"an open cell far off the map",
         [](const InitialFiles& files) {
             files.SaveProgress([](MapProgressData& record) {
                 record.OpenedCells.push_back({30000, 30000});
             });
         },
         FirstGarden},
        {"preferences that can't be read",
         [](const InitialFiles& files) { files.Player.Write("preferences/in", "x"); }, FirstGarden},
        {"a file in place of the levels' folder",
         [](const InitialFiles& files) { files.Player.Write("LevelEditor", "x"); }, FirstGarden},
        {"a file in place of the maps' folder",
         [](const InitialFiles& files) { files.Player.Write("MapEditor", "x"); }, FirstGarden},
    };
    for (const Case& faultCase : cases) {
        SCOPED_TRACE(faultCase.Fault);
        InitialFiles files;
        faultCase.MakeFault(files);
        const std::string state = PlayUntil(files.Player / "", files.Content / "", faultCase.Expected);
        EXPECT_NE(state.find(faultCase.Expected), std::string::npos) << state;
        // The files that some cases put into the player's folder must not be overwritten.
        for (const char* keptFile : {"preferences/in", "LevelEditor", "MapEditor"}) {
            const std::string path = files.Player / keptFile;
            EXPECT_TRUE(!std::filesystem::is_regular_file(path) || SafeFile::Read(path) == "x") << keptFile;
        }
    }
}

// Without these databases, the player's possessions would be read as empty, and saved that way.
TEST(StartTest, ReadsNoSavedDataWithoutTheDatabasesItNeeds) {
    for (const char* list : {"StagesDatabase", "WorldsDatabase", "BoostsDatabase"}) {
        InitialFiles files;
        files.Content.Write("Databases/" + std::string(list) + ".json", "");
        EXPECT_THROW(PlayUntil(files.Player / "", files.Content / "", "map stage1 ready"),
                     std::runtime_error);
        EXPECT_TRUE(std::filesystem::is_empty(files.Player / "")) << list;
    }
}

// Without a network, the camera size falls back to its default. The map must wait for that, or the player
// would see the camera zoom.
TEST(StartTest, OpensTheMapAtTheDefaultCameraSizeWithoutANetwork) {
    InitialFiles files;
    files.Content.Write("stand-ins/RemoteConfig.json", R"({"ArrivesAfterSeconds": 1000})");
    Assets assets("assets", files.Content / "");
    SimulatedDevice device(files.Player / "");
    GameProgram game(device, Workers::Mode::Repeatable);
    World& world = game.GetLoop().GetWorld();
    world.System<ScriptRequests>().Ask("returning told");
    const CameraTarget* mapCamera = nullptr;
    for (int frame = 0; frame < 600 && !mapCamera; ++frame) {
        game.GetLoop().Step(1.0 / 60);
        mapCamera = world.Scene().GetBelow<CameraTarget>();
    }
    ASSERT_TRUE(mapCamera);
    // The default of the remote variable `MapCameraSize`.
    EXPECT_EQ(mapCamera->OrthoSize.Value(), 1.8f);
}

TEST(StartTest, RunsWithoutAWritableFolderAndTellsThePlayer) {
    const std::string state = PlayUntil("/dev/null/Pelko", "", "window ConfirmationPopup Opened");
    EXPECT_NE(state.find("window ConfirmationPopup Opened"), std::string::npos) << state;
    EXPECT_NE(state.find("map stage1"), std::string::npos) << state;
}

// When a map is loaded, the stars of all other stages are counted again from the progress on their maps. The
// number in the wallet can't be trusted: it may include stars from maps that the player has made.
TEST(StartTest, CountsTheStarsOfCompletedStages) {
    InitialFiles files;
    files.SaveProgress([](MapProgressData& record) {
        record.Unlocked = true;
        record.Levels.push_back(LevelProgressData::CreateCompleted("some level", 2, 1, true));
        record.Portal = {true, {CurrencyEnum::Stage1_Artifact, 8, 8}};
    });
    const std::string state = PlayUntil(files.Player / "", "", "map stage2 ready");
    EXPECT_NE(state.find("purse Stage1_Star 2"), std::string::npos) << state;
}
