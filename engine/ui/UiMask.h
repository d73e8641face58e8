#pragma once

#include "engine/ui/UiElement.h"

namespace Engine {

// Clips everything below its object to its rectangle, except inner canvases. Fingers and the mouse can't
// reach the clipped parts.
class UiMask : public ComponentOf<UiMask, UiElement> {};

}  // namespace Engine
