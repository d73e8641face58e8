/*
 * Cuts a growing hole into a tile by stepping through pairs of sprites, one for the edge and one
 * for the mask. `Play` places the effect and makes the tile visible only outside the mask, then
 * `OnFrame` picks the pair that fits the elapsed time. Each `Play` needs a later `Release`, which
 * gives the tile its normal drawing back before the effect returns to the pool.
 */
#include "game/level/effects/DigTileEffect.h"

#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"

#include <stdexcept>

namespace Quarro {

REGISTER_COMPONENT(DigTileEffect);

void DigTileEffect::DigFrame::Describe(Description<DigFrame>& fields) {
    fields.Add("Front", &DigFrame::Front).Add("Mask", &DigFrame::Mask);
}

void DigTileEffect::Describe(Description<DigTileEffect>& fields) {
    fields.Add("Frames", &DigTileEffect::Frames)
        .Require("Front", &DigTileEffect::Front)
        .Require("Mask", &DigTileEffect::Mask);
}

void DigTileEffect::Play(float duration, Mosaic& tile, DirectionEnum direction) {
    // In cells. When Pelko digs sideways, the hole is shifted forwards, since his nose is ahead of his paws.
    constexpr float NoseOffset = 0.1f;
    // 1 to the right, -1 to the left and 0 downwards, where the hole stays centred.
    const float directionX = static_cast<float>(direction == DirectionEnum::Right) -
                             static_cast<float>(direction == DirectionEnum::Left);
    Object().SetPosition(tile.Object().Position() + Vector3(directionX * NoseOffset, 0, 0));
    switch (direction) {
        case DirectionEnum::Left:
        case DirectionEnum::Right:
            Object().SetLocalRotation(0);
            Object().SetLocalScale({direction == DirectionEnum::Left ? -1.0f : 1.0f, 1});
            break;
        case DirectionEnum::Down:
            Object().SetLocalRotation(-90);
            // Resets the mirroring that an earlier dig to the left may have left on this pooled
            // object.
            Object().SetLocalScale({1, 1});
            break;
        default:
            throw std::out_of_range("can't dig " + EnumText(direction));
    }
    _tile = tile;
    tile.MaskInteraction = MaskInteraction::VisibleOutsideMask;
    _startTime = Clocks::Current().Now();
    _duration = duration;
    // A fade left running would keep lowering the alpha that the next line restores.
    _fadeTween.Kill();
    Front->Color.A = 1;
    Show(0);
}

void DigTileEffect::OnFrame() {
    if (!_tile || _duration <= 0) return;
    const double progress = (Clocks::Current().Now() - _startTime) / _duration;
    // With 4 frames and a duration of 2, 1.1 seconds give 0.55 * 4 = 2.2, so frame 2. From 2
    // seconds on, the result is 4 or more and is ignored.
    const auto frame = static_cast<std::size_t>(progress * static_cast<double>(Frames.size()));
    if (frame != _frame && frame < Frames.size()) Show(frame);
}

void DigTileEffect::Show(std::size_t frame) {
    _frame = frame;
    const DigFrame& digFrame = Frames[frame];
    Front->Sprite = digFrame.Front;
    Mask->Sprite = digFrame.Mask;
}

void DigTileEffect::Fade(float duration) { _fadeTween = FadeTo(*Front, 0, duration); }

void DigTileEffect::Release() {
    _fadeTween.Kill();
    if (_tile) _tile->MaskInteraction = MaskInteraction::None;
    _tile = nullptr;
    ReturnToPool();
}

}  // namespace Quarro
