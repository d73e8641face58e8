#pragma once

#include "engine/scene/ComponentType.h"
#include "game/level/health/CHealth.h"

namespace Quarro {

// Says in a template what hurts an object.
class DamageFilterConfigurator : public ComponentOf<DamageFilterConfigurator> {
public:
    static void Describe(Description<DamageFilterConfigurator>& fields);

    // None: its own object.
    Ref<SceneObject> Target;
    std::vector<DamageFilterSettings> DamageSettings;

    void OnStarted() override;
};

}  // namespace Quarro
