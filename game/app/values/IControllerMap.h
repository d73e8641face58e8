#pragma once

#include "game/app/values/ControllerTypeEnum.h"

namespace Quarro {

// A type of controller, and where its buttons for menus are: see `ControllerMap`.
class IControllerMap {
public:
    virtual ~IControllerMap() = default;
    virtual ControllerTypeEnum Controller() const = 0;
};

}  // namespace Quarro
