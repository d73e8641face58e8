#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Quarro {

// A thin platform in a cell. Its template's colliders decide whether Pelko can jump through it from below.
class StaticPlatformObject : public ComponentOf<StaticPlatformObject, MechanicsSceneObject> {
public:
    static void Describe(Description<StaticPlatformObject>& fields);

    Ref<Rigidbody> Body;
    // Whether to move the platform down by 0.75 cells in levels that were saved before objects had versions.
    // A platform that is flipped vertically stays where it is.
    bool IsLoweredInOldLevels = false;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;
};

}  // namespace Quarro
