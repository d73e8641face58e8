#pragma once

#include "engine/graphics/Drawable.h"
#include "engine/graphics/SpriteDrawing.h"

#include <string>

namespace Engine {

class Sprite;

// Shows a sprite.
class SpriteRenderer : public ComponentOf<SpriteRenderer, Drawable> {
public:
    bool FlipX = false;
    bool FlipY = false;
    SpriteMode Mode = SpriteMode::Simple;
    // What it covers when it is sliced or tiled.
    Vector2 Size = Vector2::One();

    // By address, as templates name it.
    void SetSprite(const std::string& address);
    void SetSprite(std::shared_ptr<Sprite> sprite) { _sprite = std::move(sprite); }
    const std::shared_ptr<Sprite>& GetSprite() const { return _sprite; }

    // What it covers, around its object's place and before the object's turn and scale.
    Rect LocalRect() const;

    void Draw(const DrawPass& pass) override;

private:
    std::shared_ptr<Sprite> _sprite;
};

}  // namespace Engine
