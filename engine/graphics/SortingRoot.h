#pragma once

#include "engine/graphics/SortingScope.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Hides everything drawn by its object and those below it from the cameras. The component that adds it draws
// `Inside` instead.
class SortingRoot : public ComponentOf<SortingRoot> {
public:
    SortingScope Inside;
};

}  // namespace Engine
