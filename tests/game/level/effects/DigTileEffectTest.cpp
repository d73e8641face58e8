#include "engine/animation/ParticleSystem.h"
#include "engine/data/Assets.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/Window.h"
#include "engine/scene/Template.h"
#include "game/app/App.h"
#include "game/content/items/WorldItem.h"
#include "game/content/layers/GraphicsLayerEnum.h"
#include "game/level/ground/Ground.h"
#include "game/level/tiles/Tile.h"

#include <gtest/gtest.h>

using namespace Quarro;

namespace {

// A level of earth below an open sky. A pink box stands in for Pelko: it digs the cell `DugCell`, starting
// from the cell `hole` next to it.
struct DigScene {
    static constexpr Vector2Int Size{5, 6}, DugCell{2, 3};
    // How fast Pelko digs, in cells per second.
    static constexpr float Speed = 2;
    static constexpr float FrameSeconds = 0.04f;

    DigScene(const char* world, Vector2Int hole) : World(Content.Load<WorldItem>(world)) {
        ArtRenderer::Current()->SetRendersAtOnce(true);
        WireAll(Scene, Services);
        auto load = [](const WorldItem& item, Engine::World& scene) -> Task<> { co_await item.Load(scene); };
        Owner.Run(load(*World, Game.GetLoop().GetWorld()));
        std::vector<Ref<Mosaic>> mosaics(static_cast<std::size_t>((Size.X + 2) * (Size.Y + 2)));
        for (int y = 0; y < Size.Y; ++y) {
            for (int x = 0; x < Size.X; ++x) {
                Tile& tile = Content.Load<Template>("level/Tile")->Instantiate(Scene, Services).Need<Tile>();
                mosaics[static_cast<std::size_t>((y + 1) * (Size.X + 2) + x + 1)] = tile.TileRenderer;
                tile.Contract()->Setup.Next({.World = World,
                                             .Type = y == Size.Y - 1 || Vector2Int(x, y) == hole
                                                         ? TileTypeEnum::Empty
                                                         : TileTypeEnum::DefaultDiggable,
                                             .Cell = {x, y}});
                tile.Contract()
                    ->State
                    .Subscribe([this](const TileState& state) {
                        Grid.Set(state.Cell, state);
                        Earth.UpdateCell(state);
                    })
                    .AddTo(Owner);
                if (Vector2Int(x, y) == DugCell) DugTile = tile.Contract();
            }
        }
        Earth.Build(Grid, Size, World, mosaics, {}, {});

        MainCamera.Object().SetPosition(Vector3(static_cast<Vector2>(DugCell)));
        MainCamera.OrthographicSize = 2;
        std::uint8_t white[4] = {255, 255, 255, 255};
        Digger.Sprite = std::make_shared<Sprite>(Texture::Create(1, 1, white), Vector2{0.5f, 0.5f}, 1.0f);
        Digger.Color = {1, 0, 1, 1};
        Digger.SortingOrder = static_cast<int>(GraphicsLayerEnum::CharacterLayer);
    }
    ~DigScene() { Game.GetLoop().GetWorld().StartEmptyScene("End"); }

    void RenderDigger(Vector2 position, Vector2 size) {
        Digger.Object().SetPosition(Vector3(position));
        Digger.Object().SetLocalScale(size);
        // Switches off the crumbs, which could hide the box.
        Scene.ForEachBelow<ParticleSystem>(false, [](ParticleSystem& crumbs) { crumbs.SetEnabled(false); });
        Game.GetLoop().Step(FrameSeconds);
        Picture = Screen.TakeScreenshot();
    }
    // Whether the box is visible at this position. The picture shows 4 by 4 cells on 200 by 200 pixels.
    bool IsDiggerVisible(Vector2 position) {
        const Vector2 pixel = (position - MainCamera.Object().Position().XY()) * 50;
        const std::uint8_t* color =
            Picture.At(100 + static_cast<int>(pixel.X), 100 - static_cast<int>(pixel.Y));
        return color[0] > 200 && color[1] < 50 && color[2] > 200;
    }

    Window Screen{Window::Kind::Offscreen, {.Size = {200, 200}}};
    Assets Content{"assets"};
    App Game;
    Container Services;
    SceneObject& Scene = Game.GetLoop().GetWorld().Scene();
    std::shared_ptr<const WorldItem> World;
    LevelGrid Grid;
    GroundMap Map;
    Ground Earth{Map};
    Held<CTile> DugTile;
    Camera& MainCamera = Scene.AddChild("Camera").Add<Camera>();
    SpriteRenderer& Digger = Scene.AddChild("Digger").Add<SpriteRenderer>();
    Bitmap Picture;
    Disposables Owner;
};

}  // namespace

TEST(DigTileEffectTest, HoleShowsTheWholeDiggerAndTheEarthAroundItHidesHim) {
    constexpr struct {
        DirectionEnum Direction;
        Vector2Int CellOffset;
    } digs[] = {
        {DirectionEnum::Down, {0, -1}}, {DirectionEnum::Left, {-1, 0}}, {DirectionEnum::Right, {1, 0}}};
    for (const char* world : {"worlds/Garden", "worlds/Beyond"}) {
        for (const auto& [direction, cellOffset] : digs) {
            SCOPED_TRACE(std::string(world) + " " + EnumText(direction));
            DigScene scene(world, DigScene::DugCell - cellOffset);
            const Vector2 cell = static_cast<Vector2>(DigScene::DugCell),
                          forward = static_cast<Vector2>(cellOffset), size(0.84f, 0.74f);
            scene.RenderDigger(cell, size);
            EXPECT_FALSE(scene.IsDiggerVisible(cell)) << "before anybody digs";

            scene.DugTile->Dig.Execute({direction, 0, 1 / DigScene::Speed});
            const Vector2 pointAhead = cell + forward * 0.3f;
            scene.RenderDigger(pointAhead, {0.1f, 0.1f});
            EXPECT_FALSE(scene.IsDiggerVisible(pointAhead)) << "before the hole is there";
            // The box starts above the tile when digging down. When digging sideways, its front is already in
            // the tile, like Pelko's nose.
            const float startDistance = direction == DirectionEnum::Down ? 0.5f + size.Y / 2 : 0.9f;
            for (float time = DigScene::FrameSeconds; time < 1 / DigScene::Speed;
                 time += DigScene::FrameSeconds) {
                const Vector2 position = cell + forward * (DigScene::Speed * time - startDistance);
                scene.RenderDigger(position, size);
                for (Vector2 corner : {Vector2(-1, -1), Vector2(-1, 1), Vector2(1, -1), Vector2(1, 1)}) {
                    EXPECT_TRUE(scene.IsDiggerVisible(position + corner * size * 0.45f))
                        << time << " s, " << corner.X << " " << corner.Y;
                }
            }
            scene.RenderDigger(cell + forward, size);
            EXPECT_FALSE(scene.IsDiggerVisible(cell + forward)) << "behind the next tile";
        }
    }
}
