#pragma once

#include "engine/graphics/SortingScope.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Keeps cameras from drawing its object and the object's descendants. The component that adds the root draws
// them itself, through `InnerScope`.
class SortingRoot : public ComponentOf<SortingRoot> {
public:
    SortingScope InnerScope;
};

}  // namespace Engine
