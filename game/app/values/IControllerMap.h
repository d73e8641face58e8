#pragma once

#include "game/app/values/ControllerTypeEnum.h"

namespace Quarro {

// A connected controller.
class IControllerMap {
public:
    virtual ~IControllerMap() = default;
    virtual ControllerTypeEnum Controller() const = 0;
};

}  // namespace Quarro
