#include "game/map/camera/MapVignette.h"

#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(MapVignette, SpriteRenderer);

void MapVignette::Describe(Description<MapVignette>& fields) {
    fields.Require("Camera", &MapVignette::Camera).Require("View", &MapVignette::View);
}

void MapVignette::OnStarted() {
    Camera->AboutToRender.Subscribe([this] { FitToView(); }).AddTo(UntilDestroyed);
}

void MapVignette::FitToView() {
    // The sprite covers the whole view while its bright middle is at most this far from the view's centre, as
    // a fraction of half the view's size.
    constexpr float MaxLightDistance = 0.55f;
    const auto& sprite = Object().Need<SpriteRenderer>().Sprite;
    if (!sprite) return;
    Rect view = Camera->View().WorldRect();
    Vector2 lightOffset = -1.0f * View->Offset;
    float size =
        std::max({std::max(view.Width, view.Height) * (1 + MaxLightDistance),
                  // For a moment after the window has shrunk, the bright middle may be even farther from the
                  // view's centre.
                  view.Width + 2 * std::abs(lightOffset.X), view.Height + 2 * std::abs(lightOffset.Y)});
    Object().SetPosition(view.Center() + lightOffset);
    Object().SetLocalScale(Vector2::One() * (size / sprite->Size().X));
}

}  // namespace Quarro
