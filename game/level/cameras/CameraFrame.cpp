/*
 * Turns the size of a level into the outline that limits the camera. New dimensions pass through
 * `LevelSizeToWorldFrame`, which adds the margin, and `SetupFrame`, which stores the result.
 * `Center`, `OverlapPoint` and `ClosestPoint` ask the polygon, not the stored rectangle, so in the
 * isometric projection they follow its shape.
 */
#include "game/level/cameras/CameraFrame.h"

#include "engine/physics/PolygonCollider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CameraUtils.h"
#include "game/level/grid/SceneDimensionsModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(CameraFrame, PolygonCollider);

void CameraFrame::Describe(Description<CameraFrame>& fields) {
    fields.Require("Camera", &CameraFrame::Camera)
        .Add("ProjectionType", &CameraFrame::ProjectionType)
        .Add("FrameOffset", &CameraFrame::FrameOffset);
}

void CameraFrame::Construct(SceneDimensionsModel& dimensions) {
    dimensions.Dimensions
        .Subscribe([this](const Engine::Rect& level) {
            // An empty level leaves the previous frame in place.
            if (level.Width * level.Height > 0) SetupFrame(LevelSizeToWorldFrame(level));
        })
        .AddTo(UntilDestroyed);
}

PolygonCollider& CameraFrame::Outline() const { return Object().Need<PolygonCollider>(); }

Vector2 CameraFrame::Center() const { return Outline().Bounds().Center(); }
bool CameraFrame::OverlapPoint(Vector2 position) const { return Outline().Contains(position); }
Vector2 CameraFrame::ClosestPoint(Vector2 position) const { return Outline().NearestPoint(position); }

Engine::Rect CameraFrame::LevelSizeToWorldFrame(const Engine::Rect& level) const {
    float halfViewHeight = Camera->OrthographicSize;
    float halfViewWidth = halfViewHeight * Camera->View().Aspect();
    // With a view 16 wide and 10 high, an offset of 2 and a level of 10 by 20, the margins are
    // max(2, 8 - 5) = 3 and max(2, 5 - 10) = 2. The frame becomes 16 by 24, so the view just fits
    // its width.
    Vector2 margin{std::max(FrameOffset.X, halfViewWidth - level.Width / 2),
                   std::max(FrameOffset.Y, halfViewHeight - level.Height / 2)};
    // Cells are centred on whole coordinates.
    Vector2 lowerLeft = level.Min() - Vector2(0.5f, 0.5f);
    // If that level starts at (0, 0), the frame reaches from (-3.5, -2.5) to (12.5, 21.5).
    return Engine::Rect::MinMax(lowerLeft - margin, lowerLeft + level.Size() + margin);
}

void CameraFrame::SetupFrame(const Engine::Rect& frame) {
    using namespace Utils::CameraUtils;
    auto points = ProjectionType == ProjectionTypeEnum::Isometric ? GenerateFramePointsIsometric(frame)
                                                                  : GenerateFramePoints(frame);
    _rect = frame;
    Outline().SetPoints({points.begin(), points.end()});
    // Comes last, so that listeners find both the rectangle and the outline up to date.
    OnFrameChanged.Next(frame);
}

}  // namespace Quarro
