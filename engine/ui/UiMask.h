#pragma once

#include "engine/ui/UiElement.h"

namespace Engine {

// Shows what lies below its object only inside its rectangle; fingers and pointers reach it only there too.
class UiMask : public ComponentOf<UiMask, UiElement> {};

}  // namespace Engine
