#pragma once

#include "game/level/ISpatialEvent.h"

namespace Quarro {

// Events that boosts send in a level, through the `BoostContextModel`.
class IBoostEvent {
public:
    virtual ~IBoostEvent() = default;
};

// Each of these is sent when the player uses that boost.
class DynamiteEvent : public IBoostEvent {};
class ShieldEvent : public IBoostEvent {};
class JetpackEvent : public IBoostEvent {};
class HorizontalRocketLaunchEvent : public IBoostEvent {};
class VerticalRocketLaunchEvent : public IBoostEvent {};

// Sent when a rocket or a stick of dynamite explodes.
class ExplosionBoostEvent : public IBoostEvent, public ISpatialEvent {
public:
    using ISpatialEvent::ISpatialEvent;
};

}  // namespace Quarro
