#include "game/map/camera/MapDusk.h"

#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(MapDusk, SpriteRenderer);

void MapDusk::Describe(Description<MapDusk>& fields) {
    fields.Require("Camera", &MapDusk::Camera).Require("View", &MapDusk::View);
}

void MapDusk::OnStarted() {
    Camera->AboutToRender.Subscribe([this] { Follow(); }).AddTo(UntilDestroyed);
}

void MapDusk::Follow() {
    // The greatest usual distance from the view's centre to the sprite's bright middle, as a fraction of half
    // the view's size. The sprite is scaled to cover the whole view even then.
    constexpr float FarthestLight = 0.55f;
    const auto& sprite = Object().Need<SpriteRenderer>().Sprite;
    if (!sprite) return;
    Rect view = Camera->View().WorldRect();
    Vector2 light = -1.0f * View->Offset;
    float size = std::max({std::max(view.Width, view.Height) * (1 + FarthestLight),
                           // For a moment after the window has shrunk, the bright middle may be even farther
                           // from the view's centre.
                           view.Width + 2 * std::abs(light.X), view.Height + 2 * std::abs(light.Y)});
    Object().SetPosition(view.Center() + light);
    Object().SetLocalScale(Vector2::One() * (size / sprite->Size().X));
}

}  // namespace Quarro
