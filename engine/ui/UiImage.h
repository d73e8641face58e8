#pragma once

#include "engine/graphics/SpriteDrawing.h"
#include "engine/ui/UiGraphic.h"

#include <memory>

namespace Engine {

class Sprite;

NAMED_ENUM(UiFill, None, Horizontal, Vertical, Radial)

// Shows a sprite, or a plain rectangle if it has none.
class UiImage : public ComponentOf<UiImage, UiGraphic> {
public:
    static void Describe(Description<UiImage>& fields);

    SpriteMode Mode = SpriteMode::Simple;
    // Keeps the sprite's proportions, and makes it as large as fits into the rectangle.
    bool KeepsAspect = false;
    // Keeps the sprite's proportions, and makes it just large enough to cover the rectangle. The rest sticks
    // out.
    bool Covers = false;
    // Shows only the fraction `FillAmount`: from the left, from below, or clockwise from the top.
    UiFill Fill = UiFill::None;
    float FillAmount = 1;
    bool FillsBackwards = false;
    // Shown instead of the image's own sprite, unless null.
    std::shared_ptr<Engine::Sprite> SpriteOverride;

    const std::shared_ptr<Engine::Sprite>& Sprite() const { return _sprite; }
    void SetSprite(std::shared_ptr<Engine::Sprite> sprite);
    // The sprite's own size in canvas units.
    Vector2 NaturalSize() const;

    UiLengths WantedLengths(UiAxis axis) override;
    void Draw(const UiPass& pass) override;
    void OnFieldsChanged() override;

private:
    void DrawWhole(const UiPass& pass, const Rect& area) const;
    // Adds to a mask the part of `area` that `FillAmount` leaves visible.
    void AddFilledPart(RenderQueue& queue, int mask, const Rect& area) const;

    std::shared_ptr<Engine::Sprite> _sprite;
    // The sprite at the last call of `OnFieldsChanged`, which looks for a change.
    const Engine::Sprite* _previousSprite = nullptr;
};

}  // namespace Engine
