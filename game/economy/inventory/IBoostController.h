#pragma once

#include "engine/base/EnumNames.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

NAMED_ENUM(BoostActivationStage, Unused = 0, Activated = 1, Disposed = 2)

// Carries out one boost that the player uses in a level.
class IBoostController {
public:
    virtual ~IBoostController() = default;

    virtual ReadOnlyProperty<BoostActivationStage> ActivationStage() const = 0;
    virtual void Activate() = 0;
    virtual void Dispose() = 0;
};

}  // namespace Quarro
