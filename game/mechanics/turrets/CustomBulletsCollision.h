#pragma once

#include "engine/scene/ComponentType.h"
#include "game/mechanics/turrets/CCustomBulletsCollision.h"

namespace Quarro {

// Lets a template say whose bullets an object stops.
class CustomBulletsCollision : public ComponentOf<CustomBulletsCollision> {
public:
    static void Describe(Description<CustomBulletsCollision>& fields);

    BulletCollisionsEnum CollideWith = BulletCollisionsEnum::All;

    void OnCreated() override;
};

}  // namespace Quarro
