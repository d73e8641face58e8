#pragma once

#include "engine/scene/ComponentType.h"
#include "game/mechanics/turrets/CCustomBulletsCollision.h"

namespace Quarro {

// Sets in a template which bullets an object stops.
class CustomBulletsCollision : public ComponentOf<CustomBulletsCollision> {
public:
    static void Describe(Description<CustomBulletsCollision>& fields);

    BulletCollisionsEnum CollideWith = BulletCollisionsEnum::All;

    void OnCreated() override;
};

}  // namespace Quarro
