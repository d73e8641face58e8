/*
 * Sets up what is seen behind and around a level. `BuildBackground` centres the background
 * pictures on the level and applies the world's picture and colour; `Build` puts the world's
 * scenery template under `Root` and moves it into place.
 */
#include "game/level/build/Scenery.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/RefField.h"
#include "engine/scene/Template.h"
#include "game/content/items/WorldItem.h"
#include "game/level/cameras/CamerasModel.h"
#include "game/level/ground/GroundMap.h"

namespace Quarro {

void Scenery::Describe(Description<Scenery>& fields) {
    fields.Add("BackgroundObjects", &Scenery::BackgroundObjects).Add("Root", &Scenery::Root);
}

void Scenery::BuildBackground(Vector2Int size, const WorldItem& world, CamerasModel& cameras) {
    // Remembers where the objects stood before they were first moved. Without this, each new level
    // would shift them by another `middle`.
    if (_places.size() != BackgroundObjects.size()) {
        _places.clear();
        for (const auto& background : BackgroundObjects)
            _places.push_back(background->Object().LocalPosition());
    }
    // Cells are centred on whole coordinates, so 10 by 6 cells reach from -0.5 to 9.5 and from
    // -0.5 to 5.5. Their middle is (4.5, 2.5).
    const Vector3 middle(static_cast<Vector2>(size) * 0.5f - Vector2(0.5f, 0.5f));
    for (std::size_t i = 0; i < BackgroundObjects.size(); ++i) {
        BackgroundObjects[i]->Object().SetLocalPosition(_places[i] + middle);
        BackgroundObjects[i]->Sprite = world.GetBackground();
    }
    if (Camera* camera = cameras.World.Value().Get()) camera->Background = world.BackgroundInnerColor;
}

void Scenery::Build(const GroundMap& ground, const WorldItem& world, Container& container) {
    if (!Root) return;
    auto wanted = (ground.HasSky() ? world.OpenScenery : world.Scenery).Require();
    // The same template is kept for the next level and only moved. If the world has none, the old
    // scenery still goes and `Root` stays empty.
    if (wanted != _shown) {
        while (Root->ChildCount() > 0) Root->Child(0).DestroyNow();
        if (wanted) wanted->Instantiate(*Root, container);
        _shown = wanted;
    }
    // The garden stands on the lawn.
    const Vector2 size = static_cast<Vector2>(ground.Size());
    const float height = ground.HasSky() ? ground.MeanLawn() : size.Y / 2;
    // Without sky, a level of 10 by 6 puts `Root` at (4.5, 2.5). With sky and a mean lawn of 4, it
    // is (4.5, 3.5).
    Root->SetPosition(Vector3(Vector2(size.X / 2 - 0.5f, height - 0.5f)));
}

}  // namespace Quarro
