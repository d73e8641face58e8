#include "game/level/play/build/Scenery.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/Art.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/RefField.h"
#include "engine/scene/Template.h"
#include "game/app/CamerasModel.h"
#include "game/content/items/WorldItem.h"
#include "game/content/layers/GraphicsLayerEnum.h"
#include "game/level/decor/LevelAir.h"
#include "game/level/ground/GroundMap.h"

#include <algorithm>

namespace Quarro {

void Scenery::Describe(Description<Scenery>& fields) {
    fields.Add("BackgroundObjects", &Scenery::BackgroundObjects)
        .Add("Root", &Scenery::Root)
        .Add("Earth", &Scenery::Earth);
}

void Scenery::BuildBackground(Vector2Int size, const WorldItem& world, CamerasModel& cameras) {
    if (_places.size() != BackgroundObjects.size()) {
        _places.clear();
        for (const auto& background : BackgroundObjects)
            _places.push_back(background->Object().LocalPosition());
    }
    const Vector3 middle(static_cast<Vector2>(size) * 0.5f - Vector2(0.5f, 0.5f));
    for (std::size_t i = 0; i < BackgroundObjects.size(); ++i) {
        BackgroundObjects[i]->Object().SetLocalPosition(_places[i] + middle);
        BackgroundObjects[i]->Sprite = world.GetBackground();
    }
    if (Camera* camera = cameras.World.Value().Get())
        camera->Background = Art::Recoloured(world.BackgroundInnerColor);
}

void Scenery::Build(const GroundMap& ground, const WorldItem& world, const LevelAir* air,
                    Container& container) {
    if (!Root) return;
    const AssetRef<Template>& closed = air && !air->Scenery.IsEmpty() ? air->Scenery : world.Scenery;
    auto wanted = (ground.HasSky() ? world.OpenScenery : closed).Require();
    if (wanted != _shown) {
        while (Root->ChildCount() > 0) Root->Child(0).DestroyNow();
        if (wanted) wanted->Instantiate(*Root, container);
        _shown = wanted;
    }
    // The garden stands on the lawn.
    const Vector2 size = static_cast<Vector2>(ground.Size());
    const float height = ground.HasSky() ? ground.MeanLawn() : size.Y / 2;
    Root->SetPosition(Vector3(Vector2(size.X / 2 - 0.5f, height - 0.5f)));
    if (Earth) BuildEarth(ground, world);
}

void Scenery::BuildEarth(const GroundMap& ground, const WorldItem& world) const {
    constexpr float Far = 40;
    constexpr int Order = static_cast<int>(GraphicsLayerEnum::BackgroundLayer2) + 7;
    while (Earth->ChildCount() > 0) Earth->Child(0).DestroyNow();
    if (!ground.HasSky()) return;
    auto fill = [&](Vector2 upperLeft, Vector2 size) {
        auto& part = Earth->AddChild("Part").Add<SpriteRenderer>();
        part.Sprite = world.GetSetByType(TileTypeEnum::DefaultDiggable).Joint;
        part.SortingOrder = Order;
        // Stretched rather than enlarged: it is one colour, and would be drawn anew in the size of a screen.
        part.Mode = SpriteMode::Sliced;
        part.Size = size;
        part.Object().SetPosition(Vector3(upperLeft + Vector2(size.X, -size.Y) / 2));
    };
    // It joins the ring of cells around the level.
    const Vector2Int size = ground.Size();
    const float width = static_cast<float>(size.X);
    for (int side : {-1, size.X}) {
        const int lawn = std::min(ground.LawnAt(side), size.Y);
        if (ground.At({side, lawn - 1}) == Matter::Rock) continue;
        const float top = static_cast<float>(lawn) - 0.5f;
        fill({side < 0 ? -1.5f - Far : width + 0.5f, top}, {Far, top + 1.5f});
    }
    fill({-1.5f - Far, -1.5f}, {width + 2 + 2 * Far, Far / 2});
}

}  // namespace Quarro
