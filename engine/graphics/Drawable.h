#pragma once

#include "engine/base/EnumNames.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Sortable.h"

#include <memory>

namespace Engine {

// Whether the sprite masks around it cut something.
NAMED_ENUM(MaskInteraction, None, VisibleInsideMask, VisibleOutsideMask)

// Base of components that show something at their object's place: sprites, texts, lines, meshes.
class Drawable : public ComponentOf<Drawable, Sortable> {
public:
    static void Describe(Description<Drawable>& fields);

    Engine::Color Color;
    Engine::MaskInteraction MaskInteraction = Engine::MaskInteraction::None;
    // None: the common way. Others may show it too: whoever changes its values gives this one a copy of its
    // own.
    std::shared_ptr<const Engine::Material> Material;

protected:
    Look LookIn(const DrawPass& pass) const;
};

}  // namespace Engine
