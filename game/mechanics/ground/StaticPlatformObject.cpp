/*
 * Turns the colliders below the object into one platform and one indestructible tile, both tied to
 * the object's lifetime. Configuration may first lower the grid position, which then decides the
 * tile's cell, the base cell that is reported and the ordinary tile that is emptied.
 */
#include "game/mechanics/ground/StaticPlatformObject.h"

#include "engine/base/Log.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/tiles/CTile.h"
#include "game/level/bodies/CPlatform.h"

namespace Quarro {

REGISTER_COMPONENT(StaticPlatformObject);

void StaticPlatformObject::Describe(Description<StaticPlatformObject>& fields) {
    fields.Include<ConfigurableSceneObject>()
        .Add("Body", &StaticPlatformObject::Body)
        .Add("IsLoweredInOldLevels", &StaticPlatformObject::IsLoweredInOldLevels);
}

void StaticPlatformObject::ConfigureInternal() {
    FollowTransformations();
    if (IsLoweredInOldLevels && Data().SerializedVersion <= 0) {
        Log::Warning("WARNING: Migrating OneWay platform");
        // Must come before the tile below rounds the position: a platform at height 5 moves to
        // 4.25, so its tile belongs to row 4.
        if (!Transformations.Value().FlipY) GridPosition.Set(GridPosition.Value() - Vector2(0, 0.75f));
    }
    std::vector<ContractTarget> parts;
    Object().ForEachBelow<Collider>(true, [&parts](Collider& collider) { parts.emplace_back(collider); });
    Held<CPlatform> platform = CPlatform::GetOrCreate(parts);
    platform->AddTo(UntilDestroyed);
    platform->Configure(PlatformOptionsEnum::StaticGroundFeatureSet, Body);
    // Make the platform an indestructible tile, so that Pelko can try to dig it and fail, as with stone.
    Held<CTile> tile = CTile::GetOrCreate(parts);
    tile->AddTo(UntilDestroyed);
    tile->State.Set({TileStageEnum::Normal, TileTypeEnum::DefaultIndestructible,
                     RoundToVector2Int(GridPosition.Value())});
}

std::vector<ObjectCell> StaticPlatformObject::RecalculateCellsInternal() const {
    // Each collider counts as a strip of this height around its centre, however tall it is. A
    // collider one cell high and centred at 4.25 would reach 4.75, past the border of row 4 at
    // 4.5, but its strip ends at 4.4.
    constexpr float Height = 0.3f;
    std::vector<ObjectCell> cells{{ObjectCellEnum::Base, GridPosition.Value()}};
    Object().ForEachBelow<Collider>(false, [&cells](Collider& collider) {
        const Rect bounds = collider.Bounds();
        Utils::CellUtils::AddCellsInRect(ObjectCellEnum::Occupied, cells, {},
                                         Rect::Around(bounds.Center(), {bounds.Width, Height}));
    });
    return cells;
}

void StaticPlatformObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

}  // namespace Quarro
