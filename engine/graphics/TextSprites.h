#pragma once

#include "engine/base/Rect.h"

#include <memory>

namespace Engine {

class Texture;

// A picture that stands in a line of text like a letter.
struct TextSprite {
    std::shared_ptr<Engine::Texture> Texture;
    // Its part of the texture: X and Y are the upper left corner, from 0 to 1.
    Rect Uv{0, 0, 1, 1};
    // Width over height.
    float Aspect = 1;
};

// The pictures that texts can name by number.
class TextSprites {
public:
    virtual ~TextSprites() = default;
    // The picture to be shown this many pixels high; its texture is null if there is none of this number.
    virtual TextSprite Find(int number, float pixelHeight) const = 0;
};

}  // namespace Engine
