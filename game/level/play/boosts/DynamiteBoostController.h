#pragma once

#include "engine/scene/SceneObject.h"
#include "game/content/items/boosts/BoostItems.h"
#include "game/economy/inventory/BoostController.h"

namespace Quarro {

// Makes Pelko throw a stick of dynamite in the direction that he is looking.
class DynamiteBoostController final : public BoostController<DynamiteBoostItem> {
public:
    using BoostController::BoostController;

private:
    void ActivateInternal() override;
    void DisposeInternal() override;

    Ref<SceneObject> _dynamite;
};

}  // namespace Quarro
