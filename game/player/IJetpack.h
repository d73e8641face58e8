#pragma once

#include "engine/animation/Curve.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// A jetpack that Pelko wears. His states and visuals use it through this interface.
class IJetpack {
public:
    virtual ~IJetpack() = default;

    // Whether any flying time is left.
    virtual ReadOnlyProperty<bool> IsActive() const = 0;
    // Seconds of flying time left.
    virtual ReadOnlyProperty<float> TimeLeft() const = 0;
    // Each curve turns a push of the stick along its axis, from 0 to 1, into a velocity in cells per second.
    virtual const Curve& HorizontalVelocity() const = 0;
    virtual const Curve& VerticalVelocity() const = 0;
    // Roughly how many seconds it takes to reach that velocity.
    virtual float SmoothTime() const = 0;
    // Uses up `deltaTime` seconds of flying time. If none is left, takes the jetpack off Pelko and returns
    // false.
    virtual bool Tick(float deltaTime) = 0;
};

}  // namespace Quarro
