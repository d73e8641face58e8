#pragma once

#include "engine/graphics/Sortable.h"

#include <memory>

namespace Engine {

class Sprite;

// Clips drawings along the outline of a sprite, as their `MaskInteraction` says. A mask in a `SortingGroup`
// or `SortingRoot` affects only that group's or root's drawings. Any other mask affects all drawings in the
// world, except those in a `SortingRoot`.
class SpriteMask : public ComponentOf<SpriteMask, Sortable> {
public:
    SpriteMask() { MarkAsMask(); }

    static void Describe(Description<SpriteMask>& fields);

    std::shared_ptr<Engine::Sprite> Sprite;
    // Pixels with at most this opacity aren't part of the mask.
    float AlphaCutoff = 0.2f;

    void Draw(const DrawPass& pass) override;
};

}  // namespace Engine
