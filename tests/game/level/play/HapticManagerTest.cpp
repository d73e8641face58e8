/*
 * Checks which game events make the device vibrate, and how strongly. The tests publish events to
 * the models that `HapticManager` was constructed with; it passes vibrations to `Vibrator`, which
 * sends them to the simulated phone, where `TakeVibrations` collects them. The last test calls
 * `Vibrator` directly to see when a gamepad shakes.
 */
#include "engine/device/SimulatedDevice.h"
#include "engine/input/InputState.h"
#include "engine/scene/World.h"
#include "game/app/App.h"
#include "game/content/zones/CInteractiveAgent.h"
#include "game/input/InputModel.h"
#include "game/level/BoostContextModel.h"
#include "game/level/play/HapticManager.h"
#include "game/mechanics/MechanicsContextModel.h"
#include "game/mechanics/MechanicsEvents.h"
#include "game/player/CharacterEvents.h"
#include "game/player/PlayerModel.h"
#include "game/ui/events/UiEventsModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

struct HapticManagerTest : testing::Test {
    HapticManagerTest() {
        Vibrator.Construct(Phone, Game.GetLoop().GetWorld());
        Haptics.Construct(Settings, Vibrator, &Player, &Mechanics, &Boosts, &Ui);
        // The promise is fulfilled only after `Haptics` was constructed with it, so the manager
        // has to cope with settings that arrive later.
        Settings.Set(&Common);
    }
    void Run(double seconds) {
        // The small threshold absorbs rounding errors, so `Run(0.02)` makes exactly one step and
        // no remainder adds another.
        for (; seconds > 0.001; seconds -= 0.02) Game.GetLoop().Step(0.02);
    }
    // Returns the vibrations since the last call.
    std::vector<Haptic> TakeVibrations() { return std::exchange(Phone.Vibrations, {}); }

    App Game{Workers::Mode::Repeatable};
    SimulatedDevice Phone{""};
    InputModel Input;
    PlayerModel Player{Input};
    MechanicsContextModel Mechanics;
    BoostContextModel Boosts;
    UiEventsModel Ui;
    SettingsModel Common;
    SettingsPromise Settings;
    Vibration Vibrator;
    // Declared last and so destroyed first, while the models whose addresses it was given still
    // exist.
    HapticManager Haptics;
};

// Impacts that are 5 or more cells away feel one step weaker. The last fall, of 0.4 cells, is too short to be
// felt at all.
TEST_F(HapticManagerTest, DistantEventsFeelWeaker) {
    Player.Position.Set({0, 0});
    // The limit itself counts as far: 4.9 cells gives `HeavyImpact`, but exactly 5 gives
    // `MediumImpact`.
    Boosts.Publish<ExplosionBoostEvent>(Vector2(4.9f, 0));
    Boosts.Publish<ExplosionBoostEvent>(Vector2(5, 0));
    Mechanics.Publish<FallEvent>(nullptr, Vector2(10, 0), 0.6f);
    Mechanics.Publish<FallEvent>(nullptr, Vector2(0, 0), 0.4f);
    EXPECT_EQ(TakeVibrations(),
              (std::vector{Haptic::HeavyImpact, Haptic::MediumImpact, Haptic::LightImpact}));
}

TEST_F(HapticManagerTest, ObeysTheVibrationSetting) {
    Common.IsHapticOn.Set(false);
    Ui.Events.Next(&ClickEvent::Cached(true));
    EXPECT_TRUE(TakeVibrations().empty());
    // The click made while vibration was off is dropped, not postponed: only the switch event is
    // felt below.
    Common.IsHapticOn.Set(true);
    Ui.Events.Next(&SwitchVibrationEvent::Cached(true));
    EXPECT_EQ(TakeVibrations(), std::vector{Haptic::MediumImpact});
}

TEST_F(HapticManagerTest, VibratesOnFailedDigsAndHighFalls) {
    auto context = MakeHeld<PlayerContext>(MakeHeld<CHealth>(), MakeHeld<CInteractiveAgent>());
    Player.CharacterContext.Set(context);
    auto failToDig = [&](double seconds) {
        for (; seconds > 0; seconds -= 0.02) {
            context->CharacterEvent.Next(UnableToDigEvent::Cached(DirectionEnum::Down));
            Run(0.02);
        }
        // The pause separates one series of failed digs from the next, so that the 0.3 seconds of
        // the first don't count towards the second.
        Run(1);
    };
    failToDig(0.3);
    EXPECT_TRUE(TakeVibrations().empty());
    failToDig(1);
    EXPECT_EQ(TakeVibrations(), std::vector{Haptic::Warning});
    context->CharacterEvent.Next(std::make_shared<const LandEvent>(3.9f));
    EXPECT_TRUE(TakeVibrations().empty());
    context->CharacterEvent.Next(std::make_shared<const LandEvent>(4.0f));
    EXPECT_EQ(TakeVibrations(), std::vector{Haptic::MediumImpact});
}

TEST_F(HapticManagerTest, ShakesTheGamepadThatWasUsedLast) {
    InputState& input = Game.GetLoop().GetWorld().System<InputState>();
    int pad = input.AddGamepad("Pad", "");
    Vibrator.Vibrate(VibrationTypeEnum::Failure);
    // Being connected is not enough. The gamepad becomes the target only once one of its buttons
    // is pressed.
    EXPECT_EQ(input.FindGamepad(pad)->Motors[0].Level, 0);
    input.SetGamepadButton(pad, GamepadButton::A, true);
    Vibrator.Vibrate(VibrationTypeEnum::Failure);
    for (const Gamepad::Motor& motor : input.FindGamepad(pad)->Motors) {
        EXPECT_FLOAT_EQ(motor.Level, 0.7f);
        EXPECT_FLOAT_EQ(motor.SecondsLeft, 0.2f);
    }
    // `None` stops the motors at once, although 0.2 seconds were left.
    Vibrator.Vibrate(VibrationTypeEnum::None);
    EXPECT_EQ(input.FindGamepad(pad)->Motors[0].Level, 0);
}

}  // namespace
