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
    // How far the light may be from the view's centre, as a share of half the view.
    constexpr float FarthestLight = 0.55f;
    const auto& sprite = Object().Need<SpriteRenderer>().Sprite;
    if (!sprite) return;
    Rect picture = Camera->View().WorldRect();
    Vector2 light = -1.0f * View->Offset;
    float side = std::max({std::max(picture.Width, picture.Height) * (1 + FarthestLight),
                           // The light is farther off for a moment after the window has shrunk.
                           picture.Width + 2 * std::abs(light.X), picture.Height + 2 * std::abs(light.Y)});
    Object().SetPosition(picture.Center() + light);
    Object().SetLocalScale(Vector2::One() * (side / sprite->Size().X));
}

}  // namespace Quarro
