#pragma once

#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteMask.h"
#include "engine/graphics/SpriteRenderer.h"
#include "game/app/pool/IPooled.h"
#include "game/app/values/DirectionEnum.h"
#include "game/level/ground/Mosaic.h"

#include <vector>

namespace Quarro {

// The hole that grows in a tile while it is being dug. The tile is drawn in front of the digger, so the hole
// is cut out of it to show him. The art is drawn for digging to the right.
class DigTileEffect : public ComponentOf<DigTileEffect>, public IPooled {
public:
    struct DigFrame {
        static void Describe(Description<DigFrame>& fields);

        // The edge of the hole, and the shape that is cut out of the tile.
        std::shared_ptr<Sprite> Front, Mask;
    };
    static void Describe(Description<DigTileEffect>& fields);

    std::vector<DigFrame> Frames;
    Ref<SpriteRenderer> Front;
    Ref<SpriteMask> Mask;

    // `direction` is where the digger is heading: left, right or down. The last frame stays until `Release`.
    void Play(float duration, Mosaic& tile, DirectionEnum direction);
    void Fade(float duration);
    // Removes the hole from the tile, if the tile still exists, and returns the effect to its pool.
    void Release();
    void Cancel() { Release(); }

    void OnFrame() override;

private:
    void Show(std::size_t frame);

    Ref<Mosaic> _tile;
    double _startTime = 0;
    float _duration = 0;
    std::size_t _frame = 0;
    Tween _fadeTween;
};

}  // namespace Quarro
