#pragma once

#include "game/ui/windows/CanvasModel.h"

namespace Quarro {

// A window as the components in it see it: see `WindowInstaller`.
class IWindow {
public:
    virtual ~IWindow() = default;
    virtual const Held<CanvasModel>& GetModel() const = 0;
};

}  // namespace Quarro
