#pragma once

#include "engine/graphics/Material.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/ui/UiElement.h"

#include <array>
#include <memory>

namespace Engine {

// One canvas's turn.
struct UiPass {
    RenderQueue& Queue;
    // What the canvas groups above leave of the opacity.
    float Alpha;
    // The mask around here; 0 is none.
    int Mask;
};

// The corners of a rectangle without a picture, in the order that the renderer wants.
std::array<Vertex, 4> PlainQuad(const Rect& area);

// Base of what can be seen on a canvas. Later siblings cover earlier ones, children their parents.
class UiGraphic : public ComponentOf<UiGraphic, UiElement> {
public:
    static void Describe(Description<UiGraphic>& fields);

    Engine::Color Color;
    // Laid over the colour by what shows a state on it.
    Engine::Color Tint;
    // None: the common way. Shared, like that of a `Drawable`.
    std::shared_ptr<const Engine::Material> Material;
    // Whether fingers and pointers stop here, or go through to what lies behind.
    bool CatchesPointer = true;

    virtual void Draw(const UiPass& pass) = 0;

protected:
    Look LookIn(const UiPass& pass) const;
    Engine::Color ColorIn(const UiPass& pass) const { return Color * Tint.WithAlpha(Tint.A * pass.Alpha); }
};

}  // namespace Engine
