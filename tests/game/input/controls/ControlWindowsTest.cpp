/*
 * Loads single control windows into an otherwise small app and checks what they show. The tests
 * don't start the game: they set the models directly, and the windows, which receive those models
 * through the container, react to the changes. Some reactions come within the call that changes
 * the model and are checked without a frame in between, while fades need frames to run. The
 * fixture binds the models first, then creates the touch manager from the same container and binds
 * its model too, so that windows added later find everything in place.
 */
#include "engine/data/Assets.h"
#include "engine/device/SimulatedDevice.h"
#include "engine/scene/BoundObject.h"
#include "engine/scene/Template.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerSystem.h"
#include "game/app/App.h"
#include "game/app/CamerasModel.h"
#include "game/input/InputModel.h"
#include "game/input/controls/ControlButtonView.h"
#include "game/input/controls/ControlHintsWindow.h"
#include "game/input/controls/ScreenButtonsControlsWindow.h"
#include "game/input/devices/ControllerMaps.h"
#include "game/input/touch/ScreenTouchManager.h"
#include "game/level/play/hud/TargetPointerWindow.h"
#include "game/player/PlayerModel.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "tests/game/ui/SilentAudio.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// Loads the windows from the game's assets. The screen is 1280 x 720 pixels.
struct ControlWindowsTest : testing::Test {
    ControlWindowsTest() {
        Services.Bind<World>().To(GetWorld());
        Services.Bind<Device>().To(Phone);
        Services.Bind<InputModel>().To(Input);
        Services.Bind<SilentAudio>().As<IAudio>();
        Services.Bind<HintModel>().To(Hints);
        Services.Bind<PlayerModel>().To(Pelko);
        Services.Bind<CamerasModel>();
        GetWorld().System<PointerSystem>();
        Touch = &CreateOnNewObject<ScreenTouchManager>(Services).Model();
        Services.Bind<CScreenTouch>().To(*Touch);
    }
    // This runs before the members are destroyed. The models and the container go before `Game`,
    // so without it the objects in the scene would outlive the models they use.
    ~ControlWindowsTest() override { GetWorld().StartEmptyScene(""); }

    World& GetWorld() { return Game.GetLoop().GetWorld(); }
    void RunFrames(int count = 1) {
        while (count-- > 0) {
            Game.GetLoop().Step(0.02);
            Devices.EndFrame(0.02f);
        }
    }
    // Runs two frames after creating the window, so that callers see it after its first updates.
    SceneObject& AddWindow(const std::string& address) {
        SceneObject& window = Content.Load<Template>(address)->Instantiate(GetWorld().Scene(), Services);
        RunFrames(2);
        return window;
    }
    // Replaces the whole list of controllers. Their order is kept, and one gamepad among them is
    // enough to set `HasGamepad`. An empty list means that nothing is connected.
    void SetControllers(std::vector<ControllerTypeEnum> types) {
        InputDevicesMapData devices;
        for (ControllerTypeEnum type : types) {
            devices.OrderedControllers.push_back(ControllerMapOf(type));
            devices.HasGamepad |= IsGamepad(type);
        }
        Input.DevicesMap.Set(devices);
    }

    Assets Content{"assets"};
    App Game{Workers::Mode::Repeatable};
    SimulatedDevice Phone{""};
    InputState& Devices = GetWorld().System<InputState>();
    InputModel Input;
    HintModel Hints;
    // Built from `Input`, so it has to be declared after it.
    PlayerModel Pelko{Input};
    Container Services;
    CScreenTouch* Touch = nullptr;
};

}  // namespace

TEST_F(ControlWindowsTest, HintsMatchTheDeviceInUse) {
    Input.ControlType.Set(ControlTypeEnum::Buttons);
    Hints.ActiveControlHints.Add(ControlHintEnum::Run);
    SceneObject& window = AddWindow("ui/controls/Hints");
    // The checks that use this directly after a model change also prove that the window switches
    // its groups at once, without waiting for a frame.
    auto isShown = [&](const char* path) { return window.Find(path)->IsActive(); };
    EXPECT_TRUE(isShown("Buttons/Run") && !isShown("Keys"));
    // The jump hint also shows the "run" label, because Pelko has to jump to the right.
    Hints.ActiveControlHints.Add(ControlHintEnum::Jump);
    // Removed after the jump hint was added, so the list of hints is never empty in between.
    Hints.ActiveControlHints.Remove(ControlHintEnum::Run);
    EXPECT_TRUE(isShown("Buttons/Run") && isShown("Buttons/Jump"));
    SetControllers({ControllerTypeEnum::XBoxOne});
    EXPECT_TRUE(!isShown("Buttons") && isShown("Gamepad"));
    RunFrames();
    EXPECT_EQ(window.Find("Gamepad/Dig")->Need<CanvasGroup>().Alpha, 0) << "only current hints are shown";
    // Together with the frame above this is 0.62 s, enough for the current hint to fade in. The
    // gamepad group shows no "run" label next to the jump hint, unlike the on-screen buttons.
    RunFrames(30);
    EXPECT_EQ(window.Find("Gamepad/Jump")->Need<CanvasGroup>().Alpha, 1);
    EXPECT_EQ(window.Find("Gamepad/Run")->Need<CanvasGroup>().Alpha, 0);
    SetControllers({ControllerTypeEnum::PcKeyboard});
    EXPECT_TRUE(!isShown("Gamepad") && isShown("Keys/Jump") && !isShown("Keys/Run"));
    // There is a keyboard, but the player uses the touch screen.
    Input.UsesTouch.Set(true);
    EXPECT_TRUE(isShown("Buttons/Jump") && !isShown("Keys"));
    // Touch also wins over a gamepad, not just over the keyboard.
    SetControllers({ControllerTypeEnum::XBoxOne});
    EXPECT_TRUE(isShown("Buttons/Jump") && !isShown("Gamepad"));
}

TEST_F(ControlWindowsTest, BothThumbsOrAGamepadCompleteTheHowToHoldTutorial) {
    int completedRequests = 0;
    // Each call starts a new request and counts its completion. The tests keep the returned
    // subscriptions in variables, so all three requests stay subscribed until the end.
    auto requestTutorial = [&] {
        return Hints.HowToHoldTutorialStep.Execute().Subscribe([&](const auto&) { ++completedRequests; });
    };
    SceneObject& window = AddWindow("ui/controls/Hints");
    Subscription first = requestTutorial();
    EXPECT_TRUE(Hints.ActiveControlHints.Contains(ControlHintEnum::HowToHold));
    RunFrames(2);
    Devices.PressFinger(1, {200, 200});
    // One thumb isn't enough, even after 0.4 s. The first finger is left of the middle of the
    // screen at 640, and the second one below lands right of it.
    RunFrames(20);
    EXPECT_EQ(completedRequests, 0);
    Devices.PressFinger(2, {1000, 200});
    RunFrames(10);
    EXPECT_EQ(completedRequests, 1);
    EXPECT_TRUE(Hints.ActiveControlHints.IsEmpty() && !window.Find("LeftThumb")->IsActive());

    // Connecting a gamepad completes the tutorial. While it is connected, new requests complete at once.
    Subscription second = requestTutorial();
    SetControllers({ControllerTypeEnum::XBoxOne});
    // No frame has run since the gamepad was connected, so the completion has to come from within
    // that change.
    EXPECT_EQ(completedRequests, 2);
    Subscription third = requestTutorial();
    EXPECT_EQ(completedRequests, 3);
}

TEST_F(ControlWindowsTest, ArrowPointsAtDistantTargetsAndHopsAboveNearOnes) {
    auto& cameras = Services.Get<CamerasModel>();
    auto& camera = GetWorld().Scene().AddChild("Camera").Add<Camera>();
    // This is half the visible height, so the camera shows 6.5 cells, and one cell is 720 / 6.5,
    // or about 111 pixels.
    camera.OrthographicSize = 3.25f;
    cameras.World.Set(camera);
    SceneObject& window = AddWindow("ui/controls/Pointer");
    // The UI camera is the canvas of the window itself, so it can be set only once the window
    // exists.
    cameras.UI.Set(window.Need<Canvas>());
    SceneObject& arrow = *window.Find("Pointer");
    SceneObject& bone = GetWorld().Scene().AddChild("Bone");
    // Half the screen is 3.25 * 1280 / 720, or about 5.8 cells wide, so a bone 20 cells away is
    // far outside it.
    bone.SetPosition({20, 0, 0});
    auto token = Hints.Pointer.GetControl();
    token.SetTarget(bone, false);
    RunFrames(20);
    EXPECT_EQ(arrow.Need<CanvasGroup>().Alpha, 1);
    EXPECT_NEAR(arrow.Rotation(), 90, 0.1f);
    // Pelko is in the middle of the screen. The arrow stays within 0.3 screen widths of him.
    EXPECT_NEAR(arrow.Position().X, 0.3f * 1280, 1);

    // One cell is about 111 pixels, well within the 384 pixels that the arrow may move away from
    // Pelko. So the arrow now goes to the bone itself and turns from 90 degrees to 0.
    bone.SetPosition({1, 0, 0});
    RunFrames(300);
    EXPECT_NEAR(arrow.Rotation(), 0, 0.5f);
    // The arrow is one cell above the bone. The screen shows 6.5 cells from top to bottom.
    EXPECT_NEAR(arrow.Position().Y, 720 / 6.5f, 2);
    // Giving up control hides the arrow, although the bone is still there.
    token.Dispose();
    RunFrames(30);
    EXPECT_EQ(arrow.Need<CanvasGroup>().Alpha, 0);
}

TEST_F(ControlWindowsTest, SecondGamepadIsNotAnnouncedButTheLossOfAllIs) {
    SetControllers({ControllerTypeEnum::XBoxOne});
    SceneObject& window = AddWindow("ui/controls/GamepadConnection");
    auto& picture = *window.Find("Place/Gamepad")->Get<CanvasGroup>();
    // Each call runs 0.4 s before it looks, so the calls below also move time on.
    auto appears = [&] {
        RunFrames(20);
        return picture.Alpha == 1;
    };
    EXPECT_FALSE(appears());
    SetControllers({ControllerTypeEnum::XBoxOne, ControllerTypeEnum::DualShock4});
    EXPECT_FALSE(appears());
    SetControllers({});
    EXPECT_TRUE(appears());
    // The notice goes away by itself within 2.4 s, although there is still no gamepad.
    RunFrames(120);
    EXPECT_EQ(picture.Alpha, 0);
}
