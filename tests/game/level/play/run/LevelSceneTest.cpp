/*
 * Plays levels in the running game, in steps of 0.02 seconds, and checks what comes of them:
 * outcomes, rewards, the way back to the map, the camera, the clock, the figure and the sounds. A
 * test asks for a level by a text request and waits with RunUntil for a text such as "hero 4 2
 * Idle". Then it acts, either by pressing keys through Input or by firing the models that the
 * level itself listens to. The wait has to come first, because the hero, the camera and the audio
 * of a level can be looked up only once its scene is there.
 */
#include "engine/graphics/VirtualCamera.h"
#include "engine/input/InputState.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/LayerNames.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/drawings/LevelDrawing.h"
#include "game/economy/inventory/IBoostsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/SceneToLevelModel.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/level/rewards/DropModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/player/PlayerModel.h"
#include "game/player/view/PlayerAudioBinder.h"
#include "game/player/view/PlayerVisualization.h"
#include "tests/game/level/GameOnMap.h"

#include <algorithm>

using namespace Quarro;

namespace {

struct LevelSceneTest : GameOnMap {
    // Looks the holder up anew at each call. What a test puts into it decides which level the next
    // "scene LevelScene" request plays.
    Scenes::Model::CrossSceneDataHolder& SceneData() {
        return Services().Get<Scenes::Model::CrossSceneDataHolder>();
    }
    // Returns the game time afterwards.
    double Run(double seconds) {
        // Input.EndFrame follows each step, so the game sees a key change during one whole step
        // before the input moves on. The sum of many 0.02 steps is rounded, so a long run can take
        // one step more than seconds / 0.02.
        for (double passed = 0; passed < seconds; passed += 0.02) {
            Game.GetLoop().Step(0.02);
            Input.EndFrame(0.02f);
        }
        return Clocks::Current().Now();
    }
    // The extra step after the release lets the game notice that the key is up. Without it, a
    // second Hold of the same key right afterwards could look like one long press.
    void Hold(Key key, double seconds) {
        Input.SetKey(key, true);
        Run(seconds);
        Input.SetKey(key, false);
        Run(0.02);
    }

    // Bound once, when the fixture is built on the map, and still used after a level has loaded.
    // This relies on the world keeping the same input system from scene to scene.
    InputState& Input = GetWorld().System<InputState>();
};

}  // namespace

TEST_F(LevelSceneTest, FaultyLevelsLeadBackToTheMap) {
    auto yard = Content.Load<LevelData>("levels/yard");
    // Each faulty level is a copy of the yard with one thing broken, so the loaded level stays
    // whole and an error can be traced to a single cause.
    auto levelWithoutStart = std::make_shared<LevelData>(*yard);
    levelWithoutStart->Static.Gateways.reset();
    levelWithoutStart->Static.Objects.clear();
    auto levelWithMissingCell = std::make_shared<LevelData>(*yard);
    levelWithMissingCell->Static.Tiles.pop_back();
    auto levelWithoutWorld = std::make_shared<LevelData>(*yard);
    levelWithoutWorld->Meta.World = {};
    struct {
        std::shared_ptr<const LevelData> Level;
        const char* Error;
    } faults[] = {{levelWithoutStart, "Start object is not found, can't run level"},
                  {levelWithMissingCell, "has more or fewer cells than its size"},
                  {levelWithoutWorld, "There is no level to play"},
                  {nullptr, "There is no level to play"}};
    for (const auto& fault : faults) {
        SceneData().LevelData = fault.Level;
        SceneData().PreviousScene = GameSceneEnum::MapScene;
        // Drops the errors of the previous fault. Two of the faults expect the same text, so an
        // old error could otherwise pass for a new one.
        Errors.clear();
        Ask("scene LevelScene");
        // The game starts out on the map, so waiting for the map alone could succeed before the
        // level was even tried. Seeing the level scene being entered first proves that the map is
        // there for the second time.
        RunUntil("entering LevelScene");
        RunUntil("scene MapScene\nshutter open");
        EXPECT_NE(Errors.find(fault.Error), std::string::npos) << Errors;
    }
}

// Once Pelko has died, he can't win any more. Once he has won, his death changes nothing.
TEST_F(LevelSceneTest, FirstOutcomeOfAnAttemptCounts) {
    Ask("level yard");
    RunUntil("scene LevelScene\nshutter open");
    RunUntil("hero 4 2 Idle");
    Container& services = Services();
    auto win = [&] { services.Get<LevelManagerModel>().CompleteLevel.Next(); };
    auto die = [&] {
        // CharacterContext is read again at each death instead of being kept, because a restart
        // lies between the two deaths in this test.
        services.Get<PlayerModel>().CharacterContext.Value()->Health->KillImmediate.Execute();
        // Gives the death about 35 steps, or 0.7 seconds, to take effect before the test goes on.
        for (double second = 0; second < 0.7; second += 0.02) Game.GetLoop().Step(0.02);
    };
    die();
    RunUntil("outcome Fail");
    // This win comes after the failure and must be ignored: the attempt still ends in a restart,
    // with no stars and no outcome.
    win();
    RunUntil("outcome None\nstars 0\nrestarts 1");
    RunUntil("hero 4 2 Idle");
    win();
    die();
    // Two more seconds give a wrong second restart the time to happen. The report must still say
    // "restarts 1", which is the restart from the first attempt.
    for (int frame = 0; frame < 100; ++frame) Game.GetLoop().Step(0.02);
    RunUntil("outcome Success\nstars 0\nrestarts 1");
    EXPECT_EQ(Errors, "");
}

TEST_F(LevelSceneTest, LostAttemptsAndTestRunsEarnNothing) {
    constexpr const char* LevelId = "081e694a-88a4-42de-83fd-2ea6dd14690d";
    auto& progress = Services().Get<ProgressModel>();
    auto& drops = Services().Get<DropModel>().DropState;
    // TryGet doesn't wait, so both toolsets must already be available while the game is still on
    // the map.
    IWalletToolset& wallet = **Services().Get<IWalletToolsetProvider>().GetToolsetAsync().TryGet();
    IBoostsToolset& boosts = **Services().Get<IBoostsToolsetProvider>().GetToolsetAsync().TryGet();
    // Collects whatever the level holds without walking to it. It first waits for the hero to
    // stand at the start and for the gold to be back at 0, so that nothing is collected into an
    // attempt that is just ending.
    auto collectAll = [&] {
        RunUntil("hero 13 5 Idle");
        RunUntil("gold 0 of");
        std::vector<std::string> objects;
        // Copies the ids first, so that Collect can change the drop state without disturbing a
        // loop over its objects.
        for (const auto& [id, drop] : drops.Objects) objects.push_back(id);
        for (const std::string& id : objects) drops.Collect(id);
        RunUntil("stars 3");
    };
    auto useShieldAndCountLeft = [&] {
        Services().Get<SceneToLevelModel>().UseBoost.Execute(BoostTypeEnum::Protection);
        return boosts.ObserveBoost(BoostTypeEnum::Protection).Value().Count();
    };
    Ask("earn Protection 2");
    Ask("level 09-make-way-for-the-box");
    // Two shields are earned, and each of the two attempts uses one: 2 - 1 = 1 is left after the
    // first, 1 - 1 = 0 after the second. Dying must not bring a used shield back.
    for (int shieldsLeft : {1, 0}) {
        collectAll();
        EXPECT_EQ(useShieldAndCountLeft(), shieldsLeft) << "the shield of the last attempt is gone";
        Services().Get<PlayerModel>().CharacterContext.Value()->Health->KillImmediate.Execute();
        RunUntil("outcome Fail");
        RunUntil("outcome None\nstars 0");
    }
    collectAll();
    // The third attempt is given up with all three stars in hand. Leaving with false counts as a
    // loss, so neither the stars nor the gold may reach the progress or the wallet.
    Services().Get<SceneToLevelModel>().Exit.Execute(false);
    RunUntil("scene MapScene\nshutter open");
    LevelProgressData levelProgress = *progress.GetLevelProgress(LevelId, true);
    // Three attempts were lost: two by a death, one by leaving. The count is higher, since each death counts
    // twice: when Pelko dies, and when the level restarts.
    EXPECT_GE(levelProgress.Attempts, 3);
    EXPECT_EQ(levelProgress.Stars, 0);
    EXPECT_FALSE(levelProgress.Completed());
    EXPECT_EQ(wallet.GetCurrency(CurrencyEnum::Gold).Value().Amount, 0);

    // Winning a test run from the editor earns nothing.
    auto testRun = std::make_shared<LevelData>(*SceneData().LevelData);
    testRun->EditorMode = true;
    SceneData().LevelData = testRun;
    Ask("scene LevelScene");
    collectAll();
    Services().Get<LevelManagerModel>().CompleteLevel.Next();
    RunUntil("window LevelResultWindow Opened");
    // The result window opens as after a normal win, but asking for the extra reward must be
    // refused too, or gold could be earned that way.
    EXPECT_FALSE(Services().Get<LevelUiModel>().GetExtraReward.Execute());
    EXPECT_EQ(wallet.GetCurrency(CurrencyEnum::Gold).Value().Amount, 0);
    EXPECT_FALSE(progress.GetLevelProgress(LevelId, true)->Completed());
    EXPECT_EQ(Errors, "");
}

TEST_F(LevelSceneTest, OnlyWonLevelsContinueTheStory) {
    // Leaves the same level twice, first as lost and then as won. The loss must lead to the plain
    // map, the win to the cutscene.
    for (bool isWon : {false, true}) {
        Ask("level 06-first-stone-last");
        RunUntil("hero 12 5 Idle");
        Services().Get<SceneToLevelModel>().Exit.Execute(isWon);
        RunUntil(isWon ? "cutscene the-map" : "scene MapScene");
    }
}

TEST_F(LevelSceneTest, DiggingNudgesTheCameraDown) {
    Ask("level yard");
    RunUntil("hero 4 2 Idle");
    auto& keys = GetWorld().System<InputState>();
    // Right is held until the hero reaches the next cell, not for a fixed time, so that he digs
    // from cell 5 2 however long the step there takes.
    keys.SetKey(Key::Right, true);
    RunUntil("hero 5 2");
    keys.SetKey(Key::Right, false);
    auto& view = *GetWorld().Scene().GetBelow<VirtualCamera>();
    keys.SetKey(Key::Down, true);
    RunUntil("Dig");
    // The camera must still be at rest when the digging starts, or the dip measured below could
    // come from something else.
    EXPECT_EQ(view.ShakeOffset, Vector2());
    float lowest = 0;
    // Watches 50 steps, which is one second. The offset must dip below -0.05, never move sideways,
    // and be back within 0.01 of zero at the end.
    for (int frame = 0; frame < 50; ++frame) {
        Game.GetLoop().Step(0.02);
        lowest = std::min(lowest, view.ShakeOffset.Y);
        EXPECT_EQ(view.ShakeOffset.X, 0);
    }
    EXPECT_LT(lowest, -0.05f);
    EXPECT_NEAR(view.ShakeOffset.Y, 0, 0.01f);
}

TEST_F(LevelSceneTest, CameraIgnoresHopsButFollowsPelkoToOtherFloors) {
    Ask("level yard");
    RunUntil("hero 4 2 Idle");
    const SceneObject& view = GetWorld().Scene().GetBelow<VirtualCamera>()->Object();
    // Lets the camera come to rest first, since its height now is what all later heights are
    // compared with.
    Run(1);
    const float startHeight = view.Position().Y;
    Input.SetKey(Key::Up, true);
    RunUntil("hero 4 3 Jumping");
    // Up stays held for this whole second, so the hero may hop more than once. The height is
    // checked after each step, because a short bounce of the camera would be missed by a single
    // check at the end.
    for (int frame = 0; frame < 50; ++frame) {
        Run(0.02);
        EXPECT_NEAR(view.Position().Y, startHeight, 0.02f);
    }
    Input.SetKey(Key::Up, false);
    Hold(Key::Right, 0.7);
    RunUntil("hero 6 2 Idle");
    RunUntil("camera 6 2");
    // The view follows him to a different floor.
    Hold(Key::Down, 0.4);
    RunUntil("hero 6 1 Idle");
    Run(2);
    // He has gone from row 2 to row 1, so the camera must end one unit lower. The two seconds
    // before this let its movement finish.
    EXPECT_NEAR(view.Position().Y, startHeight - 1, 0.05f);
}

TEST_F(LevelSceneTest, TimeStopsInAPauseDuringACallAndAfterAWin) {
    Ask("level yard");
    RunUntil("hero 4 2 Idle");
    Run(1);
    // The first run gives the clock 0.7 seconds to come to a stop. After that a whole second of
    // steps must not move it at all, hence the exact comparison.
    auto expectTimeStopped = [this] {
        const double stoppedTime = Run(0.7);
        EXPECT_EQ(Run(1), stoppedTime);
    };
    Hold(Key::Escape, 0.1);
    RunUntil("window PauseWindow Opened");
    expectTimeStopped();
    Hold(Key::Escape, 0.1);
    const double resumeTime = Run(0.7);
    // With the game resumed, a second of steps adds a second of game time. The margin of 0.03
    // leaves room for one extra step of 0.02 caused by rounding in Run.
    EXPECT_NEAR(Run(1), resumeTime + 1, 0.03);
    Phone.SetFocus(false);
    RunUntil("window PauseWindow Opened");
    // Getting the focus back must not resume the game by itself: time still stands until Escape is
    // pressed.
    Phone.SetFocus(true);
    expectTimeStopped();
    Hold(Key::Escape, 0.1);
    Run(0.7);
    Services().Get<LevelManagerModel>().CompleteLevel.Next();
    RunUntil("outcome Success");
    Run(0.5);
    expectTimeStopped();
}

TEST_F(LevelSceneTest, PelkosFigureAndSoundsFollowWhatHeDoes) {
    Ask("level yard");
    RunUntil("hero 4 2 Idle");
    Run(1);
    SceneObject& scene = GetWorld().Scene();
    SceneObject& figure = scene.GetBelow<PlayerVisualization>()->SkeletonView->Object();
    int steps = 0;
    const PlayerAudioBinder& playerAudio = *scene.GetBelow<PlayerAudioBinder>();
    // Holds the subscriptions until the test ends. If they were dropped inside the loop, no step
    // would be counted.
    std::vector<Subscription> subscriptions;
    // Each kind of ground has its own sounds.
    for (const Ref<AudioDirector>& ground :
         {playerAudio.Audio, playerAudio.EarthStepAudio, playerAudio.StoneStepAudio}) {
        subscriptions.push_back(ground->Model().Event.Subscribe(
            [&steps](AudioEventEnum event) { steps += event == AudioEventEnum::Step; }));
    }
    // The sign of the horizontal scale tells which way the figure looks: positive is right, and
    // walking left mirrors it.
    EXPECT_GT(figure.LocalScale().X, 0);
    Hold(Key::Left, 0.5);
    EXPECT_LT(figure.LocalScale().X, 0);
    EXPECT_GT(steps, 1);
    const SpriteRenderer& armor = figure.Find("Body/Armor")->Need<SpriteRenderer>();
    // Armor is drawn only while there is a sprite for it. It starts without one and gets one from
    // the added health.
    EXPECT_EQ(armor.Sprite, nullptr);
    Services().Get<PlayerModel>().CharacterContext.Value()->Health->AddHealth.Execute();
    Run(0.5);
    EXPECT_NE(armor.Sprite, nullptr);
}

// Pelko jumps below a stone: first it is in the cell right above him, then one cell higher. Each time, the
// top of his head should only just reach it.
TEST_F(LevelSceneTest, AJumpStretchesPelkoButNotIntoTheStoneAboveHim) {
    Ask("level yard");
    RunUntil("hero 4 2 Idle");
    SceneObject& scene = GetWorld().Scene();
    const SceneObject& head = *scene.GetBelow<PlayerVisualization>()->Head;
    SceneObject& roof = scene.AddChild("Roof");
    roof.SetLayer(LayerNames::Find("World"));
    roof.Add<BoxCollider>();
    // The stone's lower edge lies half a unit below its centre, at 2.5 and then at 3.5. The pivot
    // of the head should therefore peak near 2.5 - 0.37 = 2.13 and 3.5 - 0.37 = 3.13, give or take
    // 0.1.
    for (const float height : {3.0f, 4.0f}) {
        roof.SetPosition({4, height});
        Input.SetKey(Key::Up, true);
        Run(0.1);
        float highest = 0;
        for (int frame = 0; frame < 20; ++frame) {
            Run(0.02);
            highest = std::max(highest, head.Position().Y);
        }
        Input.SetKey(Key::Up, false);
        // From the pivot of Pelko's head to its top.
        constexpr float HeadTopOffset = 0.37f;
        EXPECT_NEAR(highest + HeadTopOffset, height - 0.5f, 0.1f);
        // Lets him land before the stone moves or the next jump begins.
        Run(1);
    }
}

TEST_F(LevelSceneTest, StepsSoundLikeTheVisibleGround) {
    Ask("level pit");
    RunUntil("hero 1 3 Idle");
    const PlayerAudioBinder& playerAudio = *GetWorld().Scene().GetBelow<PlayerAudioBinder>();
    std::string heardSteps;
    auto observeSteps = [&heardSteps](AudioDirector& ground, char sound) {
        return ground.Model().Event.Subscribe([&heardSteps, sound](AudioEventEnum event) {
            // Adds a letter only when the ground changes, so three steps on grass and two on earth
            // give "ge" rather than "gggee". The number of steps may thus vary without breaking
            // the test.
            if (event == AudioEventEnum::Step && !heardSteps.ends_with(sound)) heardSteps += sound;
        });
    };
    const Subscription grass = observeSteps(*playerAudio.Audio, 'g'),
                       earth = observeSteps(*playerAudio.EarthStepAudio, 'e');
    Hold(Key::Right, 0.6);
    EXPECT_EQ(heardSteps, "g");
    Hold(Key::Right, 1.5);
    RunUntil("hero 7 1 Idle");
    Hold(Key::Left, 0.8);
    // The exact "ge" also rules out a grass step after the first one on earth, which would make it
    // "geg".
    EXPECT_EQ(heardSteps, "ge");
}
