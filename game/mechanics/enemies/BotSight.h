#pragma once

#include "engine/physics/Physics.h"
#include "game/mechanics/enemies/BotIOModel.h"
#include "game/mechanics/enemies/BotMarkers.h"

namespace Quarro {

// Casts the rays with which walkers and spiders scan the ground around them. The rays ignore the enemy's own
// body. They also ignore colliders they start inside, except in `HasGapBeyond`.
class BotSight {
public:
    BotSight(const PhysicsWorld& physics, const Rigidbody& ownBody, LayerMask world, LayerMask blockers)
        : _physics(physics), _ownBody(ownBody), _world(world), _blockers(blockers) {}

    std::optional<SurfaceHit> FindGround(Vector2 from, Vector2 direction, float length) const;
    // Finds where the ground ends, ahead of the enemy or behind him. The ray starts at `rayStart`, out there
    // and just below the top of the ground, and runs back towards him. Returns the edge nearest to him, or
    // nothing. The edge's `Distance` is measured from `rayStart`. Gaps of up to 0.2 cells are ignored. Tiles
    // that are being dug count as gaps.
    std::optional<SurfaceHit> FindEdge(Vector2 rayStart, Vector2 directionToEnemy, float length) const;
    struct ObstaclesAhead {
        std::optional<SurfaceHit> Wall;
        // The distance to the next `CBotPathBlocker`.
        std::optional<float> BlockerDistance;
    };
    // `isRelevant` returns true for the types of blockers to consider.
    ObstaclesAhead LookAhead(Vector2 from, Vector2 direction, float length,
                             bool (*isRelevant)(BlockTypeEnum)) const;

private:
    bool IsIgnored(const PhysicsHit& hit) const;
    bool HasGapBeyond(Vector2 edge, Vector2 direction) const;

    const PhysicsWorld& _physics;
    const Rigidbody& _ownBody;
    LayerMask _world;
    LayerMask _blockers;
};

}  // namespace Quarro
