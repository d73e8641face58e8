/*
 * Runs the whole game on a simulated device and checks how the level scene starts and ends: faulty
 * levels lead back to the map, and the first outcome of an attempt stands. The fixture brings the
 * game to the open map before each test. From there a test sends requests with Ask and steps the
 * game with Until until the state report contains a text. Errors gathers the logged errors along
 * the way, so a test can demand a certain error or none at all.
 */
#include "engine/base/Log.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/scene/ScriptRequests.h"
#include "engine/scene/StateReport.h"
#include "engine/scene/Wiring.h"
#include "game/app/GameProgram.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/level/run/LevelManagerModel.h"
#include "game/player/PlayerModel.h"
#include "tests/engine/data/TestFolder.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// The whole game on its map, and a small level that lies beside this test.
struct LevelSceneTest : testing::Test {
    LevelSceneTest() {
        // Listening starts after the members are built, so errors logged while the game is being
        // constructed aren't collected.
        _listener = Log::Listen([this](const LogLine& line) {
            if (line.Level >= LogLevel::Error) Errors += line.Text + "\n";
        });
        Ask("returning");
        Until("scene MapScene\nshutter open");
    }
    // The listener holds a pointer to this fixture, so it has to go before Errors and the game are
    // destroyed.
    ~LevelSceneTest() override { Log::StopListening(_listener); }

    World& GetWorld() { return Game.GetLoop().GetWorld(); }
    // Looks before the first step, so a text that is already there takes no time. It gives up
    // after 600 steps, which are 12 seconds of game time, and prints the report. A text with line
    // breaks matches only lines that follow each other in the report.
    void Until(const std::string& text) {
        auto isThere = [&] { return GetWorld().System<StateReport>().Text().find(text) != std::string::npos; };
        for (int frame = 0; frame < 600 && !isThere(); ++frame) Game.GetLoop().Step(0.02);
        EXPECT_TRUE(isThere()) << text << " in\n" << GetWorld().System<StateReport>().Text();
    }
    void Ask(const char* request) { EXPECT_TRUE(GetWorld().System<ScriptRequests>().Ask(request)); }
    // Asks the container of the current scene at each call, since the scene changes between the
    // faults.
    Scenes::Model::CrossSceneDataHolder& Next() {
        return Wiring::Of(GetWorld().Scene()).Get<Scenes::Model::CrossSceneDataHolder>();
    }

    // The order matters: the device keeps its data in the folder and the game uses the device, so
    // each is built before, and destroyed after, what depends on it.
    TestFolder Folder;
    Assets Content{"assets", "tests/game/level/run/assets"};
    SimulatedDevice Device{Folder / "data"};
    GameProgram Game{Device, Workers::Mode::Repeatable};
    std::string Errors;

private:
    int _listener;
};

}  // namespace

TEST_F(LevelSceneTest, WhoeverGoesToAFaultyLevelIsBackOnTheMap) {
    auto yard = Content.Load<LevelData>("levels/yard");
    auto noStart = std::make_shared<LevelData>(*yard);
    // Clears the gateways as well as the objects, so that nothing is left to start from.
    noStart->Static.Gateways.reset();
    noStart->Static.Objects.clear();
    auto tooFewCells = std::make_shared<LevelData>(*yard);
    tooFewCells->Static.Tiles.pop_back();
    auto noWorld = std::make_shared<LevelData>(*yard);
    noWorld->Meta.World = {};
    struct {
        std::shared_ptr<const LevelData> Level;
        const char* Error;
    } faults[] = {{noStart, "Start object is not found, can't run level"},
                  {tooFewCells, "has more or fewer cells than its size"},
                  {noWorld, "There is no level to play"},
                  {nullptr, "There is no level to play"}};
    for (const auto& fault : faults) {
        Next().LevelData = fault.Level;
        Next().PreviousScene = GameSceneEnum::MapScene;
        Errors.clear();
        Ask("scene LevelScene");
        // The report already names the map before the request takes effect. Without this line the
        // next wait could end at once.
        Until("entering LevelScene");
        Until("scene MapScene\nshutter open");
        EXPECT_NE(Errors.find(fault.Error), std::string::npos) << Errors;
    }
}

// He may fall to his death from the exit's rope, and has won all the same; and who was beaten doesn't win any more.
TEST_F(LevelSceneTest, TheFirstOutcomeOfATryCounts) {
    Ask("level yard");
    Until("scene LevelScene\nshutter open");
    Until("hero 4 2 Idle");
    Container& level = Wiring::Of(GetWorld().Scene());
    auto win = [&] { level.Get<LevelManagerModel>().CompleteLevel.Next(); };
    auto die = [&] {
        // Finds the character anew, as the second death happens after a restart.
        level.Get<PlayerModel>().CharacterContext.Value()->Health->KillImmediate.Execute();
        for (double second = 0; second < 0.7; second += 0.02) Game.GetLoop().Step(0.02);
    };
    die();
    Until("outcome Fail");
    win();
    Until("outcome None\nstars 0\nrestarts 1");
    Until("hero 4 2 Idle");
    win();
    die();
    // Waits two seconds for a restart that must not come: after a win, the count stays at the 1
    // from the first attempt.
    for (int frame = 0; frame < 100; ++frame) Game.GetLoop().Step(0.02);
    Until("outcome Success\nstars 0\nrestarts 1");
    EXPECT_EQ(Errors, "");
}
