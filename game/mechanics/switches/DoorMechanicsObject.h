#pragma once

#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "game/level/hints/TargetPointerModel.h"
#include "game/mechanics/switches/ColouredMechanicsObject.h"
#include "game/mechanics/tiles/MechanicsTile.h"

namespace Quarro {

class HintModel;

// A door between two tiles of its own. All switches of its colour move it: levers toggle it on each pull,
// buttons and timed switches move it for as long as one of them is on.
class DoorMechanicsObject : public ComponentOf<DoorMechanicsObject, ColouredMechanicsObject> {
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
    // Active only in an upright door. Fills its whole gap, so that objects pushed against the door find no
    // sill to rest on.
    Ref<SceneObject> StandingLeaf;
    // How far the leaf of a horizontal door is raised, in cells. This makes its top flush with the floor,
    // while it can still slide below whatever stands beside the door.
    float LyingHeight = 0;
    // Makes enemies turn back while a horizontal door is open.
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
    Vector2 Axis() const;
    void Move(bool isOpen, bool isImmediate);
    // Makes the leaf static or movable. It is static in a shut horizontal door, as boxes would catch on the
    // edge of a movable one.
    void SetLeafStatic(bool isStatic);
    // Helps a loose object fall through an open horizontal door. Boxes don't tip over an edge, so the object
    // is pulled to the middle of the hole. Returns true while an object is on its way through, so that the
    // leaf stays open for it. While the door is closing, objects can cross it, unless they have already sunk
    // in or are wedged. `isHeld` means that something keeps the leaf from closing.
    bool PullObjectThrough(bool isHeld);
    void FollowSwitch(const MechanicsSceneObject* sender, bool isOn);
    // Points the on-screen arrow at this door, to show which one a lever has moved. Of several doors, one
    // that can't be seen from the lever comes first.
    void PointOut(const MechanicsSceneObject* lever);

    float _velocity = 1.5f;
    bool _isOpenOnStart = false;
    bool _isObjectPassing = false;
    float _lastTravel = 0;
    int _heldSteps = 0;
    Vector3 _closedPosition;
    Vector3 _viewPosition;
    // The ids of the switches that are on: they keep the door out of its initial state.
    std::vector<std::uint64_t> _activatedBy;
    Subscription _openDelay;
    TargetPointerModel::ControlToken _pointer;
    Subscription _pointing;
};

}  // namespace Quarro
