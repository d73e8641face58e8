#pragma once

#include "engine/graphics/SortingScope.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Hides everything drawn by its object and the objects below it from the cameras. Instead, the component that
// adds it draws `Inside`.
class SortingRoot : public ComponentOf<SortingRoot> {
public:
    SortingScope Inside;
};

}  // namespace Engine
