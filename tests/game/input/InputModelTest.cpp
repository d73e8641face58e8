#include "game/app/App.h"
#include "game/input/ControllableInputModel.h"
#include "game/input/InputModel.h"
#include "game/input/InputSource.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;
using enum SystemInputEnum;

namespace {

struct InputModelTest : testing::Test {
    InputModelTest() {
        Input.SystemInput()
            .Subscribe([this](SystemInputEnum input) { SystemInputs.push_back(input); })
            .Detach();
    }

    void RunFrames(int count = 1) {
        while (count-- > 0) Game.GetLoop().Step(0.02);
    }

    App Game{Workers::Mode::Repeatable};
    std::vector<SystemInputEnum> SystemInputs;
    InputModel Input;
    InputSource Pad, Screen;
};

struct Blocker : IControlBlocker {
    explicit Blocker(bool showsControls) : ShowsControls(showsControls) {}
    bool IsControlsVisible() const override { return ShowsControls; }
    bool ShowsControls;
};

}  // namespace

TEST_F(InputModelTest, InputFromAllSourcesIsMerged) {
    Subscription pad = Input.BindSource(Pad);
    Subscription screen = Input.BindSource(Screen);
    Screen.Direction.Set(DirectionEnum::Left);
    EXPECT_EQ(Input.Direction().Value(), DirectionEnum::Left);
    Pad.Direction.Set(DirectionEnum::Down);
    EXPECT_EQ(Input.Direction().Value(), DirectionEnum::Down);
    Pad.Direction.Set(DirectionEnum::None);
    EXPECT_EQ(Input.Direction().Value(), DirectionEnum::Left);

    Pad.Raw.Set({0.3f, -0.9f});
    Screen.Raw.Set({-0.5f, 0.2f});
    EXPECT_EQ(Input.Raw().Value(), Vector2(-0.5f, -0.9f));

    // After a source is unbound, its last values stay until another source changes.
    screen.Dispose();
    EXPECT_EQ(Input.Direction().Value(), DirectionEnum::Left);
    Pad.Raw.Set({0, 0.1f});
    EXPECT_EQ(Input.Raw().Value(), Vector2(0, 0.1f));
}

TEST_F(InputModelTest, PendingCommandsTakePrecedence) {
    Subscription pad = Input.BindSource(Pad);
    Subscription screen = Input.BindSource(Screen);
    auto jump = MakeHeld<JumpInputCommand>();
    auto action = MakeHeld<ActionInputCommand>();
    action->Process();
    Pad.Command.Set(action);
    Screen.Command.Set(jump);
    EXPECT_EQ(Input.Command().Value(), Held<InputCommand>(jump));
    jump->Process();
    Pad.Command.Set(MakeHeld<LeftInputCommand>());
    EXPECT_TRUE(As<LeftInputCommand>(Input.Command().Value()));
    // With no command pending, the source that was bound last takes precedence.
    Pad.Command.Set(action);
    EXPECT_TRUE(As<JumpInputCommand>(Input.Command().Value()));
}

TEST_F(InputModelTest, CommandsStayPendingForTheirLifetime) {
    auto left = MakeHeld<LeftInputCommand>();
    auto jump = MakeHeld<JumpInputCommand>();
    auto down = MakeHeld<DownInputCommand>();
    Subscription holding = App::FrameScheduler().Subscribe([&] { down->KeepAlive(); });
    // `left` has a lifetime of 0, but still lasts for two frames, so that at least one fixed step sees it.
    // `jump` has a lifetime of 0.07 s, so it lasts for four.
    RunFrames();
    EXPECT_FALSE(left->IsProcessed());
    RunFrames();
    EXPECT_TRUE(left->IsProcessed());
    EXPECT_FALSE(jump->IsProcessed());
    RunFrames(2);
    EXPECT_TRUE(jump->IsProcessed());

    EXPECT_FALSE(down->IsProcessed());
    holding.Dispose();
    RunFrames(3);
    EXPECT_TRUE(down->IsProcessed());

    jump->KeepAlive();
    EXPECT_TRUE(jump->IsProcessed());
    jump->Recover();
    RunFrames(3);
    EXPECT_FALSE(jump->IsProcessed());
    RunFrames();
    EXPECT_TRUE(jump->IsProcessed());
}

TEST_F(InputModelTest, TapOnDownCountsUntilPelkoDigs) {
    Subscription pad = Input.BindSource(Pad);
    ControllableInputModel pelko(Input);
    // Taps "down" for one frame, and returns how long Pelko sees it as held. He starts to prepare at
    // `prepareTime` and to dig at `digTime`. All times are in hundredths of a second; -1 means never.
    auto heldCentiseconds = [&](int prepareTime, int digTime) {
        Pad.Direction.Set(DirectionEnum::Down);
        Pad.Presses.Next({DirectionEnum::Down});
        int time = 0;
        for (; time < 100 && pelko.Direction().Value() == DirectionEnum::Down; time += 2) {
            if (time == prepareTime) pelko.IsPreparingToDigDown.Set(true);
            if (time == digTime) pelko.IsPreparingToDigDown.Set(false);
            RunFrames();
            Pad.Direction.Set(DirectionEnum::None);
        }
        pelko.IsPreparingToDigDown.Set(false);
        return time;
    };
    // A tap counts for 0.2 s at most, or for 0.5 s if Pelko is preparing to dig by then.
    EXPECT_NEAR(heldCentiseconds(-1, -1), 20, 2);
    EXPECT_NEAR(heldCentiseconds(2, 8), 8, 2);
    EXPECT_NEAR(heldCentiseconds(16, 36), 36, 2);
    EXPECT_NEAR(heldCentiseconds(2, -1), 50, 2);
}

TEST_F(InputModelTest, PassingOverDownDoesNotDig) {
    Subscription pad = Input.BindSource(Pad);
    ControllableInputModel pelko(Input);
    for (bool isTapped : {false, true}) {
        Pad.Direction.Set(DirectionEnum::Down);
        if (isTapped) Pad.Presses.Next({DirectionEnum::Down});
        pelko.IsPreparingToDigDown.Set(true);
        Pad.Direction.Set(DirectionEnum::Left);
        // A tap on "down" is extended, so it still counts beside "left". If the thumb only passed over
        // "down", Pelko gets no direction until he has given up the dig.
        EXPECT_EQ(pelko.Direction().Value(),
                  isTapped ? DirectionEnum::Left | DirectionEnum::Down : DirectionEnum::None);
        pelko.IsPreparingToDigDown.Set(false);
        EXPECT_EQ(pelko.Direction().Value(), DirectionEnum::Left);
    }
}

TEST_F(InputModelTest, RichActionButtonDoesWhatItIsSetTo) {
    Subscription pad = Input.BindSource(Pad);
    Pad.SystemInput.Next(RichAction);
    EXPECT_THAT(SystemInputs, ElementsAre(RichAction, ActionL1));
    EXPECT_FALSE(As<ActionInputCommand>(Input.Command().Value()));
    Input.RichAction.Set(RichActionEnum::InGameAction);
    Pad.SystemInput.Next(RichAction);
    EXPECT_THAT(SystemInputs, ElementsAre(RichAction, ActionL1, RichAction));
    EXPECT_TRUE(As<ActionInputCommand>(Input.Command().Value()));
}

TEST_F(InputModelTest, UpDirectionIsUsedWhileAnySubscriptionLives) {
    {
        Subscription first = Input.UseUpDirection();
        Subscription second = Input.UseUpDirection();
        first.Dispose();
        EXPECT_TRUE(Input.IsUpDirectionUsed().Value());
    }
    EXPECT_FALSE(Input.IsUpDirectionUsed().Value());
}

TEST_F(InputModelTest, NoInputReachesPelkoWhileControlIsBlocked) {
    Subscription pad = Input.BindSource(Pad);
    ControllableInputModel pelko(Input);
    std::vector<SystemInputEnum> receivedInputs;
    pelko.SystemInput().Subscribe([&](SystemInputEnum input) { receivedInputs.push_back(input); }).Detach();
    Pad.Direction.Set(DirectionEnum::Left);

    Blocker cutscene(true), door(false);
    pelko.ControlBlockers.Add(&cutscene);
    EXPECT_FALSE(pelko.IsControllable.Value());
    EXPECT_TRUE(pelko.IsControlsVisible.Value());
    Pad.Direction.Set(DirectionEnum::Right);
    Pad.Command.Set(MakeHeld<JumpInputCommand>());
    Pad.SystemInput.Next(Ok);
    EXPECT_EQ(pelko.Direction().Value(), DirectionEnum::Left);
    EXPECT_FALSE(pelko.Command().Value());
    EXPECT_TRUE(receivedInputs.empty());
    pelko.ControlBlockers.Add(&door);
    EXPECT_FALSE(pelko.IsControlsVisible.Value());

    pelko.ControlBlockers.Clear();
    EXPECT_TRUE(pelko.IsControllable.Value() && pelko.IsControlsVisible.Value());
    EXPECT_EQ(pelko.Direction().Value(), DirectionEnum::Right);
    EXPECT_TRUE(As<JumpInputCommand>(pelko.Command().Value()));
}
