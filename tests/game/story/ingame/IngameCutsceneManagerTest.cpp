/*
 * Checks how cutscenes within a level share Pelko and the camera: who waits, who begins, and when
 * the player gets control back. The fixture binds its own models and lets the real installer
 * create the manager. `Play` hands over a cutscene whose callbacks append to `Events`, and
 * `Update` clears that text before it advances the manager by one frame. What happens between two
 * updates must therefore be read from `Events` before the next `Update`. The last test uses the
 * whole game loop instead, because it depends on real button input and elapsed time.
 */
#include "engine/inject/Construct.h"
#include "game/app/App.h"
#include "game/input/InputModel.h"
#include "game/input/InputSource.h"
#include "game/level/LevelManagerModel.h"
#include "game/player/CharacterPhysicsSettings.h"
#include "game/player/PlayerModel.h"
#include "game/story/ingame/IngameCutsceneInstaller.h"
#include "game/story/ingame/IngameCutsceneManager.h"

#include <algorithm>

#include <gtest/gtest.h>

using namespace Quarro;
using enum TargetConflictResolutionModeEnum;

namespace {

constexpr auto Pelko = CutsceneTargetEnum::Player, LevelCamera = CutsceneTargetEnum::Camera;

// Plays cutscenes that record in `Events` what happens to them. One named "a" records "a begins", then "a" in
// each update, then "a ends".
struct IngameCutsceneManagerTest : testing::Test {
    IngameCutsceneManagerTest() {
        Services.Bind<World>().To(Game.GetLoop().GetWorld());
        Services.Bind<AppModel>().To(App::Model());
        Services.Bind<LevelManagerModel>().To(Level);
        Services.Bind<InputModel>().To(Input);
        Services.Bind<PlayerModel>().To(Player);
        Services.Bind<CharacterPhysicsSettings>().To(Settings);
        Installers::IngameCutsceneInstaller().InstallBindings(Services);
    }

    IngameCutsceneManager& Manager() { return Services.Get<IngameCutsceneManager>(); }
    Held<IngameCutscene> Play(const std::string& name, std::vector<CutsceneTargetEnum> targets,
                              TargetConflictResolutionModeEnum mode = Wait) {
        // The callbacks run long after `Play` has returned, so they keep their own copy of the
        // text.
        auto record = [this, name](const char* phase) {
            return [this, text = name + phase + " "](IngameCutscene&) { Events += text; };
        };
        // The fields are initialized in the order written, so `targets` is counted before it is
        // moved away in the last one.
        Held<IngameCutscene> cutscene = Manager().Factory().CreateCustomCutscene(
            {.TakePlayerControl = std::ranges::count(targets, Pelko) > 0,
             .OnBegin = record(" begins"),
             .OnTick = record(""),
             .OnComplete = record(" ends"),
             .Targets = std::move(targets)});
        Manager().PlayCutscene(cutscene, mode);
        return cutscene;
    }
    // Returns what the cutscenes recorded in this update.
    std::string Update() {
        Events.clear();
        Manager().UpdateCutscenes(0.02f, 0.02f);
        return Events;
    }

    App Game{Workers::Mode::Repeatable};
    LevelManagerModel Level;
    InputModel Input;
    PlayerModel Player{Input};
    CharacterPhysicsSettings Settings;
    std::string Events;
    // Declared last, so the container is destroyed before the models that are bound to it.
    Container Services;
};

}  // namespace

TEST_F(IngameCutsceneManagerTest, CutscenesWaitForTakenTargetsUnlessTheyInterrupt) {
    Held<IngameCutscene> first = Play("first", {Pelko});
    Held<IngameCutscene> second = Play("second", {Pelko, LevelCamera});
    Play("third", {LevelCamera});
    EXPECT_EQ(Events, "");
    // "second" needs both targets and waits for Pelko. While it waits, it doesn't reserve the
    // camera, so "third" can begin before it.
    EXPECT_EQ(Update(), "first begins third begins ");
    EXPECT_TRUE(Manager().IsPlaying().Value());
    // The cutscene that began last is updated first.
    EXPECT_EQ(Update(), "third first ");
    first->Stop();
    // Pelko is free now, but "second" still waits, because "third" holds the camera.
    EXPECT_EQ(Update(), "third ");

    Play("hasty", {LevelCamera}, Interrupt);
    // "third " is left from the update above. The interrupting cutscene begins inside
    // `PlayCutscene`, without waiting for an update, and "third" isn't ended by it: both are
    // updated from then on.
    EXPECT_EQ(Events, "third hasty begins ");
    EXPECT_EQ(Update(), "hasty third ");
    EXPECT_TRUE(Player.Input.IsControllable.Value());
}

TEST_F(IngameCutsceneManagerTest, ReloadStopsPlayingCutscenesAndDropsWaitingOnes) {
    Held<IngameCutscene> playing = Play("playing", {Pelko});
    Play("waiting", {Pelko});
    Update();
    EXPECT_FALSE(Player.Input.IsControllable.Value());
    Events.clear();
    Level.OnReload.Next();
    // The end is reported during the reload itself. "waiting" never began, so it reports no end,
    // and the empty update below shows that it doesn't take the freed Pelko either.
    EXPECT_EQ(Events, "playing ends ");
    EXPECT_TRUE(Player.Input.IsControllable.Value());
    EXPECT_EQ(Update(), "");
    EXPECT_FALSE(Manager().IsPlaying().Value());
}

// Stopping a cutscene that never began must not end another one's control of Pelko.
TEST_F(IngameCutsceneManagerTest, StoppingAWaitingCutsceneDoesNotReleasePelko) {
    Held<IngameCutscene> playing = Play("playing", {Pelko});
    Held<IngameCutscene> waiting = Play("waiting", {Pelko});
    Update();
    waiting->Stop();
    EXPECT_FALSE(Player.Input.IsControllable.Value());
    playing->Stop();
    // Pelko is free again, so "waiting" would begin here if `Stop` had left it in the queue.
    EXPECT_EQ(Update(), "");
    EXPECT_TRUE(Player.Input.IsControllable.Value());
}

// When Pelko celebrates an object that he has found, even a short press ends the celebration, but not before
// 0.4 seconds have passed (`UninterruptablePeriod`). If the press was a jump, he then jumps.
TEST_F(IngameCutsceneManagerTest, ShortPressesInterruptACollectCutscene) {
    InputSource buttons;
    Subscription source = Input.BindSource(buttons);
    auto runFor = [this](double seconds) {
        // The margin of 0.01, half a frame, absorbs rounding errors, so 0.1 seconds are exactly
        // five frames.
        for (double left = seconds; left > 0.01; left -= 0.02) Game.GetLoop().Step(0.02);
    };
    for (bool isJump : {true, false}) {
        Manager().PlayCutscene(Manager().Factory().CreateCollectCutscene({.FindEmotion = EmoTypeEnum::Sniff}),
                               Interrupt);
        runFor(0.1);
        auto jump = MakeHeld<JumpInputCommand>();
        if (isJump) {
            buttons.Command.Set(jump);
        } else {
            // The button is released again long before the 0.4 seconds are over, so the press has
            // to be remembered until then.
            buttons.Direction.Set(DirectionEnum::Right);
            runFor(0.04);
            buttons.Direction.Set(DirectionEnum::None);
        }
        runFor(0.2);
        // 0.3 seconds have passed after a jump and 0.34 after a step to the right, both less than
        // 0.4. The next 0.12 seconds bring them to 0.42 and 0.46.
        EXPECT_FALSE(Player.Input.IsControllable.Value());
        runFor(0.12);
        EXPECT_TRUE(Player.Input.IsControllable.Value());
        // After a jump, the command must still be there and unprocessed, so that Pelko can carry
        // it out. In the other round it was never sent, so the right side is false.
        EXPECT_EQ(isJump, !jump->IsProcessed() && Player.Input.Command().Value() == jump);
        Manager().StopAllCutscenes();
    }
}
