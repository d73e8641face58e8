#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/SpriteDrawing.h"

#include <memory>

namespace Engine {

class Sprite;

class SpriteRenderer : public ComponentOf<SpriteRenderer, Drawable> {
public:
    static void Describe(Description<SpriteRenderer>& fields);

    std::shared_ptr<Engine::Sprite> Sprite;
    bool FlipX = false;
    bool FlipY = false;
    SpriteMode Mode = SpriteMode::Simple;
    // The size in units if `Mode` is `Sliced` or `Tiled`.
    Vector2 Size = Vector2::One();

    // The area that the sprite covers, relative to its object and before the object's rotation and scale.
    Rect LocalRect() const;

    // Whether the sprite is in the view of any camera, even if other drawings cover it.
    bool IsInView() const;

    void Draw(const DrawPass& pass) override;
};

}  // namespace Engine
