#include "engine/graphics/VirtualCamera.h"

#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(VirtualCamera);

namespace {

// Cuts an outline along a line through `linePoint`, and returns the part on the side that `normal` points to.
ConvexPiece CutAlongLine(const ConvexPiece& outline, Vector2 linePoint, Vector2 normal) {
    ConvexPiece part;
    for (int i = 0; i < outline.PointCount; i++) {
        Vector2 a = outline.Points[i], b = outline.Points[(i + 1) % outline.PointCount];
        float distanceA = Dot(a - linePoint, normal), distanceB = Dot(b - linePoint, normal);
        if (distanceA >= 0) part.Points[part.PointCount++] = a;
        if (distanceA * distanceB < 0)
            part.Points[part.PointCount++] = Lerp(a, b, distanceA / (distanceA - distanceB));
    }
    return part;
}

// Returns the area where the centre of an axis-aligned rectangle can be while all of the rectangle stays
// within the outline. `halfSize` is half the rectangle's size.
ConvexPiece CenterAreaWithin(const ConvexPiece& outline, Vector2 halfSize) {
    ConvexPiece centerArea = outline;
    for (int i = 0; i < outline.PointCount; i++) {
        Vector2 a = outline.Points[i], edge = outline.Points[(i + 1) % outline.PointCount] - a;
        Vector2 inwardNormal = Vector2{-edge.Y, edge.X}.Normalized();
        float reach = std::abs(inwardNormal.X) * halfSize.X + std::abs(inwardNormal.Y) * halfSize.Y;
        centerArea = CutAlongLine(centerArea, a + inwardNormal * reach, inwardNormal);
    }
    return centerArea;
}

// Returns the next position on the way to a goal. After `dampingSeconds`, a hundredth of the distance is
// left. Assumes that the goal has moved evenly since the last frame: that way, the camera lags behind a
// runner by the same distance at every frame rate.
float Approach(float position, float lastGoal, float goal, float seconds, float dampingSeconds) {
    float timeConstant = dampingSeconds / std::log(100.0f);
    float lag = (goal - lastGoal) * (timeConstant / seconds);
    return goal - lag + (position - lastGoal + lag) * std::exp(-seconds / timeConstant);
}

}  // namespace

void VirtualCamera::Describe(Description<VirtualCamera>& fields) {
    fields.Add("Follow", &VirtualCamera::Follow)
        .Add("Offset", &VirtualCamera::Offset)
        .Add("DampingSeconds", &VirtualCamera::DampingSeconds)
        .Add("OrthographicSize", &VirtualCamera::OrthographicSize)
        .Add("Confiner", &VirtualCamera::Confiner)
        .Add("Priority", &VirtualCamera::Priority);
}

void VirtualCamera::OnEnabled() { GetWorld().System<VirtualCameras>().All.push_back(this); }

void VirtualCamera::OnDisabled() { std::erase(GetWorld().System<VirtualCameras>().All, this); }

void VirtualCamera::Advance(float seconds, float aspect) {
    Vector2 position = Object().Position().XY();
    if (Follow) {
        Vector2 goal = Confined(Follow->Position().XY() + Offset, aspect);
        if (!_hasGoal || DampingSeconds <= 0) {
            position = goal;
        } else if (seconds > 0) {
            position = {Approach(position.X, _goal.X, goal.X, seconds, DampingSeconds),
                        Approach(position.Y, _goal.Y, goal.Y, seconds, DampingSeconds)};
        }
        _goal = goal;
        _hasGoal = true;
    }
    Object().SetPosition({Confined(position, aspect), Object().Position().Z});
}

Vector2 VirtualCamera::Confined(Vector2 position, float aspect) const {
    Collider* confiner = Confiner.Get();
    if (!confiner || confiner->Sim().Pieces().empty()) return position;
    ConvexPiece outline = confiner->Sim().Pieces()[0].TransformedBy(confiner->Sim().Body().Pose());
    Rect bounds = outline.Bounds({});
    // Limit the view to slightly less than the outline's size. The two are often equally large, and rounding
    // errors could then leave no place for the centre.
    Vector2 halfSize{std::min(OrthographicSize * aspect, bounds.Width * 0.4999f),
                     std::min(OrthographicSize, bounds.Height * 0.4999f)};
    ConvexPiece centerArea = CenterAreaWithin(outline, halfSize);
    return centerArea.PointCount > 0 ? centerArea.NearestInHull(position) : bounds.Center();
}

}  // namespace Engine
