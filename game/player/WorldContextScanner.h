#pragma once

#include "engine/physics/Physics.h"
#include "game/player/WorldContext.h"

#include <span>

namespace Quarro {

// Finds what is around Pelko with a few short line casts. Those below and beside him are placed at
// construction, to fit his colliders.
class WorldContextScanner {
public:
    WorldContextScanner(SceneObject& transform, std::span<const Ref<Collider>> colliders, LayerMask mask);

    void Scan(Vector2 position, WorldContext& result) const;

private:
    // The ends of a line cast, relative to his position.
    struct Line {
        Vector2 From;
        Vector2 To;
    };
    Ref<SceneObject> CastLine(Vector2 position, const Line& line) const;

    const Physics& _physics;
    LayerMask _mask;
    Line _ground;
    Line _groundCenter;
    Line _left;
    Line _right;
};

}  // namespace Quarro
