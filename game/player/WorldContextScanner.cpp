#include "game/player/WorldContextScanner.h"

#include "engine/physics/Collider.h"

#include <array>
#include <optional>

namespace Quarro {

namespace {

// How far the scan lines below and beside him are from his body, in cells.
constexpr float Reach = 0.04f;
// The length of the vertical scan line below his middle, in cells.
constexpr float CenterLineLength = 0.2f;
// How far the scan line below his feet stops short of his sides, as a fraction of his width.
constexpr float FootInset = 0.1f;
// The ends of the scan lines beside him: their height above his feet, as fractions of his own height.
constexpr float SideBottom = 0.2f;
constexpr float SideTop = 0.85f;

// Where the scan lines above him end, relative to his position.
constexpr Vector2 Top{0, 0.9f};
constexpr Vector2 TopLeft{-0.6f, 0.9f};
constexpr Vector2 TopRight{0.6f, 0.9f};

}  // namespace

WorldContextScanner::WorldContextScanner(SceneObject& transform, std::span<const Ref<Collider>> colliders,
                                         LayerMask mask)
    : _physics(transform.GetWorld()->System<Physics>()), _mask(mask) {
    std::optional<Rect> all;
    for (const Ref<Collider>& collider : colliders) {
        if (collider->IsTrigger()) continue;
        all = all ? all->Union(collider->Bounds()) : collider->Bounds();
    }
    Rect body = all.value_or(Rect());
    Vector2 at = transform.Position().XY();
    float left = body.X - at.X;
    float right = body.Max().X - at.X;
    float bottom = body.Y - at.Y;
    float inset = FootInset * body.Width;
    float sideTop = bottom + SideTop * body.Height;
    float sideBottom = bottom + SideBottom * body.Height;

    _ground = {{left + inset, bottom - Reach}, {right - inset, bottom - Reach}};
    _groundCenter = {{0, bottom - Reach}, {0, bottom - Reach - CenterLineLength}};
    _left = {{left - Reach, sideTop}, {left - Reach, sideBottom}};
    _right = {{right + Reach, sideTop}, {right + Reach, sideBottom}};
}

void WorldContextScanner::Scan(Vector2 position, WorldContext& result) const {
    result.Ground.Set(Cast(position, _ground));
    result.Left.Set(Cast(position, _left));
    result.Right.Set(Cast(position, _right));
    result.GroundCenter.Set(Cast(position, _groundCenter));
    result.Top.Set(Cast(position, {{}, Top}));
    result.TopLeft.Set(Cast(position, {{}, TopLeft}));
    result.TopRight.Set(Cast(position, {{}, TopRight}));
    result.IsGround.Set(static_cast<bool>(result.Ground.Value()));
    result.IsLeft = static_cast<bool>(result.Left.Value());
    result.IsRight = static_cast<bool>(result.Right.Value());
    result.IsGroundCenter = static_cast<bool>(result.GroundCenter.Value());
}

Ref<SceneObject> WorldContextScanner::Cast(Vector2 position, const Line& line) const {
    std::array<PhysicsHit, 1> nearest;
    std::span<PhysicsHit> found = _physics.LineCast(position + line.From, position + line.To, nearest,
                                                    {.Layers = _mask, .Triggers = false});
    return found.empty() ? nullptr : &found[0].Collider->Object();
}

}  // namespace Quarro
