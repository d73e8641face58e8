#include "game/map/camera/MapDusk.h"

#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(MapDusk, SpriteRenderer);

void MapDusk::Describe(Description<MapDusk>& fields) {
    fields.Require("Camera", &MapDusk::Camera).Require("View", &MapDusk::View);
}

void MapDusk::OnStarted() {
    Camera->AboutToRender.Subscribe([this] { Follow(); }).AddTo(UntilDestroyed);
}

void MapDusk::Follow() {
    // What it lights may be this far from the picture's middle, in half pictures.
    constexpr float FarthestLight = 0.55f;
    const auto& sprite = Object().Need<SpriteRenderer>().Sprite;
    if (!sprite) return;
    Rect picture = Camera->View().WorldRect();
    float side = std::max(picture.Width, picture.Height) * (1 + FarthestLight);
    Object().SetPosition(picture.Center() - View->Offset);
    Object().SetLocalScale(Vector2::One() * (side / sprite->Size().X));
}

}  // namespace Quarro
