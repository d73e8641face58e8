#pragma once

#include "engine/physics/Physics.h"
#include "game/mechanics/enemies/BotIOModel.h"
#include "game/mechanics/enemies/BotMarkers.h"

namespace Quarro {

// The rays by which walkers and spiders know the ground around them. None sees what it begins in, nor the
// body of who looks.
class BotSight {
public:
    BotSight(const PhysicsWorld& physics, const Rigidbody& own, LayerMask world, LayerMask blockers)
        : _physics(physics), _own(own), _world(world), _blockers(blockers) {}

    std::optional<SurfaceHit> FindGround(Vector2 from, Vector2 direction, float length) const;
    // Where the ground ends, seen from `beyond` its edge, a little below its top. A gap of up to 0.2 is none,
    // but a tile that is being dug closes none.
    std::optional<SurfaceHit> FindEdge(Vector2 beyond, Vector2 back, float length) const;
    struct Ahead {
        std::optional<SurfaceHit> Wall;
        // How far it is to the next place to turn back.
        std::optional<float> Blocker;
    };
    // `counts` says which of those places do.
    Ahead LookAhead(Vector2 from, Vector2 direction, float length, bool (*counts)(BlockTypeEnum)) const;

private:
    bool IsSolid(const PhysicsHit& hit) const;
    bool IsGap(Vector2 edge, Vector2 direction) const;

    const PhysicsWorld& _physics;
    const Rigidbody& _own;
    LayerMask _world;
    LayerMask _blockers;
};

}  // namespace Quarro
