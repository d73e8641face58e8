#pragma once

#include "engine/graphics/Sortable.h"

#include <memory>

namespace Engine {

class Sprite;

// Cuts drawings that ask for it with the outline of a sprite: all of them, or those of its sorting group.
class SpriteMask : public ComponentOf<SpriteMask, Sortable> {
public:
    SpriteMask() { SetIsMask(); }

    static void Describe(Description<SpriteMask>& fields);

    std::shared_ptr<Engine::Sprite> Sprite;
    // Pixels at most this solid do not belong to it.
    float AlphaCutoff = 0.2f;

    void Draw(const DrawPass& pass) override;
};

}  // namespace Engine
