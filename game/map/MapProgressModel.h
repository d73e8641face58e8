#pragma once

#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// How far the player has come on one stage's map. So far only whether he may go there.
class MapProgressModel : public Counted {
public:
    explicit MapProgressModel(bool isUnlocked) : IsUnlocked(isUnlocked) {}

    const ReadOnlyProperty<bool> IsUnlocked;
};

}  // namespace Quarro
