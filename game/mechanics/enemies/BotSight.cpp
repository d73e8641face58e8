#include "game/mechanics/enemies/BotSight.h"

#include "engine/physics/Collider.h"
#include "game/content/tiles/CTile.h"

#include <array>

namespace Quarro {

namespace {

using Hits = std::array<PhysicsHit, 15>;

SurfaceHit ToSurface(const PhysicsHit& hit) {
    return {hit.Point, hit.Normal, hit.Distance, CWalkableSlope::TryGet(hit.Collider) != nullptr};
}

}  // namespace

bool BotSight::IsIgnored(const PhysicsHit& hit) const {
    return !hit.Collider || hit.Collider->Body() == &_ownBody;
}

std::optional<SurfaceHit> BotSight::FindGround(Vector2 from, Vector2 direction, float length) const {
    Hits hits;
    for (const PhysicsHit& hit :
         _physics.RayCast(from, direction, length, hits, {.Layers = _world, .Triggers = false})) {
        if (hit.Distance > 0 && !IsIgnored(hit)) return ToSurface(hit);
    }
    return {};
}

std::optional<SurfaceHit> BotSight::FindEdge(Vector2 beyond, Vector2 back, float length) const {
    Hits hits;
    std::optional<SurfaceHit> nearest;
    // The ray runs towards the enemy, so the last edge it hits is the nearest to him.
    for (const PhysicsHit& hit :
         _physics.RayCast(beyond, back, length, hits, {.Layers = _world, .Triggers = false})) {
        if (hit.Distance > 0 && !IsIgnored(hit) && IsGap(hit.Point, -back)) nearest = ToSurface(hit);
    }
    return nearest;
}

bool BotSight::IsGap(Vector2 edge, Vector2 direction) const {
    constexpr float Skin = 0.01f, MinDetectableGap = 0.2f;
    Hits hits;
    // The ray starts just past the edge. The other scans skip hits at distance 0. Here, such a hit is the
    // adjoining tile, so it counts.
    for (const PhysicsHit& hit : _physics.RayCast(edge + direction * Skin, direction, MinDetectableGap, hits,
                                                  {.Layers = _world, .Triggers = false})) {
        if (IsIgnored(hit)) continue;
        const CTile* tile = CTile::TryGet(hit.Collider);
        if (!tile || tile->State.Value().Stage <= TileStageEnum::Restoring) return false;
    }
    return true;
}

BotSight::ObstaclesAhead BotSight::LookAhead(Vector2 from, Vector2 direction, float length,
                                             bool (*isRelevant)(BlockTypeEnum)) const {
    Hits hits;
    ObstaclesAhead ahead;
    for (const PhysicsHit& hit :
         _physics.RayCast(from, direction, length, hits, {.Layers = _world.Bits | _blockers.Bits})) {
        if (hit.Distance <= 0 || IsIgnored(hit)) continue;
        const int layer = hit.Collider->Object().Layer();
        if (!ahead.Wall && _world.Has(layer) && !hit.Collider->IsTrigger()) ahead.Wall = ToSurface(hit);
        if (ahead.Blocker || !_blockers.Has(layer)) continue;
        const CBotPathBlocker* blocker = CBotPathBlocker::TryGet(hit.Collider);
        if (blocker && isRelevant(blocker->BlockType)) ahead.Blocker = hit.Distance;
    }
    return ahead;
}

}  // namespace Quarro
