/*
 * Plays the real "player/Pelko" template in a game loop. The first test sets animator parameters
 * and checks the state they lead to, and the second plays clips directly and counts the step
 * sounds that reach the audio director.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/Figure.h"
#include "engine/base/Log.h"
#include "engine/inject/Container.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Template.h"
#include "game/player/view/CharacterAudioEventBinder.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Pelko, EntersTheMatchingAnimatorState) {
    Assets content("assets");
    Loop game(Workers::Mode::Repeatable);
    Container services;
    std::string errors;
    // Collects whatever is logged during the test, so that a problem in the template fails it at
    // the end even if the states are right.
    int listener = Log::Listen([&](const LogLine& line) { errors += line.Text; });
    auto& pelko = *content.Load<Template>("player/Pelko")
                       ->Instantiate(game.GetWorld().Scene(), services)
                       .Get<Animator>();
    struct Step {
        // Triggers and parameters, written like conditions: "Jump", "!IsRunning", "XVelocity = 1".
        std::vector<std::string> Set;
        double Seconds;
        std::string State;
    };
    // The steps are one continuous story: each starts from the state and the parameters that the
    // one before left behind, so their order matters. An empty set only lets time pass, as when
    // `Fall` becomes `FallFar` after another second.
    for (const Step& step : std::vector<Step>{
             {{"Respawn", "IsOnGround"}, 0.1, "Respawn"},
             {{}, 0.5, "Stand"},
             {{"IsRunning", "XVelocity = 1"}, 0.1, "Run"},
             {{"XVelocity = 0.3"}, 0.1, "Trot"},
             {{"XVelocity = 1"}, 0.1, "Run"},
             {{"TurnLeft"}, 0.05, "Turn"},
             {{}, 0.3, "Run"},
             {{"XVelocity = -0.5"}, 0.1, "Skid"},
             {{"XVelocity = 1"}, 0.6, "Run"},
             {{"Jump", "!IsOnGround", "!IsRunning"}, 0.1, "Jump"},
             {{"TurnRight"}, 0.1, "Jump"},
             {{"IsFalling"}, 0.1, "Fall"},
             {{}, 1, "FallFar"},
             {{"!IsFalling", "IsOnGround"}, 0.1, "Land"},
             {{}, 0.4, "Stand"},
             {{"IsDigging", "DigState = 1"}, 0.1, "DigSide"},
             {{"DigState = 2"}, 0.1, "DigDown"},
             {{"!IsDigging"}, 0.1, "Stand"},
             {{"IsFlying", "!IsOnGround"}, 0.1, "Fly"},
             {{"!IsFlying", "IsFalling"}, 0.1, "Fall"},
             {{"Damage", "!IsFalling"}, 0.1, "Hurt"},
             {{}, 0.6, "Beaten"},
             {{"Respawn", "IsOnGround"}, 0.1, "Respawn"},
             {{"IsPulledUp"}, 0.1, "RopeIn"},
             {{}, 3, "RopeUp"},
             {{"!IsPulledUp", "ForceRunType = 2"}, 0.4, "SniffAlong"},
             {{"ForceRunType = 0"}, 0.1, "Stand"},
             {{"Happy"}, 0.1, "Cheer"},
             {{"NoSide"}, 0.1, "NoSide"},
         }) {
        for (std::string name : step.Set) {
            // A bare name gives 1 and a leading "!" gives 0. Triggers and flags are set as numbers
            // too, so one call serves all kinds.
            float value = name[0] != '!';
            if (!value) name.erase(0, 1);
            if (std::size_t sign = name.find(" = "); sign != std::string::npos) {
                // The number has to be read before the name is cut. In "XVelocity = 0.3" the sign
                // is found at 9, the number starts at 12, and the name keeps its first 9
                // characters.
                value = std::stof(name.substr(sign + 3));
                name.resize(sign);
            }
            pelko.SetFloat(AnimatorKey(name), value);
        }
        for (double time = 0; time < step.Seconds; time += 0.02) game.Step(0.02);
        EXPECT_EQ(pelko.State().Name(), step.State) << testing::PrintToString(step.Set);
    }
    // The listener writes to the local `errors`, so it has to be removed before the test returns.
    Log::StopListening(listener);
    EXPECT_EQ(errors, "");
}

// Cutscenes play his clips directly, without his `Animator`'s parameters.
TEST(Pelko, MakesStepSoundsInCutscenes) {
    Assets content("assets");
    Loop game(Workers::Mode::Repeatable);
    Container services;
    SceneObject& stage = game.GetWorld().Scene().AddChild("Stage");
    // The stage stays inactive until the binder has its director and its events, so that it
    // doesn't become active half set up.
    stage.SetActive(false);
    SceneObject& pelko = content.Load<Template>("player/Pelko")->Instantiate(stage, services);
    pelko.Add<Quarro::AnimationCharacterAudioEventExposer>();
    auto& director = pelko.Add<Quarro::AudioDirector>();
    auto& binder = pelko.Add<Quarro::CharacterAudioEventBinder>();
    binder.AudioDirector = director;
    binder.EventsToBind = {Quarro::CharacterAudioEventEnum::Step};
    stage.SetActive(true);

    int steps = 0;
    Subscription subscription = director.Model().Event.Subscribe(
        [&](Quarro::AudioEventEnum event) { steps += event == Quarro::AudioEventEnum::Step; });
    auto countSteps = [&](const char* clip) {
        // Starts again from 0, so that the steps of the previous clip aren't counted.
        steps = 0;
        pelko.Get<Figure>()->Play(0, clip, true);
        // 60 frames of 0.02 seconds make 1.2 seconds.
        for (int frame = 0; frame < 60; ++frame) game.Step(0.02);
        return steps;
    };
    // In 1.2 seconds, "Trot" plays twice, with two steps each time.
    EXPECT_EQ(countSteps("Trot"), 4);
    // "Run" must give more steps than "Trot" in the same time, and "Sniff" none at all.
    EXPECT_GT(countSteps("Run"), 4);
    EXPECT_EQ(countSteps("Sniff"), 0);
}
