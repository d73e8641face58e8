#pragma once

#include "game/app/values/ControllerTypeEnum.h"

namespace Quarro {

// A controller that is connected.
class IControllerMap {
public:
    virtual ~IControllerMap() = default;
    virtual ControllerTypeEnum Controller() const = 0;
};

}  // namespace Quarro
