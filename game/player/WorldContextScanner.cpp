#include "game/player/WorldContextScanner.h"

#include "engine/physics/Collider.h"

#include <array>
#include <optional>

namespace Quarro {

namespace {

// How far the scan lines below and beside him are from his body, in cells.
constexpr float ScanLineGap = 0.04f;
// The length of the vertical scan line below his middle, in cells.
constexpr float CenterLineLength = 0.2f;
// The scan line below his feet is shorter than he is wide: at each end, by this fraction of his width.
constexpr float FootInsetFraction = 0.1f;
// The ends of the scan lines beside him: their height above his feet, as fractions of his own height.
constexpr float SideBottomFraction = 0.2f;
constexpr float SideTopFraction = 0.85f;

// Where the scan lines above him end, relative to his position.
constexpr Vector2 Top{0, 0.9f};
constexpr Vector2 TopLeft{-0.6f, 0.9f};
constexpr Vector2 TopRight{0.6f, 0.9f};

}  // namespace

WorldContextScanner::WorldContextScanner(SceneObject& transform, std::span<const Ref<Collider>> colliders,
                                         LayerMask mask)
    : _physics(transform.GetWorld()->System<Physics>()), _mask(mask) {
    std::optional<Rect> bounds;
    for (const Ref<Collider>& collider : colliders) {
        if (collider->IsTrigger()) continue;
        bounds = bounds ? bounds->Union(collider->Bounds()) : collider->Bounds();
    }
    Rect body = bounds.value_or(Rect());
    Vector2 position = transform.Position().XY();
    float left = body.X - position.X;
    float right = body.Max().X - position.X;
    float bottom = body.Y - position.Y;
    float inset = FootInsetFraction * body.Width;
    float sideTop = bottom + SideTopFraction * body.Height;
    float sideBottom = bottom + SideBottomFraction * body.Height;

    _ground = {{left + inset, bottom - ScanLineGap}, {right - inset, bottom - ScanLineGap}};
    _groundCenter = {{0, bottom - ScanLineGap}, {0, bottom - ScanLineGap - CenterLineLength}};
    _left = {{left - ScanLineGap, sideTop}, {left - ScanLineGap, sideBottom}};
    _right = {{right + ScanLineGap, sideTop}, {right + ScanLineGap, sideBottom}};
}

void WorldContextScanner::Scan(Vector2 position, WorldContext& result) const {
    result.Ground.Set(CastLine(position, _ground));
    result.Left.Set(CastLine(position, _left));
    result.Right.Set(CastLine(position, _right));
    result.GroundCenter.Set(CastLine(position, _groundCenter));
    result.Top.Set(CastLine(position, {{}, Top}));
    result.TopLeft.Set(CastLine(position, {{}, TopLeft}));
    result.TopRight.Set(CastLine(position, {{}, TopRight}));
    result.IsGround.Set(static_cast<bool>(result.Ground.Value()));
    result.IsLeft = static_cast<bool>(result.Left.Value());
    result.IsRight = static_cast<bool>(result.Right.Value());
    result.IsGroundCenter = static_cast<bool>(result.GroundCenter.Value());
}

Ref<SceneObject> WorldContextScanner::CastLine(Vector2 position, const Line& line) const {
    std::array<PhysicsHit, 1> buffer;
    std::span<PhysicsHit> hits = _physics.LineCast(position + line.From, position + line.To, buffer,
                                                   {.Layers = _mask, .IncludesTriggers = false});
    return hits.empty() ? nullptr : &hits[0].Collider->Object();
}

}  // namespace Quarro
