#pragma once

#include "game/level/ISpatialEvent.h"

namespace Quarro {

// Events that boosts send in a level, through the `BoostContextModel`.
class IBoostEvent {
public:
    virtual ~IBoostEvent() = default;
};

class DynamiteEvent : public IBoostEvent {};
class ShieldEvent : public IBoostEvent {};
class JetpackEvent : public IBoostEvent {};
class HorizontalRocketLaunchEvent : public IBoostEvent {};
class VerticalRocketLaunchEvent : public IBoostEvent {};

class ExplosionBoostEvent : public IBoostEvent, public ISpatialEvent {
public:
    using ISpatialEvent::ISpatialEvent;
};

}  // namespace Quarro
