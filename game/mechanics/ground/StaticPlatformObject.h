#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Quarro {

// A thin platform in a cell. Its template's colliders say whether one gets through from below.
class StaticPlatformObject : public ComponentOf<StaticPlatformObject, MechanicsSceneObject> {
public:
    static void Describe(Description<StaticPlatformObject>& fields);

    Ref<Rigidbody> Body;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
};

}  // namespace Quarro
