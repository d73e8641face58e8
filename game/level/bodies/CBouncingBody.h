#pragma once

#include "engine/flow/Command.h"
#include "game/app/RContract.h"

namespace Quarro {

// A body that bounces off trampolines, and off the heads of enemies that it lands on.
class CBouncingBody : public RContract<CBouncingBody> {
    Property<float> _verticalVelocity;

public:
    // Makes the body bounce upwards at this speed, in cells per second. A `BouncingBody` scales the speed
    // first.
    Command<float> Bounce;
    const ReadOnlyProperty<float> VerticalVelocity = _verticalVelocity.AsReadOnly();

    void Configure(const Stream<float>& verticalVelocity) {
        verticalVelocity.Subscribe([this](float value) { _verticalVelocity.Set(value); })
            .AddTo(UntilDisposed);
    }
};

}  // namespace Quarro
