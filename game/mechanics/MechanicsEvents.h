#pragma once

#include "engine/scene/Ref.h"
#include "game/level/ISpatialEvent.h"

namespace Quarro {

class MechanicsSceneObject;

// What mechanics tell each other, and whoever else listens, through the `MechanicsContextModel`.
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

// --- Switches: doors open for those of their colour, which is known by its index ---

// A lever was pulled, one way or the other.
class StatelessSwitchEvent : public IMechanicsEvent {
public:
    StatelessSwitchEvent(Ref<MechanicsSceneObject> sender, int index)
        : IMechanicsEvent(sender), Index(index) {}

    const int Index;
};

// A switch that goes off by itself after a while was pulled, or has gone off.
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

// Something has landed, after a fall of so many cells.
class FallEvent : public SpatialMechanicsEvent {
public:
    FallEvent(Ref<MechanicsSceneObject> sender, Vector2 position, float height)
        : SpatialMechanicsEvent(sender, position), Height(height) {}

    const float Height;
};

// Somebody ran against a wall, with so many cells a second.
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
