#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/SpriteDrawing.h"

#include <memory>

namespace Engine {

class Sprite;

// Shows a sprite.
class SpriteRenderer : public ComponentOf<SpriteRenderer, Drawable> {
public:
    static void Describe(Description<SpriteRenderer>& fields);

    std::shared_ptr<Engine::Sprite> Sprite;
    bool FlipX = false;
    bool FlipY = false;
    SpriteMode Mode = SpriteMode::Simple;
    // What it covers when it is sliced or tiled.
    Vector2 Size = Vector2::One();

    // What it covers, around its object's place and before the object's turn and scale.
    Rect LocalRect() const;

    // Whether it is in a camera's picture, be it behind others.
    bool IsSeen() const;

    void Draw(const DrawPass& pass) override;
};

}  // namespace Engine
