#pragma once

#include "engine/animation/Curve.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

namespace Quarro {

// What carries Pelko through the air, as he sees it.
class IJetpack {
public:
    virtual ~IJetpack() = default;

    // Whether time is left, and how many seconds.
    virtual ReadOnlyProperty<bool> IsActive() const = 0;
    virtual ReadOnlyProperty<float> TimeLeft() const = 0;
    // Cells a second by how far the stick is pushed.
    virtual const Curve& HorizontalVelocity() const = 0;
    virtual const Curve& VerticalVelocity() const = 0;
    // Seconds until it has the speed.
    virtual float SmoothTime() const = 0;
    // Spends time. Answers whether any is left.
    virtual bool Tick(float deltaTime) = 0;
};

}  // namespace Quarro
