#pragma once

#include "engine/scene/Ref.h"
#include "game/level/ISpatialEvent.h"

namespace Quarro {

class MechanicsSceneObject;

// Base of the events that objects in a level publish through the `MechanicsContextModel`. Any code in the
// level scene can listen to them.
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

// --- Switches. `Index` is the colour of the switch, which only affects doors and turrets of that colour ---

// A lever was pulled, in either direction.
class StatelessSwitchEvent : public IMechanicsEvent {
public:
    StatelessSwitchEvent(Ref<MechanicsSceneObject> sender, int index)
        : IMechanicsEvent(sender), Index(index) {}

    const int Index;
};

// A timed switch has turned on, or off again.
class BinarySwitchEvent : public IMechanicsEvent {
public:
    BinarySwitchEvent(Ref<MechanicsSceneObject> sender, int index, bool isOn)
        : IMechanicsEvent(sender), Index(index), IsOn(isOn) {}

    const int Index;
    const bool IsOn;
};

// A button was pressed, or released again.
class ButtonEvent : public IMechanicsEvent {
public:
    ButtonEvent(Ref<MechanicsSceneObject> sender, int index, bool isOn)
        : IMechanicsEvent(sender), Index(index), IsOn(isOn) {}

    const int Index;
    const bool IsOn;
};

// --- Things that fall and hit ---

// A buried object has broken its own tile and falls out. Not sent if something else removed the tile.
class DropFromTileEvent : public SpatialMechanicsEvent {
public:
    using SpatialMechanicsEvent::SpatialMechanicsEvent;
};

// An object has landed. `Height` is how many cells it fell, estimated from its speed.
class FallEvent : public SpatialMechanicsEvent {
public:
    FallEvent(Ref<MechanicsSceneObject> sender, Vector2 position, float height)
        : SpatialMechanicsEvent(sender, position), Height(height) {}

    const float Height;
};

// A rhino has run into something, fallen onto somebody, or been bumped in his sleep. `Velocity` is how fast
// he was running, in cells per second.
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
