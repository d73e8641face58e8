#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Quarro {

// A thin platform in a cell. Its template's colliders decide whether Pelko can jump through it from below.
class StaticPlatformObject : public ComponentOf<StaticPlatformObject, MechanicsSceneObject> {
public:
    static void Describe(Description<StaticPlatformObject>& fields);

    Ref<Rigidbody> Body;
    // Whether the platform moves down by three quarters of a cell in levels saved before objects had
    // versions.
    bool HasMoved = false;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;
};

}  // namespace Quarro
