/*
 * Checks how the adapter turns keys, sticks, gamepad buttons, fingers and the mouse into
 * directions, commands and menu input. The fixture connects it to a simulated device and ticks it
 * with the app's loop, while the tests change the raw input state and run frames. What comes out
 * depends on which control maps are enabled: the menu map is on at first, and `Play` switches to
 * the one for playing. Changes that depend on time, such as flicks, repeated steps and the order
 * of controllers, are checked by counting frames of 0.02 s. Connecting a gamepad or touching the
 * screen takes effect without a frame.
 */
#include "engine/device/SimulatedDevice.h"
#include "game/app/App.h"
#include "game/input/InputModel.h"
#include "game/input/devices/ControllerMaps.h"
#include "game/input/devices/DeviceInputAdapter.h"

#include <gmock/gmock.h>

using namespace Quarro;
using testing::ElementsAre;
using testing::IsEmpty;
using enum SystemInputEnum;
using Dir = DirectionEnum;
using Type = ControllerTypeEnum;

namespace {

struct DeviceInputTest : testing::Test {
    DeviceInputTest() {
        Adapter.Construct(Game.GetLoop().GetWorld(), Phone, Input);
        Adapter.Initialize();
        Input.SystemInput()
            .Subscribe([this](SystemInputEnum input) { SystemInputs.push_back(input); })
            .Detach();
        // The adapter does its work for each frame here, so it has to be constructed and
        // initialized before the first frame runs.
        Game.GetLoop().Tick.Subscribe([this] { Adapter.Tick(); }).Detach();
    }

    void Play() {
        Adapter.EnableControlMap(true, InputControlMapEnum::InGame);
        Adapter.EnableControlMap(false, InputControlMapEnum::Ui);
    }
    void RunFrames(int count = 1) {
        while (count-- > 0) {
            Game.GetLoop().Step(0.02);
            Devices.EndFrame(0.02f);
        }
    }
    // Presses and releases the key, and returns the system input that this sent.
    std::vector<SystemInputEnum> Tap(Key key) {
        SystemInputs.clear();
        Devices.SetKey(key, true);
        // Released before the frame runs, so the adapter has to notice a press that is already
        // over when it ticks.
        Devices.SetKey(key, false);
        RunFrames();
        return SystemInputs;
    }
    // Returns the controllers in the order in which hints prefer them.
    std::vector<Type> Controllers() const {
        std::vector<Type> list;
        for (const auto& map : Input.DevicesMap.Value().OrderedControllers) list.push_back(map->Controller());
        return list;
    }

    SimulatedDevice Phone{""};
    App Game{Workers::Mode::Repeatable};
    InputState& Devices = Game.GetLoop().GetWorld().System<InputState>();
    // Declared before `Input`, so that it outlives the subscription that adds to it.
    std::vector<SystemInputEnum> SystemInputs;
    InputModel Input;
    DeviceInputAdapter Adapter;
};

}  // namespace

TEST_F(DeviceInputTest, KeysFollowTheEnabledControlMaps) {
    EXPECT_THAT(Tap(Key::Space), ElementsAre(Ok));
    EXPECT_THAT(Tap(Key::Left), ElementsAre(NavigationLeft));
    EXPECT_THAT(Tap(Key::Back), ElementsAre(Escape));
    // While only the menu map is enabled, Space must not also make Pelko jump.
    EXPECT_FALSE(As<JumpInputCommand>(Input.Command().Value()));

    Play();
    EXPECT_THAT(Tap(Key::Space), IsEmpty());
    // The cast gives null if the last command is of another kind, so it is checked before its
    // condition is read.
    auto* jump = As<JumpInputCommand>(Input.Command().Value());
    ASSERT_TRUE(jump);
    EXPECT_EQ(jump->Condition, JumpInputCommand::ConditionEnum::JumpAnytime);
    // W also steers a jetpack, so it doesn't jump while one is active.
    Tap(Key::W);
    jump = As<JumpInputCommand>(Input.Command().Value());
    ASSERT_TRUE(jump);
    EXPECT_EQ(jump->Condition, JumpInputCommand::ConditionEnum::NoJetpack);
    EXPECT_THAT(Tap(Key::Enter), IsEmpty());
    EXPECT_TRUE(As<ActionInputCommand>(Input.Command().Value()));
    // Tab sends its system input even while the menu map is off. Only text input, started below,
    // holds it back.
    EXPECT_THAT(Tap(Key::Tab), ElementsAre(ActionL1));

    Devices.StartTextInput({});
    EXPECT_THAT(Tap(Key::Tab), IsEmpty());
}

TEST_F(DeviceInputTest, LaterOfTwoDirectionsWins) {
    Play();
    Devices.SetKey(Key::Right, true);
    RunFrames();
    EXPECT_EQ(Input.Direction().Value(), Dir::Right);
    Devices.SetKey(Key::A, true);
    RunFrames(2);
    EXPECT_EQ(Input.Direction().Value(), Dir::Left);
    // The right arrow key was held all the time, so the direction falls back to it without a new
    // press.
    Devices.SetKey(Key::A, false);
    RunFrames();
    EXPECT_EQ(Input.Direction().Value(), Dir::Right);
    // When a window opens, the keys no longer steer Pelko.
    Adapter.EnableControlMap(false, InputControlMapEnum::InGame);
    RunFrames();
    EXPECT_EQ(Input.Direction().Value(), Dir::None);
}

TEST_F(DeviceInputTest, SticksHaveDeadZones) {
    Play();
    int pad = Devices.AddGamepad("Pad", "");
    // The length of the stick's vector counts, not just each axis. {0.25, 0.25} is about 0.35
    // long, which is enough for high sensitivity, although 0.3 along one axis isn't. Medium
    // sensitivity needs more than 0.35. At low sensitivity {-0.6, -0.45} keeps only its stronger
    // axis.
    struct {
        Vector2 Stick;
        SensitivityEnum Sensitivity;
        Dir Direction;
    } cases[] = {
        {{0.3f, 0}, SensitivityEnum::High, Dir::None},  // too weak for any sensitivity
        {{0.25f, 0.25f}, SensitivityEnum::High, Dir::Right | Dir::Up},
        {{0.25f, 0.25f}, SensitivityEnum::Medium, Dir::None},
        {{-0.6f, -0.45f}, SensitivityEnum::Medium, Dir::Left | Dir::Down},
        {{-0.6f, -0.45f}, SensitivityEnum::Low, Dir::Left},
    };
    for (const auto& c : cases) {
        Input.HorizontalSensitivity.Set(c.Sensitivity);
        Input.VerticalSensitivity.Set(c.Sensitivity);
        EXPECT_EQ(Adapter.NormalToDirection(c.Stick), c.Direction) << c.Stick.X << " " << c.Stick.Y;
    }
    // The sensitivity is still low from the last case, and a fully pushed stick has to steer even
    // so.
    Devices.SetGamepadAxis(pad, GamepadAxis::LeftX, -1);
    RunFrames();
    EXPECT_EQ(Input.Direction().Value(), Dir::Left);
    EXPECT_EQ(Input.Raw().Value(), Vector2(-1, 0));
}

TEST_F(DeviceInputTest, AFlickOfTheStickIsAPress) {
    int pad = Devices.AddGamepad("Pad", "");
    std::vector<Dir> presses;
    Input.Presses()
        .Subscribe([&](const DirectionPress& press) { presses.push_back(press.Direction); })
        .Detach();
    // Sets both axes before the first frame, so no frame sees a half-changed stick.
    auto push = [&](Vector2 stick, int frames) {
        Devices.SetGamepadAxis(pad, GamepadAxis::LeftX, stick.X);
        Devices.SetGamepadAxis(pad, GamepadAxis::LeftY, stick.Y);
        RunFrames(frames);
    };
    Play();
    push({}, 1);
    const Vector2 down{0, -1}, left{-1, 0};
    // `Frames` is the time spent at each point of the path. 5 frames are 0.1 s and count as a
    // flick, but 12 frames, or 0.24 s, are a hold. A path through two directions makes no press,
    // although it takes just 4 frames.
    struct {
        const char* Name;
        std::vector<Vector2> Path;
        int Frames;
        std::vector<Dir> Presses;
    } cases[] = {
        {"flicked", {down}, 5, {Dir::Down}},
        {"not quite straight", {{0.45f, -0.85f}}, 5, {Dir::Down}},
        {"held", {down}, 12, {}},
        {"on its way to a side", {down, left}, 2, {}},
        {"on its way from a side", {left, down}, 2, {}},
    };
    for (const auto& c : cases) {
        presses.clear();
        for (Vector2 stick : c.Path) push(stick, c.Frames);
        // Nothing may be reported while the stick is pushed. Only the return to the middle shows
        // whether it was a flick.
        EXPECT_THAT(presses, IsEmpty()) << c.Name;
        push({}, 1);
        EXPECT_EQ(presses, c.Presses) << c.Name;
    }
    // A stick that was already held when a window closes doesn't count as flicked.
    presses.clear();
    Adapter.EnableControlMap(false, InputControlMapEnum::InGame);
    push(down, 5);
    Play();
    // `Play` has already enabled this map. Enabling it again must not make the held stick count as
    // a new push.
    Adapter.EnableControlMap(true, InputControlMapEnum::InGame);
    // Two frames would be short enough for a flick, so it is the push before the map was enabled
    // that has to rule it out.
    push(down, 2);
    push({}, 1);
    EXPECT_THAT(presses, IsEmpty());
}

TEST_F(DeviceInputTest, HeldJumpStaysPending) {
    Play();
    Devices.SetKey(Key::Space, true);
    RunFrames(20);
    // Keeps hold of this command, so that the check after the release looks at the same one.
    Held<InputCommand> jump = Input.Command().Value();
    EXPECT_FALSE(jump->IsProcessed());
    Devices.SetKey(Key::Space, false);
    RunFrames(6);
    EXPECT_TRUE(jump->IsProcessed());
}

TEST_F(DeviceInputTest, HeldDirectionsStepThroughMenus) {
    // The second step comes 0.6 s after the first, the third 0.2 s later. A frame takes 0.02 s.
    Devices.SetKey(Key::Left, true);
    // The first step comes in the first frame, so the second is due around frame 31 and the third
    // around frame 41. The checks after 30, 32 and 43 frames lie on either side of these.
    RunFrames(30);
    EXPECT_THAT(SystemInputs, ElementsAre(NavigationLeft));
    RunFrames(2);
    EXPECT_THAT(SystemInputs, ElementsAre(NavigationLeft, NavigationLeft));
    RunFrames(11);
    EXPECT_EQ(SystemInputs.size(), 3u);
    SystemInputs.clear();
    Devices.SetKey(Key::Left, false);
    // A new direction steps at once, without waiting for the repeat time of the old one.
    Devices.SetKey(Key::Right, true);
    RunFrames();
    EXPECT_THAT(SystemInputs, ElementsAre(NavigationRight));

    // A key held to run doesn't step through the window that opens.
    Play();
    RunFrames();
    SystemInputs.clear();
    Adapter.EnableControlMap(true, InputControlMapEnum::Ui);
    // This is 1 s, longer than the 0.6 s after which a held key would step again. The key works in
    // the window only after it has been released.
    RunFrames(50);
    EXPECT_THAT(SystemInputs, IsEmpty());
    Devices.SetKey(Key::Right, false);
    RunFrames();
    EXPECT_THAT(Tap(Key::Right), ElementsAre(NavigationRight));
}

TEST_F(DeviceInputTest, LastUsedControllerComesFirst) {
    EXPECT_THAT(Controllers(), ElementsAre(Type::PcKeyboard));
    int xbox = Devices.AddGamepad("Xbox Series X Controller", "");
    Devices.AddGamepad("uinput-fpc", "");
    // The device added last isn't listed as a controller, and the keyboard drops out of the list
    // once there is a gamepad.
    EXPECT_THAT(Controllers(), ElementsAre(Type::XBoxOne));
    Devices.AddGamepad("Living Room Remote", "");
    EXPECT_THAT(Controllers(), ElementsAre(Type::UnknownTvRemote, Type::XBoxOne));
    EXPECT_TRUE(Input.DevicesMap.Value().HasGamepad && Input.DevicesMap.Value().HasTvRemote);

    Devices.SetGamepadButton(xbox, GamepadButton::B, true);
    // The order changes only after a short delay. The remote is still first after 0.04 s, and the
    // gamepad has replaced it after 0.14 s.
    RunFrames(2);
    EXPECT_EQ(Controllers().front(), Type::UnknownTvRemote);
    RunFrames(5);
    EXPECT_EQ(Controllers().front(), Type::XBoxOne);
    // The cast relies on the first map belonging to a gamepad, which the check above makes sure
    // of.
    auto& map = static_cast<const GamepadMap&>(*Input.DevicesMap.Value().OrderedControllers.front());
    EXPECT_EQ(map.Map.at(Cancel), GamepadControlEnum::ActionBottomRow2);
    EXPECT_FALSE(map.Map.contains(RichAction));

    // The keyboard comes first until a gamepad is used again. A jittering stick doesn't count as used.
    Tap(Key::Left);
    // With 0.1 the stick is off the middle, but too little to move its gamepad ahead of the
    // keyboard.
    Devices.SetGamepadAxis(xbox, GamepadAxis::LeftX, 0.1f);
    RunFrames(7);
    EXPECT_THAT(Controllers(), ElementsAre(Type::PcKeyboard, Type::XBoxOne, Type::UnknownTvRemote));
    Devices.SetGamepadAxis(xbox, GamepadAxis::LeftX, 1);
    RunFrames(7);
    EXPECT_THAT(Controllers(), ElementsAre(Type::XBoxOne, Type::UnknownTvRemote));

    Devices.RemoveGamepad(xbox);
    EXPECT_THAT(Controllers(), ElementsAre(Type::UnknownTvRemote));
}

// A released stick rarely rests at exactly 0, so this one rests at 0.03 and 0.05.
TEST_F(DeviceInputTest, StickNearZeroCountsAsReleased) {
    int pad = Devices.AddGamepad("Pad", "");
    auto push = [&](float x) {
        Devices.SetGamepadAxis(pad, GamepadAxis::LeftX, x);
        RunFrames();
    };
    // Stays at 0.05 for the whole test, so the stick is never exactly in the middle.
    Devices.SetGamepadAxis(pad, GamepadAxis::LeftY, 0.05f);
    Play();
    push(1);
    Adapter.EnableControlMap(true, InputControlMapEnum::Ui);
    // The stick was pushed before the menu map was enabled, so it must not step until it has been
    // released.
    push(1);
    push(0.03f);
    EXPECT_THAT(SystemInputs, IsEmpty());
    push(1);
    // If 0.03 didn't count as released, the push below would just go on with the last one. The
    // next repeat wouldn't be due for 0.6 s, so there would be one step instead of two.
    push(0.03f);
    push(1);
    EXPECT_THAT(SystemInputs, ElementsAre(NavigationRight, NavigationRight));
}

// The mouse counts as a finger only while the on-screen controls are shown.
TEST_F(DeviceInputTest, KnowsWhetherThePlayerUsesTouch) {
    // No frame runs between the click and the check, so the model has to change as the click
    // arrives.
    auto usesTouchAfterClick = [this] {
        Devices.SetMouseButton(MouseButton::Left, true);
        Devices.SetMouseButton(MouseButton::Left, false);
        return Input.UsesTouch.Value();
    };
    EXPECT_FALSE(usesTouchAfterClick());
    Devices.PressFinger(1, {10, 10});
    EXPECT_TRUE(Input.UsesTouch.Value());
    Tap(Key::Left);
    EXPECT_FALSE(Input.UsesTouch.Value());
    Input.IsControlsVisibleProperty.Set(true);
    EXPECT_TRUE(usesTouchAfterClick());

    // Before the first input, the kind of device decides.
    Phone.PlatformKind = DevicePlatform::Android;
    for (bool isTv : {true, false}) {
        Phone.IsTvDevice = isTv;
        // `Construct` alone sets the value, so a new adapter is enough. The click above left it
        // true, the TV makes it false and the phone makes it true again, so each round has to
        // change it.
        DeviceInputAdapter().Construct(Game.GetLoop().GetWorld(), Phone, Input);
        EXPECT_EQ(Input.UsesTouch.Value(), !isTv);
    }
}
