#pragma once

#include "game/ui/shutters/IShutter.h"

namespace Quarro {

// Stands in for a shutter that a scene doesn't have. Shows nothing, and logs an error when asked to show or
// hide.
class HiddenShutter : public IShutter {
public:
    static HiddenShutter& Cached();

    ReadOnlyProperty<ShutterStateEnum> State() const override { return _state; }
    Task<> ShowAsync(bool skipAnimation) override;
    Task<> HideAsync(bool skipAnimation) override;

private:
    ReadOnlyProperty<ShutterStateEnum> _state{ShutterStateEnum::Hidden};
};

}  // namespace Quarro
