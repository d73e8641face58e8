#include "engine/graphics/VirtualCamera.h"

#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(VirtualCamera);

namespace {

// Cuts an outline along a line through `from`, and returns the part on the side that `side` points to.
ConvexPiece Cut(const ConvexPiece& outline, Vector2 from, Vector2 side) {
    ConvexPiece rest;
    for (int i = 0; i < outline.Count; i++) {
        Vector2 a = outline.Points[i], b = outline.Points[(i + 1) % outline.Count];
        float here = Dot(a - from, side), there = Dot(b - from, side);
        if (here >= 0) rest.Points[rest.Count++] = a;
        if (here * there < 0) rest.Points[rest.Count++] = Lerp(a, b, here / (here - there));
    }
    return rest;
}

// Returns the area where the centre of an upright rectangle can be while all of the rectangle stays within
// the outline. `half` is half the rectangle's size.
ConvexPiece MiddlesIn(const ConvexPiece& outline, Vector2 half) {
    ConvexPiece middles = outline;
    for (int i = 0; i < outline.Count; i++) {
        Vector2 a = outline.Points[i], along = outline.Points[(i + 1) % outline.Count] - a;
        Vector2 inwards = Vector2{-along.Y, along.X}.Normalized();
        float room = std::abs(inwards.X) * half.X + std::abs(inwards.Y) * half.Y;
        middles = Cut(middles, a + inwards * room, inwards);
    }
    return middles;
}

// Returns the next position on the way to a goal. After `damping` seconds, a hundredth of the distance is
// left. Assumes that the goal has moved evenly since the last frame: that way, the camera is equally far
// behind someone who keeps running at every frame rate.
float Approach(float place, float lastGoal, float goal, float seconds, float damping) {
    float time = damping / std::log(100.0f);
    float behind = (goal - lastGoal) * (time / seconds);
    return goal - behind + (place - lastGoal + behind) * std::exp(-seconds / time);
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
    Vector2 place = Object().Position().XY();
    if (Follow) {
        Vector2 goal = Confined(Follow->Position().XY() + Offset, aspect);
        if (!_isOnWay || DampingSeconds <= 0) {
            place = goal;
        } else if (seconds > 0) {
            place = {Approach(place.X, _goal.X, goal.X, seconds, DampingSeconds),
                     Approach(place.Y, _goal.Y, goal.Y, seconds, DampingSeconds)};
        }
        _goal = goal;
        _isOnWay = true;
    }
    Object().SetPosition({Confined(place, aspect), Object().Position().Z});
}

Vector2 VirtualCamera::Confined(Vector2 place, float aspect) const {
    Collider* confiner = Confiner.Get();
    if (!confiner || confiner->Sim().Pieces().empty()) return place;
    ConvexPiece outline = confiner->Sim().Pieces()[0].Moved(confiner->Sim().Body().Pose());
    Rect bounds = outline.Bounds({});
    // A little less than the outline, whose size is often exactly the view's.
    Vector2 half{std::min(OrthographicSize * aspect, bounds.Width * 0.4999f),
                 std::min(OrthographicSize, bounds.Height * 0.4999f)};
    ConvexPiece middles = MiddlesIn(outline, half);
    return middles.Count > 0 ? middles.NearestInHull(place) : bounds.Center();
}

}  // namespace Engine
