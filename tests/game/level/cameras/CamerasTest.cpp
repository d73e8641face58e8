/*
 * Checks how the view of a level is limited, zoomed, dragged and shifted. The level's dimensions
 * shape the frame, the frame limits where the camera target may be, and drags or a new frame move
 * that target. The later tests check `CamerasModel`, which converts between world, viewport and UI
 * coordinates for the cameras it is given, and the offsets that can be requested for the world
 * camera. Some values change as soon as a property is set, while others need frames to run, so the
 * `Run` calls matter.
 */
#include "engine/graphics/Window.h"
#include "engine/physics/PolygonCollider.h"
#include "game/app/App.h"
#include "game/app/CamerasModel.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/input/touch/CWorldTouch.h"
#include "game/level/cameras/CamerasDragModel.h"
#include "game/level/cameras/CenterTargetOnFrameRebuild.h"
#include "game/level/cameras/TouchDraggableCameraTarget.h"
#include "game/level/cameras/WorldCameraOffsetMarker.h"
#include "game/level/cameras/WorldCameraOffsetModel.h"
#include "game/level/grid/SceneDimensionsModel.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// A camera that shows 16 by 9 cells, and a camera frame that adapts to `Dimensions`.
struct CamerasTest : testing::Test {
    App Game;
    Disposables Owner;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    SceneDimensionsModel Dimensions;
    Container Services;
    Camera& WorldCamera = Scene.AddChild("Camera").Add<Camera>();
    CameraFrame* Frame = nullptr;
    CameraTarget& Target = Scene.AddChild("Target").Add<CameraTarget>();

    CamerasTest() {
        // This is half the height of the view.
        WorldCamera.OrthographicSize = 4.5f;
        SceneObject& object = Scene.AddChild("Frame");
        // The object is never activated, so the frame follows `Dimensions` from `Construct` on,
        // not from activation.
        object.SetActive(false);
        object.Add<PolygonCollider>();
        Frame = &object.Add<CameraFrame>();
        Frame->Camera = WorldCamera;
        Frame->Construct(Dimensions);
        Target.Frame = Frame;
    }
    Vector2 TargetPosition() const { return Target.PositionState.Value().Position; }
    void Run(double seconds) {
        for (double time = 0; time < seconds - 0.001; time += 0.02) Game.GetLoop().Step(0.02);
    }
};

void ExpectNear(const Rect& a, const Rect& b) {
    EXPECT_NEAR(a.X, b.X, 1e-4f);
    EXPECT_NEAR(a.Y, b.Y, 1e-4f);
    EXPECT_NEAR(a.Width, b.Width, 1e-4f);
    EXPECT_NEAR(a.Height, b.Height, 1e-4f);
}

}  // namespace

TEST_F(CamerasTest, FrameSurroundsTheLevelAndIsNeverSmallerThanTheView) {
    Frame->FrameOffset = {1, 2};
    // Cells are centred on whole coordinates, so the level spans -0.5 to 3.5 across and -0.5 to
    // 19.5 upwards. Even with the offset it would be only 6 wide, so the view's 16 are used
    // instead, around the level's middle at 1.5.
    Dimensions.Dimensions.Set({0, 0, 4, 20});
    // As wide as the view, since the level is narrower. `FrameOffset` adds 2 cells above and below.
    ExpectNear(Frame->Rect(), {1.5f - 8, -2.5f, 16, 24});
    EXPECT_TRUE(Frame->OverlapPoint({9, 21}));
    EXPECT_EQ(Frame->ClosestPoint({0, 50}), Vector2(0, 21.5f));
    // Empty dimensions are ignored, and the frame keeps its last size.
    Dimensions.Dimensions.Set({});
    EXPECT_EQ(Frame->Rect().Height, 24);
}

TEST_F(CamerasTest, ZoomStaysBetweenHalfAndThreeTimesTheDefault) {
    EXPECT_EQ(Target.OrthoSize.Value(), 3);
    // The limits follow the default: 4 allows 2 to 12, so 100 becomes 12 and 1 becomes 2.
    Target.SetDefaultOrtho(4);
    Target.SetOrtho(100, CameraOrthoDampEnum::Immediate);
    EXPECT_EQ(Target.OrthoSize.Value(), 12);
    Target.SetOrtho(1, CameraOrthoDampEnum::Slow);
    // A slow change hasn't got far after one frame.
    Run(0.02);
    EXPECT_GT(Target.OrthoSize.Value(), 2.5f);
    Run(0.3);
    EXPECT_NEAR(Target.OrthoSize.Value(), 2, 0.001f);
}

TEST_F(CamerasTest, ATargetOutsideANewFrameComesBackAfterAMoment) {
    // Inactive while the new component gets its frame, so that it becomes active with the field
    // set.
    Target.Object().SetActive(false);
    Target.Object().Add<CenterTargetOnFrameRebuild>().Frame = Frame;
    Target.Object().SetActive(true);
    // Cells are centred on whole coordinates, so this frame goes from 0 to 100.
    Dimensions.Dimensions.Set({0.5f, 0.5f, 100, 100});
    // The target is centred as soon as the frame is set, before any step runs.
    EXPECT_EQ(TargetPosition(), Vector2(50, 50));
    // The frame now ends at 40. After a moment the target moves to the nearest point inside, not
    // to the new centre at {20, 50}.
    Dimensions.Dimensions.Set({0.5f, 0.5f, 40, 100});
    Run(0.1);
    EXPECT_EQ(TargetPosition(), Vector2(50, 50));
    Run(0.2);
    EXPECT_EQ(TargetPosition(), Vector2(40, 50));
}

TEST_F(CamerasTest, ADraggedViewIsPulledBackToTheFrameAndGlidesWithinIt) {
    Dimensions.Dimensions.Set({0.5f, 0.5f, 100, 100});
    auto& drag = Target.Object().Add<TouchDraggableCameraTarget>();
    CamerasDragModel dragModel;
    Held<CWorldTouch> world = CWorldTouch::GetOrCreate(Scene);
    Held<CScreenTouch> screen = CScreenTouch::GetOrCreate(Scene);
    world->AddTo(Owner);
    screen->AddTo(Owner);
    drag.Frame = Frame;
    // The cast is needed because the derived class's own `Construct` hides the inherited one.
    static_cast<DraggableCameraTarget&>(drag).Construct(dragModel);
    drag.Construct(*world, *screen);
    auto touch = [&](DragPhaseEnum phase, Vector2 movement = {}, float pressure = 1) {
        // A `movement` of {1, 0} moves the view one cell to the right.
        world->BlendedDrag.Next({TouchFingerEnum::Blended, phase, pressure, movement, {}});
        Run(0.02);
    };

    Target.SetPosition({50, 50}, CameraPositionStateEnum::Move);
    touch(DragPhaseEnum::Start);
    touch(DragPhaseEnum::Drag, {1, 0});
    touch(DragPhaseEnum::Drag, {1, 0}, 3);
    // Pressing hard doubles the second movement.
    EXPECT_EQ(TargetPosition(), Vector2(53, 50));
    touch(DragPhaseEnum::End);
    // The view glides on after the release, by more than half a cell but less than 17.
    Run(1);
    EXPECT_GT(TargetPosition().X, 53.5f);
    EXPECT_LT(TargetPosition().X, 70);

    Target.SetPosition({99, 50}, CameraPositionStateEnum::Move);
    touch(DragPhaseEnum::Start);
    touch(DragPhaseEnum::Drag, {3, 0});
    // Dragged to 102, which is 2 cells beyond the frame. The default `FrameBoundsDistortion` of 0.8 reduces
    // that to 2 / (0.8 * (2 + 1) + 1).
    EXPECT_NEAR(TargetPosition().X, 100.588f, 0.001f);
    // The release puts the target on the border at once. It stays there, so no glide carries it
    // out again.
    touch(DragPhaseEnum::End);
    EXPECT_EQ(TargetPosition(), Vector2(100, 50));
    EXPECT_EQ(Target.PositionState.Value().State, CameraPositionStateEnum::SolvingBorder);
    Run(0.5);
    EXPECT_EQ(TargetPosition(), Vector2(100, 50));

    dragModel.IsDraggable.Set(false);
    // A movement of -3 would stay inside the frame, so only `IsDraggable` holds the view still.
    touch(DragPhaseEnum::Start);
    touch(DragPhaseEnum::Drag, {-3, 0});
    EXPECT_EQ(TargetPosition(), Vector2(100, 50));
}

TEST_F(CamerasTest, CamerasModelFollowsTheSceneCamera) {
    CamerasModel cameras;
    // Without a camera, the model answers with a size of 1 and with zero positions.
    EXPECT_EQ(cameras.WorldSize.Value(), 1);
    EXPECT_EQ(cameras.ScreenToWorld({3, 4}), Vector2());
    cameras.World.Set(&WorldCamera);
    WorldCamera.Object().SetPosition({10, 20});
    Run(0.02);
    EXPECT_EQ(cameras.WorldPosition.Value(), Vector2(10, 20));
    // The view is 16 by 9 around {10, 20}, so its corner is at 10 - 8 = 2 and 20 - 4.5 = 15.5.
    ExpectNear(cameras.WorldCameraRect.Value(), {2, 15.5f, 16, 9});
    Vector2 corner = cameras.WorldToViewport({2, 15.5f});
    EXPECT_NEAR(corner.Length(), 0, 1e-5f);
    // The model must notice that its camera is gone and return to zero.
    WorldCamera.Object().Destroy();
    Run(0.04);
    EXPECT_EQ(cameras.WorldPosition.Value(), Vector2());
}

TEST_F(CamerasTest, CameraRectIsSentAfterWorldAndCanvasAreResized) {
    Window screen{Window::Kind::None, {.Size = {1280, 720}}};
    SceneObject& object = Scene.AddChild("Canvas");
    object.Add<UiRect>();
    CamerasModel cameras;
    cameras.World.Set(&WorldCamera);
    cameras.UI.Set(object.Add<Canvas>());
    Vector2 uiPosition;
    Subscription subscription = cameras.WorldCameraRect.Subscribe([&] {
        // Converts at the moment of the event. If the rectangle were sent before the canvas had
        // its new size, the result would differ from the one after two more frames.
        uiPosition = cameras.WorldToUi({3, 0});
    });
    screen.SetSize({960, 720});
    Run(0.02);
    const Vector2 uiPositionAtResize = uiPosition;
    Run(0.04);
    EXPECT_EQ(uiPositionAtResize, cameras.WorldToUi({3, 0}));
}

TEST_F(CamerasTest, TargetAppearsAtTheActiveOffsetMarker) {
    Window screen{Window::Kind::None, {.Size = {1280, 720}}};
    SceneObject& canvas = Scene.AddChild("Canvas");
    canvas.Add<UiRect>();
    CamerasModel cameras;
    cameras.World.Set(&WorldCamera);
    cameras.UI.Set(canvas.Add<Canvas>());
    WorldCamera.Object().SetPosition({10, 20});
    SceneObject& marker = canvas.AddChild("Marker");
    // Inactive until it is constructed, so the activation below is what sets the offset.
    marker.SetActive(false);
    marker.Add<UiRect>().SetAnchoredPosition({100, 200});
    WorldCameraOffsetModel model;
    marker.Add<WorldCameraOffsetMarker>().Construct(&model, cameras);
    Run(0.04);
    marker.SetActive(true);
    // Applies the offset by hand. The point that was in the middle of the view then appears at the
    // marker.
    WorldCamera.Object().SetPosition(WorldCamera.Object().Position().XY() + model.Offset.Value());
    EXPECT_NEAR(Distance(cameras.WorldToUi({10, 20}), marker.Position().XY()), 0, 0.1f);
    marker.SetActive(false);
    EXPECT_EQ(model.Offset.Value(), Vector2());
}

TEST_F(CamerasTest, LatestCameraOffsetApplies) {
    WorldCameraOffsetModel model;
    Subscription first = model.OverrideOffset({1, 0});
    Subscription second = model.OverrideOffset({2, 0});
    // Releasing the older override leaves the later one in force.
    first.Dispose();
    EXPECT_EQ(model.Offset.Value(), Vector2(2, 0));
    second.Dispose();
    EXPECT_EQ(model.Offset.Value(), Vector2());
}
