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
    if (std::exchange(_previousSprite, _sprite.get()) != _sprite.get() && IsActive()) InvalidateLayout();
}

Vector2 UiImage::NaturalSize() const {
    return _sprite ? _sprite->Size() * Engine::Sprite::DefaultPixelsPerUnit : Vector2{};
}

UiLengths UiImage::WantedLengths(UiAxis axis) {
    if (!_sprite || Mode != SpriteMode::Simple) return {};
    return {-1, LayoutGroup::Along(NaturalSize(), axis), -1};
}

void UiImage::Draw(const UiPass& pass) {
    Rect area = Area().Local();
    if ((KeepsAspect || Covers) && _sprite) {
        Vector2 natural = NaturalSize();
        auto [minScale, maxScale] = std::minmax({area.Width / natural.X, area.Height / natural.Y});
        area = Rect::Around(area.Center(), natural * (Covers ? maxScale : minScale));
    }
    if (Fill == UiFill::None || FillAmount >= 1) {
        DrawWhole(pass, area);
    } else if (FillAmount > 0) {
        UiPass cut = pass;
        cut.Mask = pass.Queue.AddMask(pass.Mask);
        AddFilledPart(pass.Queue, cut.Mask, area);
        DrawWhole(cut, area);
    }
}

void UiImage::DrawWhole(const UiPass& pass, const Rect& area) const {
    Engine::Sprite* sprite = SpriteOverride ? SpriteOverride.get() : _sprite.get();
    if (!sprite) {
        pass.Queue.AddQuads(MakeLook(pass), PlainQuad(area), Object().ToWorld(), ColorIn(pass));
        return;
    }
    // Sprites are measured in world units.
    constexpr float Unit = Engine::Sprite::DefaultPixelsPerUnit;
    Matrix toCanvas = Object().ToWorld() * Matrix{Unit, 0, 0, Unit, 0, 0};
    DrawSprite(pass.Queue, MakeLook(pass), *sprite,
               {area.X / Unit, area.Y / Unit, area.Width / Unit, area.Height / Unit}, Mode, toCanvas,
               PackTint(ColorIn(pass)));
}

void UiImage::AddFilledPart(RenderQueue& queue, int mask, const Rect& area) const {
    Look look;
    look.Mask = mask;
    look.Side = MaskSide::Shape;
    const Matrix& toCanvas = Object().ToWorld();
    if (Fill != UiFill::Radial) {
        Rect part = area;
        if (Fill == UiFill::Horizontal) {
            part.Width *= FillAmount;
            if (FillsBackwards) part.X = area.Max().X - part.Width;
        } else {
            part.Height *= FillAmount;
            if (FillsBackwards) part.Y = area.Max().Y - part.Height;
        }
        queue.AddQuads(look, PlainQuad(part), toCanvas);
        return;
    }
    // Slices of an eighth of a turn, far enough out to cover the corners.
    constexpr float Slice = std::numbers::pi_v<float> / 4;
    float whole = FillAmount * 2 * std::numbers::pi_v<float>;
    float reach = area.Size().Length();
    auto at = [&](float angle) {
        float side = FillsBackwards ? -1.0f : 1.0f;
        return area.Center() + Vector2{side * std::sin(angle), std::cos(angle)} * reach;
    };
    for (float from = 0; from < whole; from += Slice) {
        Vector2 end = at(std::min(from + Slice, whole));
        const std::array<Vertex, 4> slice{Vertex{area.Center(), Renderer::PlainUv},
                                          Vertex{at(from), Renderer::PlainUv}, Vertex{end, Renderer::PlainUv},
                                          Vertex{end, Renderer::PlainUv}};
        queue.AddQuads(look, slice, toCanvas);
    }
}

}  // namespace Engine
