#pragma once

#include "game/ui/windows/CanvasModel.h"

namespace Quarro {

// The window around a component, which gets it from the `WindowInstaller`.
class IWindow {
public:
    virtual ~IWindow() = default;
    virtual const Held<CanvasModel>& GetModel() const = 0;
};

}  // namespace Quarro
