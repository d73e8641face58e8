#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

// Base of components that let a decoration, or a part of one, fall when its ground is removed during play.
class FallingDecoration : public ComponentOf<FallingDecoration> {
public:
    virtual void StartFalling() = 0;
};

}  // namespace Quarro
