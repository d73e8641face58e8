#pragma once

#include "engine/flow/Disposables.h"
#include "engine/graphics/Atlas.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/World.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <unordered_map>

namespace Engine {

// All sprites that come from files, by address: `world.System<Art>().Get("art/tiles/grass.svg")`.
// A picture is drawn when it first appears, in the size in which it appears; much at once is drawn on other
// threads and comes a frame or two later.
class Art : public WorldSystem {
public:
    explicit Art(World& world);
    ~Art() override;

    // Never null: what is missing or damaged shows as a checkered square.
    std::shared_ptr<Sprite> Get(const std::string& address);
    // Draws them now for a camera of this scale, so that nothing has to be drawn in play.
    void Prepare(std::span<const std::string> addresses, float pixelsPerUnit);
    // Forgets sprites that nobody holds.
    void ReleaseUnused();

private:
    friend class Sprite;

    // On this thread if it must be there at once and this frame still has time for it.
    void Draw(Sprite& sprite, float pixelsPerUnit, bool isUrgent);
    void Take(Sprite& sprite, const Bitmap& bitmap, float pixelsPerUnit);
    void EndFrame();
    void DropUndrawn();

    Disposables _disposables;
    Atlas _atlas;
    std::unordered_map<std::string, std::shared_ptr<Sprite>> _sprites;
    std::uint32_t _frame = 0;
    int _pixelsThisFrame = 0;
};

}  // namespace Engine
