#pragma once

#include "game/ui/windows/CanvasModel.h"

namespace Quarro {

// Gives components inside a window access to that window's model. Bound by the `WindowInstaller`.
class IWindow {
public:
    virtual ~IWindow() = default;
    virtual const Held<CanvasModel>& GetModel() const = 0;
};

}  // namespace Quarro
