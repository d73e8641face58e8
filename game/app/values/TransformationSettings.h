#pragma once

#include "engine/base/Vector2.h"
#include "game/Namespaces.h"

namespace Quarro {

// How an object is placed: mirrored, rotated, scaled, and with which of its skins.
struct TransformationSettings {
    bool FlipX = false;
    bool FlipY = false;
    // Whole degrees, counter-clockwise.
    int Rotation = 0;
    float Scale = 1;
    int SkinId = 0;

    TransformationSettings WithFlipX(bool flip) const { return {flip, FlipY, Rotation, Scale, SkinId}; }
    TransformationSettings WithFlipY(bool flip) const { return {FlipX, flip, Rotation, Scale, SkinId}; }
    TransformationSettings WithSkin(int skin) const { return {FlipX, FlipY, Rotation, Scale, skin}; }

    // Scales and mirrors, then rotates, around the origin.
    Vector2 TransformPoint(Vector2 point) const { return Rotate(ScaleAndFlip(point)); }
    Vector2 ScaleAndFlip(Vector2 point) const {
        return {(FlipX ? -point.X : point.X) * Scale, (FlipY ? -point.Y : point.Y) * Scale};
    }
    Vector2 Rotate(Vector2 point) const;
    constexpr bool operator==(const TransformationSettings&) const = default;
};

}  // namespace Quarro
