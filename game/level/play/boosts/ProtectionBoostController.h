#pragma once

#include "game/content/items/boosts/BoostItems.h"
#include "game/economy/inventory/BoostController.h"

namespace Quarro {

// A shield: an extra point of health, which lasts until the next hit.
class ProtectionBoostController final : public BoostController<ProtectionBoostItem> {
public:
    using BoostController::BoostController;

private:
    void ActivateInternal() override;
    void DisposeInternal() override {}
};

}  // namespace Quarro
