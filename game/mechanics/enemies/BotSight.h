#pragma once

#include "engine/physics/Physics.h"
#include "game/mechanics/enemies/BotIOModel.h"
#include "game/mechanics/enemies/BotMarkers.h"

namespace Quarro {

// Casts the rays with which walkers and spiders scan the ground around them. The rays ignore the enemy's own
// body. Except in `IsGap`, they also ignore colliders they start inside.
class BotSight {
public:
    BotSight(const PhysicsWorld& physics, const Rigidbody& ownBody, LayerMask world, LayerMask blockers)
        : _physics(physics), _ownBody(ownBody), _world(world), _blockers(blockers) {}

    std::optional<SurfaceHit> FindGround(Vector2 from, Vector2 direction, float length) const;
    // Returns the nearest edge of the ground between the enemy and `beyond`, or nothing if there is none.
    // `beyond` is a point ahead of him or behind him, slightly below the top of the ground. The ray runs from
    // there in the direction `back`, towards him, so the edge's `Distance` is measured from `beyond`.
    // Gaps of up to 0.2 cells are ignored, but a tile that is being dug is treated as a gap.
    std::optional<SurfaceHit> FindEdge(Vector2 beyond, Vector2 back, float length) const;
    struct ObstaclesAhead {
        std::optional<SurfaceHit> Wall;
        // The distance to the next `CBotPathBlocker`.
        std::optional<float> Blocker;
    };
    // `isRelevant` returns true for the types of blockers to consider.
    ObstaclesAhead LookAhead(Vector2 from, Vector2 direction, float length,
                             bool (*isRelevant)(BlockTypeEnum)) const;

private:
    bool IsIgnored(const PhysicsHit& hit) const;
    bool IsGap(Vector2 edge, Vector2 direction) const;

    const PhysicsWorld& _physics;
    const Rigidbody& _ownBody;
    LayerMask _world;
    LayerMask _blockers;
};

}  // namespace Quarro
