#pragma once

#include "engine/physics/Rigidbody.h"
#include "game/mechanics/MechanicsSceneObject.h"

namespace Quarro {

// A thin platform in a cell. Its template's colliders decide whether Pelko can jump through it from below.
class StaticPlatformObject : public ComponentOf<StaticPlatformObject, MechanicsSceneObject> {
public:
    static void Describe(Description<StaticPlatformObject>& fields);

    Ref<Rigidbody> Body;
    // Whether levels that were saved before objects had versions need this platform moved down by 0.75 cells.
    // It stays where it is if it is flipped vertically.
    bool HasMoved = false;

    void ProcessNeighbours(const GetTile& getTile) override;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;
};

}  // namespace Quarro
