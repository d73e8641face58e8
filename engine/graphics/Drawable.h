#pragma once

#include "engine/base/EnumNames.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sortable.h"

#include <memory>

namespace Engine {

// Where something is visible: everywhere, or only inside or outside the sprite masks that affect it.
NAMED_ENUM(MaskInteraction, None, VisibleInsideMask, VisibleOutsideMask)

// Base of components that show something in the world: sprites, meshes, texts and particles.
class Drawable : public ComponentOf<Drawable, Sortable> {
public:
    static void Describe(Description<Drawable>& fields);

    Engine::Color Color;
    Engine::MaskInteraction MaskInteraction = Engine::MaskInteraction::None;
    // Null means the standard shader with normal blending. Materials may be shared: to change values for this
    // drawable only, give it a copy of its own.
    std::shared_ptr<const Engine::Material> Material;

protected:
    DrawOptions MakeDrawOptions(const DrawPass& pass) const;
};

}  // namespace Engine
