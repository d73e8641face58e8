#pragma once

#include "engine/scene/Ref.h"
#include "game/level/ISpatialEvent.h"

namespace Quarro {

class MechanicsSceneObject;

// Base of the events that mechanics publish through the `MechanicsContextModel`. Anybody in the level scene
// can listen to them.
class IMechanicsEvent {
public:
    explicit IMechanicsEvent(Ref<MechanicsSceneObject> sender) : Sender(sender) {}
    virtual ~IMechanicsEvent() = default;

    const Ref<MechanicsSceneObject> Sender;
};

class SpatialMechanicsEvent : public IMechanicsEvent, public ISpatialEvent {
public:
    SpatialMechanicsEvent(Ref<MechanicsSceneObject> sender, Vector2 position)
        : IMechanicsEvent(sender), ISpatialEvent(position) {}
};

// --- Switches: doors and turrets react to switches of their own colour, which is `Index` ---

// A lever was pulled, one way or the other.
class StatelessSwitchEvent : public IMechanicsEvent {
public:
    StatelessSwitchEvent(Ref<MechanicsSceneObject> sender, int index)
        : IMechanicsEvent(sender), Index(index) {}

    const int Index;
};

// A timed switch was pulled, or has switched itself off again.
class BinarySwitchEvent : public IMechanicsEvent {
public:
    BinarySwitchEvent(Ref<MechanicsSceneObject> sender, int index, bool isOn)
        : IMechanicsEvent(sender), Index(index), IsOn(isOn) {}

    const int Index;
    const bool IsOn;
};

// Something stands on a button, or no longer does.
class ButtonEvent : public IMechanicsEvent {
public:
    ButtonEvent(Ref<MechanicsSceneObject> sender, int index, bool isOn)
        : IMechanicsEvent(sender), Index(index), IsOn(isOn) {}

    const int Index;
    const bool IsOn;
};

// --- Things that fall and hit ---

// Something falls out of the tile that held it.
class DropFromTileEvent : public SpatialMechanicsEvent {
public:
    using SpatialMechanicsEvent::SpatialMechanicsEvent;
};

// Something has landed after falling `Height` cells.
class FallEvent : public SpatialMechanicsEvent {
public:
    FallEvent(Ref<MechanicsSceneObject> sender, Vector2 position, float height)
        : SpatialMechanicsEvent(sender, position), Height(height) {}

    const float Height;
};

// Somebody ran into a wall, at `Velocity` cells a second.
class WallHitEvent : public SpatialMechanicsEvent {
public:
    WallHitEvent(Ref<MechanicsSceneObject> sender, Vector2 position, float velocity)
        : SpatialMechanicsEvent(sender, position), Velocity(velocity) {}

    const float Velocity;
};

class ExplosionEvent : public SpatialMechanicsEvent {
public:
    using SpatialMechanicsEvent::SpatialMechanicsEvent;
};

class EnemyKilledEvent : public IMechanicsEvent {
public:
    using IMechanicsEvent::IMechanicsEvent;
};

}  // namespace Quarro
