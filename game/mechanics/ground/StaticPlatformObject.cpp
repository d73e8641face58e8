#include "game/mechanics/ground/StaticPlatformObject.h"

#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/tiles/CTile.h"

namespace Quarro {

REGISTER_COMPONENT(StaticPlatformObject);

void StaticPlatformObject::Describe(Description<StaticPlatformObject>& fields) {
    fields.Include<ConfigurableSceneObject>().Add("Body", &StaticPlatformObject::Body);
}

void StaticPlatformObject::ConfigureInternal() {
    FollowTransformations();
    std::vector<ContractTarget> parts;
    Object().ForEach<Collider>(true, [&parts](Collider& collider) { parts.emplace_back(collider); });
    Held<CPlatform> platform = CPlatform::GetOrCreate(parts);
    platform->AddTo(UntilDestroyed);
    platform->Configure(PlatformOptionsEnum::StaticGroundFeatureSet, Body);
}

void StaticPlatformObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    getTile(GridPosition.Value()).MakeEmpty();
}

}  // namespace Quarro
