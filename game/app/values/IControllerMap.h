#pragma once

#include "game/app/values/ControllerTypeEnum.h"

namespace Quarro {

// The type of a controller. `ControllerMap` adds where the controller's buttons for menus are.
class IControllerMap {
public:
    virtual ~IControllerMap() = default;
    virtual ControllerTypeEnum Controller() const = 0;
};

}  // namespace Quarro
