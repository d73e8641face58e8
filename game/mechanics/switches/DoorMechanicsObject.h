#pragma once

#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "game/level/hints/TargetPointerModel.h"
#include "game/mechanics/switches/ColorLinkedMechanicsObject.h"
#include "game/mechanics/tiles/MechanicsTile.h"

namespace Quarro {

class HintModel;

// A door between two tiles of its own. It reacts to all switches of its colour. Each pull of a lever opens or
// closes it; buttons and timed switches keep it out of its initial state while any of them is on.
class DoorMechanicsObject : public ComponentOf<DoorMechanicsObject, ColorLinkedMechanicsObject> {
    Property<bool> _isOpen;

public:
    static void Describe(Description<DoorMechanicsObject>& fields);
    void Construct(HintModel& hints);

    // The tiles below and above the leaf, or on its right and left in a horizontal door.
    Ref<MechanicsTile> BaseTile;
    Ref<MechanicsTile> SecondTile;
    // The part that moves: it slides into the second tile, as far as `Slider` lets it. Obstacles stop it.
    Ref<Rigidbody> Leaf;
    Ref<Joint> Slider;
    std::vector<Ref<Collider>> LeafColliders;
    Ref<SceneObject> LeafView;
    // Holds a collider as wide as the door's cell. The leaf is narrower, and without this collider, objects
    // could come to rest on the base tile beside it. Active only in an upright door.
    Ref<SceneObject> UprightBlocker;
    // How far the leaf of a horizontal door is raised, in cells. The leaf's top is then just below floor
    // level, so that it slides under objects that stand beside the door.
    float HorizontalRaise = 0;
    // Makes walkers turn back at a horizontal door while it is open.
    Ref<SceneObject> HorizontalBotBlocker;

    const ReadOnlyProperty<bool> IsOpen = _isOpen.AsReadOnly();
    void Open() { Move(true, false); }
    void Close() { Move(false, false); }

    void OnCreated() override;
    void OnFixedStep() override;
    void ProcessNeighbours(const GetTile& getTile) override;
    std::vector<Held<CTile>> GetTileOverrides() const override;

protected:
    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    // The direction from the base tile to the second one.
    Vector2 OpeningDirection() const;
    void Move(bool isOpen, bool isImmediate);
    // Makes the leaf static or movable. It is static in a shut horizontal door, as boxes would catch on the
    // edge of a movable one.
    void SetLeafStatic(bool isStatic);
    // Pulls a loose object that lies over the hole of a horizontal door to the middle, since boxes don't tip
    // over an edge by themselves. If the door is closing, only pulls an object that has sunk in, is wedged or
    // was already being pulled. `isBlocked` says whether something keeps the leaf from closing. Returns
    // whether an object was pulled: if so, the leaf must not close.
    bool PullObjectThrough(bool isBlocked);
    void FollowSwitch(const MechanicsSceneObject* sender, bool isOn);
    // Points the on-screen arrow at this door for a few seconds, to show what a lever or timed switch has
    // moved. If several doors have moved, the arrow prefers one that is out of sight of the switch.
    void PointArrowAtDoor(const MechanicsSceneObject* sender);

    float _velocity = 1.5f;
    bool _isOpenOnStart = false;
    bool _isObjectPassing = false;
    // `Slider->Travel()` in the last physics step, and for how many steps in a row it has hardly changed
    // while the door was closing.
    float _lastTravel = 0;
    int _blockedSteps = 0;
    Vector3 _closedPosition;
    Vector3 _unraisedViewPosition;
    // The ids of the switches that are on: they keep the door out of its initial state.
    std::vector<std::uint64_t> _activatedBy;
    Subscription _passableTimer;
    TargetPointerModel::ControlToken _pointerControl;
    Subscription _pointerTimer;
};

}  // namespace Quarro
