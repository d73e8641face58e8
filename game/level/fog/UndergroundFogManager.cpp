/*
 * Lays one large quad of fog over the level and keeps its shader supplied with colour, density and
 * lights. Once the remote fog type is known, the material and quad are created, fitted to the
 * current level, and fitted again after each `LevelBuilt`. From then on, each late frame passes
 * changed lights to the shader and to the listeners of `LightsUpdated`. Lights can register before
 * that, since they go straight to `FogLights`, but they aren't passed on while the type is loading
 * or if it disables the fog.
 */
#include "game/level/fog/UndergroundFogManager.h"

#include "engine/data/Assets.h"
#include "engine/graphics/ArtRenderer.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/LayerNames.h"
#include "engine/scene/World.h"
#include "game/app/App.h"
#include "game/app/CamerasModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/items/StagesDatabase.h"
#include "game/level/fog/FogColorPalette.h"
#include "game/level/fog/FogDensity.h"
#include "game/level/grid/LevelBuilderModel.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

#include <algorithm>

namespace Quarro {

namespace {

// In front of the level, except for the foreground and things that the fog mustn't hide, such as blasts.
constexpr int FogOrder = 185;
// In cells. The fog is centred on the origin, so half of this must be larger than any level.
constexpr float FogSize = 100;

// Whether the level contains a part of the stage's artifact.
bool HasArtifactPart(const LevelData& level, const StageItem& stage) {
    // Only static objects are searched. The caller must have checked that the level has a world.
    return std::ranges::any_of(level.Static.Objects, [&](const BasicObjectData& object) {
        auto item = level.World()->GetCollectable(object.ItemId);
        return item && item->CurrencyAmount.Currency == stage.ArtifactCurrency;
    });
}

}  // namespace

void UndergroundFogManager::Construct(World& world, CamerasModel& cameras,
                                      const Scenes::Model::CrossSceneDataHolder& dataHolder,
                                      const Settings& variables, LevelBuilderModel& builder) {
    _world = &world;
    _cameras = &cameras;
    _dataHolder = &dataHolder;
    _builder = &builder;
    _disposables.Run(Begin(variables), "the fog");
}

Task<> UndergroundFogManager::Begin(const Settings& variables) {
    _fogType = co_await variables.FogType.GetAsync();
    // Without the subscriptions below, neither `AdaptToLevel` nor `UpdateLights` runs, so the null
    // material is never used.
    if (_fogType == FogTypeEnum::AB_FogDisabled) co_return;
    CreateFog();
    // The level may have been built while the fog type was loading, and `LevelBuilt` would then
    // come too late for it.
    AdaptToLevel();
    _builder->LevelBuilt.Subscribe([this] { AdaptToLevel(); }).AddTo(_disposables);
    App::LateFrameScheduler().Subscribe([this] { UpdateLights(); }).AddTo(_disposables);
}

void UndergroundFogManager::CreateFog() {
    // A copy, so that the values set on it don't change the loaded asset.
    _fogMaterial = std::make_shared<Material>(*Assets::Current().Load<Material>("materials/UndergroundFog"));
    _colorSlot = _fogMaterial->FindOrAddSlot("_Color");
    _lightsSizeSlot = _fogMaterial->FindOrAddSlot("_LightsSize");
    _lightsDataSlot = _fogMaterial->FindOrAddSlot("_LightsData");
    _densitySlot = _fogMaterial->FindOrAddSlot("_Density");
    _densityAreaSlot = _fogMaterial->FindOrAddSlot("_DensityArea");
    // The fog is equally thick everywhere until the level has been built.
    const std::uint8_t fullFog[4] = {255, 255, 255, 255};
    _fogMaterial->Set(_densitySlot, Texture::Create(1, 1, fullFog));
    _fogMaterial->Set(_densityAreaSlot, Vector4{0, 0, 1, 1});

    SceneObject& object = _world->Scene().AddChild("Underground Fog");
    object.SetLayer(LayerNames::Find("World"));
    object.SetLocalScale({FogSize, FogSize});
    auto& quad = object.Add<MeshRenderer>();
    quad.Vertices = {
        {{-0.5f, -0.5f}, {0, 0}}, {{-0.5f, 0.5f}, {0, 1}}, {{0.5f, 0.5f}, {1, 1}}, {{0.5f, -0.5f}, {1, 0}}};
    quad.Indices = {0, 1, 2, 0, 2, 3};
    quad.SortingOrder = FogOrder;
    quad.Material = _fogMaterial;
}

void UndergroundFogManager::AdaptToLevel() {
    const LevelData* level = _dataHolder->LevelData.get();
    if (!level || !level->World()) return;
    const WorldItem& world = *level->World();
    auto stage = StagesDatabase::Instance()->FindByWorld(world);
    if (!stage) return;
    // A type above `AB_Default` is used as it is. Otherwise, the level's contents decide.
    const FogTypeEnum type = _fogType > FogTypeEnum::AB_Default ? _fogType
                             : HasArtifactPart(*level, *stage)  ? FogTypeEnum::Artifact
                                                                : FogTypeEnum::Default;
    const Color color = ArtRenderer::Recolored(FogColorPalette::Instance()->Pick(world, type));
    _fogMaterial->Set(_colorSlot, Vector4{color.R, color.G, color.B, color.A});

    const GroundMap& ground = _builder->Ground;
    // The colour is already set by now. An empty ground keeps the previous density.
    if (ground.Size() == Vector2Int()) return;
    // Adds one cell on each side: a ground of 10 by 8 cells gives a texture of 12 by 10. Cells are
    // centred on whole coordinates, so its left edge is at -1.5 and its top edge at 10 - 1.5 =
    // 8.5.
    const int width = ground.Size().X + 2, height = ground.Size().Y + 2;
    std::vector<std::uint8_t> pixels;
    pixels.reserve(static_cast<std::size_t>(width * height * 4));
    for (std::uint8_t density : MakeFogDensity(ground)) pixels.insert(pixels.end(), 4, density);
    _fogMaterial->Set(_densitySlot, Texture::Create(width, height, pixels.data()));
    // The area that the texture covers: the X and Y of its upper left corner, its width and its height.
    _fogMaterial->Set(_densityAreaSlot, Vector4{-1.5f, static_cast<float>(height) - 1.5f,
                                                static_cast<float>(width), static_cast<float>(height)});
}

void UndergroundFogManager::UpdateLights() {
    // If this returns false, the shader and the listeners keep the previous lights.
    if (!_lights.Update(_cameras->WorldCameraRect.Value())) return;
    // Also set when it is zero: the data slot then keeps its old lights, and only the size says
    // that there are none.
    _fogMaterial->Set(_lightsSizeSlot, static_cast<float>(_lights.Data().size()));
    if (!_lights.Data().empty()) _fogMaterial->Set(_lightsDataSlot, _lights.Data());
    _lightsUpdated.Next(_lights.ActiveLights());
}

}  // namespace Quarro
