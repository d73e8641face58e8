#include "game/level/play/build/Scenery.h"

#include "engine/data/AssetField.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/scene/RefField.h"
#include "engine/scene/Template.h"
#include "game/app/CamerasModel.h"
#include "game/content/items/WorldItem.h"
#include "game/content/layers/GraphicsLayerEnum.h"
#include "game/level/decor/LevelMood.h"
#include "game/level/grid/LevelMaskBuilder.h"
#include "game/level/ground/GroundMap.h"

#include <algorithm>

namespace Quarro {

void Scenery::Describe(Description<Scenery>& fields) {
    fields.Add("BackgroundObjects", &Scenery::BackgroundObjects)
        .Add("Root", &Scenery::Root)
        .Add("Earth", &Scenery::Earth);
}

void Scenery::BuildBackground(Vector2Int size, const WorldItem& world, CamerasModel& cameras) {
    if (_backgroundPositions.size() != BackgroundObjects.size()) {
        _backgroundPositions.clear();
        for (const auto& background : BackgroundObjects)
            _backgroundPositions.push_back(background->Object().LocalPosition());
    }
    const Vector3 middle(static_cast<Vector2>(size) * 0.5f - Vector2(0.5f, 0.5f));
    for (std::size_t i = 0; i < BackgroundObjects.size(); ++i) {
        BackgroundObjects[i]->Object().SetLocalPosition(_backgroundPositions[i] + middle);
        BackgroundObjects[i]->Sprite = world.GetBackground();
    }
    if (Camera* camera = cameras.World.Value().Get())
        camera->Background = ArtRenderer::Recolored(world.BackgroundInnerColor);
}

void Scenery::Build(const GroundMap& ground, const WorldItem& world, const LevelMood* mood,
                    Container& container) {
    if (!Root) return;
    const AssetRef<Template>& caveScenery = mood && !mood->Scenery.IsEmpty() ? mood->Scenery : world.Scenery;
    auto sceneryTemplate = (ground.HasSky() ? world.OpenSkyScenery : caveScenery).LoadOrThrow();
    if (sceneryTemplate != _shownTemplate) {
        while (Root->ChildCount() > 0) Root->Child(0).DestroyNow();
        if (sceneryTemplate) sceneryTemplate->Instantiate(*Root, container);
        _shownTemplate = sceneryTemplate;
    }
    // In a level with a sky, the garden in the background is at the average height of the lawn. In a cave,
    // the background is centred on the level.
    const Vector2 size = static_cast<Vector2>(ground.Size());
    const float height = ground.HasSky() ? ground.MeanLawnHeight() : size.Y / 2;
    Root->SetPosition(Vector3(Vector2(size.X / 2 - 0.5f, height - 0.5f)));
    if (Earth) BuildEarth(ground, world);
}

void Scenery::BuildEarth(const GroundMap& ground, const WorldItem& world) const {
    constexpr float FrameWidth = LevelMaskBuilder::LevelFrameWidth;
    constexpr int Order = static_cast<int>(GraphicsLayerEnum::BackgroundLayer2) + 7;
    while (Earth->ChildCount() > 0) Earth->Child(0).DestroyNow();
    if (!ground.HasSky()) return;
    auto fill = [&](Matter matter, Rect area) {
        auto& sprite = Earth->AddChild("Part").Add<SpriteRenderer>();
        sprite.Sprite = world
                            .GetSetByType(matter == Matter::Rock ? TileTypeEnum::DefaultIndestructible
                                                                 : TileTypeEnum::DefaultDiggable)
                            .Joint;
        sprite.SortingOrder = Order;
        // `Sliced` stretches the small picture, which has a single colour. If the object were scaled instead,
        // the picture would be rendered again at the full size of the area.
        sprite.Mode = SpriteMode::Sliced;
        sprite.Size = area.Size();
        sprite.Object().SetPosition(Vector3(area.Center()));
    };
    // Continues the border cells beside and above the level outwards, with as few sprites as possible. The
    // area below the border cells is all earth.
    const Vector2Int size = ground.Size();
    const float right = static_cast<float>(size.X) + 0.5f, top = static_cast<float>(size.Y) + 0.5f;
    auto continueBorder = [&](Vector2Int firstCell, Vector2Int direction, int length, auto areaOf) {
        auto matterToFill = [&](int i) {
            const Vector2Int cell = firstCell + direction * i;
            const Matter matter = ground.MatterAt(cell);
            // Behind open cells is either the garden, which needs no sprite, or a wall of earth.
            if (matter == Matter::Air && ground.IsGardenVisible(cell)) return Matter::Air;
            return matter == Matter::Rock ? Matter::Rock : Matter::Earth;
        };
        for (int i = 0, end = 0; i < length; i = end) {
            while (end < length && matterToFill(end) == matterToFill(i)) ++end;
            if (matterToFill(i) == Matter::Air) continue;
            // Index 0 is the border cell at -1, which begins at -1.5.
            fill(matterToFill(i), areaOf(static_cast<float>(i) - 1.5f, static_cast<float>(end) - 1.5f));
        }
    };
    for (int column : {-1, size.X}) {
        const float left = column < 0 ? -1.5f - FrameWidth : right;
        continueBorder({column, -1}, {0, 1}, size.Y + 2, [&](float bottomEdge, float topEdge) {
            return Rect::MinMax({left, bottomEdge}, {left + FrameWidth, topEdge});
        });
    }
    // Above the level, the first and the last sprite also fill the corners.
    continueBorder({-1, size.Y}, {1, 0}, size.X + 2, [&](float leftEdge, float rightEdge) {
        return Rect::MinMax({leftEdge == -1.5f ? leftEdge - FrameWidth : leftEdge, top},
                            {rightEdge == right ? rightEdge + FrameWidth : rightEdge, top + FrameWidth});
    });
    fill(Matter::Earth, Rect::MinMax({-1.5f - FrameWidth, -1.5f - FrameWidth}, {right + FrameWidth, -1.5f}));
}

}  // namespace Quarro
