#pragma once

#include "engine/graphics/SortingScope.h"
#include "engine/scene/ComponentType.h"

namespace Engine {

// Keeps all that is drawn by its object and below from the cameras: whoever made it draws that.
class SortingRoot : public ComponentOf<SortingRoot> {
public:
    SortingScope Inside;
};

}  // namespace Engine
