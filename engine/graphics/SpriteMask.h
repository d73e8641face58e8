#pragma once

#include "engine/graphics/Sortable.h"

#include <memory>
#include <string>

namespace Engine {

class Sprite;

// Cuts drawings that ask for it with the outline of a sprite: all of them, or those of its sorting group.
class SpriteMask : public ComponentOf<SpriteMask, Sortable> {
public:
    SpriteMask() { SetIsMask(); }

    // Pixels at most this solid do not belong to it.
    float AlphaCutoff = 0.2f;

    void SetSprite(const std::string& address);
    void SetSprite(std::shared_ptr<Sprite> sprite) { _sprite = std::move(sprite); }
    const std::shared_ptr<Sprite>& GetSprite() const { return _sprite; }

    void Draw(const DrawPass& pass) override;

private:
    std::shared_ptr<Sprite> _sprite;
};

}  // namespace Engine
