#pragma once

#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "game/level/hints/TargetPointerModel.h"
#include "game/mechanics/switches/ColouredMechanicsObject.h"
#include "game/mechanics/tiles/MechanicsTile.h"

namespace Quarro {

class HintModel;

// A door between two tiles of its own. All switches of its colour move it: levers on each pull, buttons and
// timed switches for as long as one of them is on.
class DoorMechanicsObject : public ComponentOf<DoorMechanicsObject, ColouredMechanicsObject> {
    Property<bool> _isOpen;

public:
    static void Describe(Description<DoorMechanicsObject>& fields);
    void Construct(HintModel& hints);

    // Below and above the leaf, or on either side of it in a horizontal door.
    Ref<MechanicsTile> BaseTile;
    Ref<MechanicsTile> SecondTile;
    // Slides into the second tile, as far as its slider goes. Obstacles stop it.
    Ref<Rigidbody> Leaf;
    Ref<Joint> Slider;
    std::vector<Ref<Collider>> LeafColliders;
    Ref<SceneObject> LeafView;
    // Fills the whole gap of an upright door, so that things pushed against it find no sill to rest on.
    Ref<SceneObject> StandingLeaf;
    // How far the leaf of a horizontal door is raised, in cells. Its top is then flush with the floor, so it
    // can still slide below whatever stands beside the door.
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
    // The leaf of a shut horizontal door is static: boxes would catch on the edge of one that can move.
    void SetLeafStatic(bool isStatic);
    // Boxes don't tip over an edge, so a loose object above the open hole is pulled to the middle of the
    // hole, where it falls in. Returns true until the object is through, and the leaf stays open for it.
    // Objects that arrive while the door is closing can still cross it, unless they have already sunk in or
    // are wedged.
    bool LetThrough(bool isWedged);
    void FollowSwitch(const MechanicsSceneObject* sender, bool isOn);
    // Points the on-screen arrow at this door, to show which one a lever has moved. Of several doors, one
    // that can't be seen from the lever comes first.
    void PointOut(const MechanicsSceneObject* lever);

    float _velocity = 1.5f;
    bool _isOpenOnStart = false;
    bool _letsThrough = false;
    float _travel = 0;
    int _heldSteps = 0;
    Vector3 _closedPlace;
    Vector3 _viewPlace;
    // The ids of the switches that are on: they keep the door out of its initial state.
    std::vector<std::uint64_t> _activatedBy;
    Subscription _openDelay;
    TargetPointerModel::ControlToken _pointer;
    Subscription _pointing;
};

}  // namespace Quarro
