#pragma once

#include "engine/graphics/Material.h"
#include "engine/graphics/RenderQueue.h"
#include "engine/ui/UiElement.h"

#include <array>
#include <memory>

namespace Engine {

// What a graphic needs to know to draw itself on its canvas.
struct UiPass {
    RenderQueue& Queue;
    // The combined opacity of the canvas groups above.
    float Alpha;
    // The innermost mask around the graphic; 0 is none.
    int Mask;
};

// The corners of a plain rectangle, without a texture, in the order that the renderer expects.
std::array<Vertex, 4> PlainQuad(const Rect& area);

// Base of everything visible on a canvas. Later siblings cover earlier ones, and children their parents.
class UiGraphic : public ComponentOf<UiGraphic, UiElement> {
public:
    static void Describe(Description<UiGraphic>& fields);

    Engine::Color Color;
    // Multiplied with the colour; set by components that show their state on this graphic.
    Engine::Color Tint;
    // Null means the default. Materials may be shared: to change values for this graphic only, give it a copy
    // of its own.
    std::shared_ptr<const Engine::Material> Material;
    // Whether fingers and the mouse stop here, or pass through to whatever is behind.
    bool CatchesPointer = true;

    virtual void Draw(const UiPass& pass) = 0;

protected:
    DrawOptions MakeDrawOptions(const UiPass& pass) const;
    Engine::Color FinalColor(const UiPass& pass) const { return Color * Tint.WithAlpha(Tint.A * pass.Alpha); }
};

}  // namespace Engine
