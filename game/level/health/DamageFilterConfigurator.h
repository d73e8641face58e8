#pragma once

#include "engine/scene/ComponentType.h"
#include "game/level/health/CHealth.h"

namespace Quarro {

// Lets a template say what hurts an object.
class DamageFilterConfigurator : public ComponentOf<DamageFilterConfigurator> {
public:
    static void Describe(Description<DamageFilterConfigurator>& fields);

    // Defaults to the component's own object.
    Ref<SceneObject> Target;
    std::vector<DamageFilterSettings> DamageSettings;

    void OnStarted() override;
};

}  // namespace Quarro
