#pragma once

#include "game/ui/shutters/IShutter.h"

namespace Quarro {

// Stands in where a scene has no shutter. Never visible.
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
