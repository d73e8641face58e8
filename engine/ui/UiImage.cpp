/*
 * Draws a sprite or a plain rectangle, whole or in part. `Draw` first fits the area to the
 * sprite's proportions. For a partial fill it then opens a new mask, adds the visible part to it
 * as a shape, and draws the whole image through that mask, so the picture is cut off rather than
 * squeezed.
 */
#include "engine/ui/UiImage.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/ui/LayoutGroup.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Engine {

REGISTER_COMPONENT(UiImage);

void UiImage::Describe(Description<UiImage>& fields) {
    fields.Include<UiGraphic>()
        .Add("Sprite", &UiImage::_sprite)
        .Add("Mode", &UiImage::Mode)
        .Add("KeepsAspect", &UiImage::KeepsAspect)
        .Add("Covers", &UiImage::Covers)
        .Add("Fill", &UiImage::Fill)
        .Add("FillAmount", &UiImage::FillAmount)
        .Add("FillsBackwards", &UiImage::FillsBackwards);
}

void UiImage::SetSprite(std::shared_ptr<Engine::Sprite> sprite) {
    _sprite = std::move(sprite);
    OnFieldsChanged();
}

void UiImage::OnFieldsChanged() {
    // `SetSprite` comes through here too, so both ways of changing the sprite update the layout.
    // The previous pointer is only compared, never followed, as that sprite may no longer exist.
    if (std::exchange(_previousSprite, _sprite.get()) != _sprite.get() && IsActive()) InvalidateLayout();
}

Vector2 UiImage::NaturalSize() const {
    return _sprite ? _sprite->Size() * Engine::Sprite::DefaultPixelsPerUnit : Vector2{};
}

UiLengths UiImage::WantedLengths(UiAxis axis) {
    // Only a simple sprite asks for its natural size. In other modes, or without a sprite, the
    // image leaves its size to others.
    if (!_sprite || Mode != SpriteMode::Simple) return {};
    return {-1, LayoutGroup::ValueAlong(NaturalSize(), axis), -1};
}

void UiImage::Draw(const UiPass& pass) {
    Rect area = Area().LocalBounds();
    if ((KeepsAspect || Covers) && _sprite) {
        Vector2 naturalSize = NaturalSize();
        // For a sprite of 50 by 50 in an area of 200 by 100, the scales are 4 and 2. `KeepsAspect`
        // takes 2 and gives 100 by 100; `Covers` takes 4 and gives 200 by 200. If both are set,
        // `Covers` wins.
        auto [minScale, maxScale] = std::minmax({area.Width / naturalSize.X, area.Height / naturalSize.Y});
        area = Rect::Around(area.Center(), naturalSize * (Covers ? maxScale : minScale));
    }
    if (Fill == UiFill::None || FillAmount >= 1) {
        DrawWhole(pass, area);
    } else if (FillAmount > 0) {
        UiPass clippedPass = pass;
        // The new mask is made from the current one, and only the copied pass uses it, so the
        // caller's pass stays unchanged.
        clippedPass.Mask = pass.Queue.AddMask(pass.Mask);
        AddFilledPart(pass.Queue, clippedPass.Mask, area);
        DrawWhole(clippedPass, area);
    }
}

void UiImage::DrawWhole(const UiPass& pass, const Rect& area) const {
    // The override changes only what is drawn: natural size and proportions still come from
    // `_sprite`.
    Engine::Sprite* sprite = SpriteOverride ? SpriteOverride.get() : _sprite.get();
    if (!sprite) {
        pass.Queue.AddQuads(MakeDrawOptions(pass), PlainQuad(area), Object().LocalToWorld(),
                            FinalColor(pass));
        return;
    }
    // Sprites are measured in world units.
    constexpr float Unit = Engine::Sprite::DefaultPixelsPerUnit;
    // The matrix scales up by `Unit` what the rectangle below is divided by, so the sprite still
    // covers `area` in canvas units.
    Matrix toCanvas = Object().LocalToWorld() * Matrix{Unit, 0, 0, Unit, 0, 0};
    DrawSprite(pass.Queue, MakeDrawOptions(pass), *sprite,
               {area.X / Unit, area.Y / Unit, area.Width / Unit, area.Height / Unit}, Mode, toCanvas,
               PackTint(FinalColor(pass)));
}

void UiImage::AddFilledPart(RenderQueue& queue, int mask, const Rect& area) const {
    DrawOptions options;
    options.Mask = mask;
    options.MaskRole = MaskRole::Shape;
    const Matrix& toCanvas = Object().LocalToWorld();
    if (Fill != UiFill::Radial) {
        // For a width of 200 and a `FillAmount` of 0.25, the part reaches from 0 to 50, or from
        // 150 to 200 if it fills backwards.
        Rect part = area;
        if (Fill == UiFill::Horizontal) {
            part.Width *= FillAmount;
            if (FillsBackwards) part.X = area.Max().X - part.Width;
        } else {
            part.Height *= FillAmount;
            if (FillsBackwards) part.Y = area.Max().Y - part.Height;
        }
        queue.AddQuads(options, PlainQuad(part), toCanvas);
        return;
    }
    // Triangles of up to an eighth of a turn each, long enough to reach beyond the corners.
    constexpr float Slice = std::numbers::pi_v<float> / 4;
    float filledAngle = FillAmount * 2 * std::numbers::pi_v<float>;
    // The radius is the full diagonal, twice the distance from the centre to a corner, so even the
    // straight outer edge of a slice lies outside the area.
    float radius = area.Size().Length();
    auto pointAt = [&](float angle) {
        float directionX = FillsBackwards ? -1.0f : 1.0f;
        // Angle 0 points up and growing angles turn clockwise; negating X mirrors this for
        // backwards fills.
        return area.Center() + Vector2{directionX * std::sin(angle), std::cos(angle)} * radius;
    };
    // A `FillAmount` of 0.3 is 108 degrees, which makes slices of 45, 45 and 18 degrees.
    for (float from = 0; from < filledAngle; from += Slice) {
        Vector2 end = pointAt(std::min(from + Slice, filledAngle));
        // The queue takes quads, so the last corner is repeated to make a triangle.
        const std::array<Vertex, 4> slice{
            Vertex{area.Center(), Renderer::UntexturedUv}, Vertex{pointAt(from), Renderer::UntexturedUv},
            Vertex{end, Renderer::UntexturedUv}, Vertex{end, Renderer::UntexturedUv}};
        queue.AddQuads(options, slice, toCanvas);
    }
}

}  // namespace Engine
