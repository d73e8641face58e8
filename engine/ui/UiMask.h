#pragma once

#include "engine/ui/UiElement.h"

namespace Engine {

// Clips everything below its object to its rectangle; fingers and pointers reach it only there too.
class UiMask : public ComponentOf<UiMask, UiElement> {};

}  // namespace Engine
