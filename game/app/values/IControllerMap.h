#pragma once

#include "game/app/values/ControllerTypeEnum.h"

namespace Quarro {

// Tells the type of a controller. The subclass, `ControllerMap`, also holds the buttons that control menus.
class IControllerMap {
public:
    virtual ~IControllerMap() = default;
    virtual ControllerTypeEnum Controller() const = 0;
};

}  // namespace Quarro
