#pragma once

#include "engine/scene/ComponentType.h"
#include "game/mechanics/turrets/CCustomBulletsCollision.h"

namespace Quarro {

// Says in a template which bullets stop at an object.
class CustomBulletsCollision : public ComponentOf<CustomBulletsCollision> {
public:
    static void Describe(Description<CustomBulletsCollision>& fields);

    BulletCollisionsEnum CollideWith = BulletCollisionsEnum::All;

    void OnCreated() override;
};

}  // namespace Quarro
