/*
 * Turns raw ray hits into what an enemy can act on: ground, edges, walls and blockers. The scans
 * filter hits through `IsIgnored` and rely on getting them in order of distance. `FindEdge` also
 * sends a second, short ray from each candidate to tell a real edge from a joint between tiles.
 */
#include "game/mechanics/enemies/BotSight.h"

#include "engine/physics/Collider.h"
#include "game/content/tiles/CTile.h"

#include <array>

namespace Quarro {

namespace {

using HitBuffer = std::array<PhysicsHit, 15>;

SurfaceHit ToSurfaceHit(const PhysicsHit& hit) {
    return {hit.Point, hit.Normal, hit.Distance, CWalkableSlope::TryGet(hit.Collider) != nullptr};
}

}  // namespace

bool BotSight::IsIgnored(const PhysicsHit& hit) const {
    // Hits without a collider are dropped here, because the callers go on to use the collider.
    return !hit.Collider || hit.Collider->Body() == &_ownBody;
}

std::optional<SurfaceHit> BotSight::FindGround(Vector2 from, Vector2 direction, float length) const {
    HitBuffer hits;
    for (const PhysicsHit& hit :
         _physics.RayCast(from, direction, length, hits, {.Layers = _world, .IncludesTriggers = false})) {
        if (hit.Distance > 0 && !IsIgnored(hit)) return ToSurfaceHit(hit);
    }
    return {};
}

std::optional<SurfaceHit> BotSight::FindEdge(Vector2 rayStart, Vector2 directionToEnemy, float length) const {
    HitBuffer hits;
    std::optional<SurfaceHit> nearest;
    // The ray runs towards the enemy, so the last edge it hits is the nearest to him.
    for (const PhysicsHit& hit : _physics.RayCast(rayStart, directionToEnemy, length, hits,
                                                  {.Layers = _world, .IncludesTriggers = false})) {
        // For example, he stands at x = 3 and the ray comes from x = 6. It hits the side of a tile
        // at x = 5, and the gap check then looks away from him, from 5.01 to 5.21. A tile that
        // starts at 5.1 closes the gap, so this isn't an edge.
        if (hit.Distance > 0 && !IsIgnored(hit) && HasGapBeyond(hit.Point, -directionToEnemy))
            nearest = ToSurfaceHit(hit);
    }
    return nearest;
}

bool BotSight::HasGapBeyond(Vector2 edge, Vector2 direction) const {
    constexpr float Skin = 0.01f, MinDetectableGap = 0.2f;
    HitBuffer hits;
    // Hits at distance 0 count here: the ray starts just past the edge, inside the adjoining tile if there is
    // one. The other scans skip such hits.
    for (const PhysicsHit& hit : _physics.RayCast(edge + direction * Skin, direction, MinDetectableGap, hits,
                                                  {.Layers = _world, .IncludesTriggers = false})) {
        if (IsIgnored(hit)) continue;
        const CTile* tile = CTile::TryGet(hit.Collider);
        // Whatever isn't a tile closes the gap, as does a tile up to the stage `Restoring`. Tiles
        // at later stages are passed over, and the search goes on behind them.
        if (!tile || tile->State.Value().Stage <= TileStageEnum::Restoring) return false;
    }
    return true;
}

BotSight::ObstaclesAhead BotSight::LookAhead(Vector2 from, Vector2 direction, float length,
                                             bool (*isRelevant)(BlockTypeEnum)) const {
    HitBuffer hits;
    ObstaclesAhead obstacles;
    for (const PhysicsHit& hit :
         _physics.RayCast(from, direction, length, hits, {.Layers = _world.Bits | _blockers.Bits})) {
        if (hit.Distance <= 0 || IsIgnored(hit)) continue;
        const int layer = hit.Collider->Object().Layer();
        // The first solid hit becomes the wall. The loop goes on after it, so a blocker may be
        // reported from behind the wall, and callers have to compare the distances.
        if (!obstacles.Wall && _world.Has(layer) && !hit.Collider->IsTrigger())
            obstacles.Wall = ToSurfaceHit(hit);
        // A blocker may be a trigger, and one collider can be both wall and blocker if its layer
        // is in both masks.
        if (obstacles.BlockerDistance || !_blockers.Has(layer)) continue;
        const CBotPathBlocker* blocker = CBotPathBlocker::TryGet(hit.Collider);
        if (blocker && isRelevant(blocker->BlockType)) obstacles.BlockerDistance = hit.Distance;
    }
    return obstacles;
}

}  // namespace Quarro
