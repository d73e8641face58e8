#pragma once

#include "engine/graphics/SortingScope.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Hides everything drawn by its object and the object's descendants from the cameras. The component that adds
// the root draws `InnerScope` itself.
class SortingRoot : public ComponentOf<SortingRoot> {
public:
    SortingScope InnerScope;
};

}  // namespace Engine
