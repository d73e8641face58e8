#pragma once

#include "engine/physics/Joint.h"
#include "engine/physics/Rigidbody.h"
#include "game/level/hints/TargetPointerModel.h"
#include "game/mechanics/switches/ColouredMechanicsObject.h"
#include "game/mechanics/tiles/MechanicsTile.h"

namespace Quarro {

class HintModel;

// A door between two tiles of its own. All switches of its colour move it: levers each time, buttons and
// timed ones for as long as one of them is on.
class DoorMechanicsObject : public ComponentOf<DoorMechanicsObject, ColouredMechanicsObject> {
    Property<bool> _isOpen;

public:
    static void Describe(Description<DoorMechanicsObject>& fields);
    void Construct(HintModel& hints);

    // Below and above the leaf, or beside it if the door lies.
    Ref<MechanicsTile> BaseTile;
    Ref<MechanicsTile> SecondTile;
    // Slides into the second tile, as far as its slider goes. What is in its way stops it.
    Ref<Rigidbody> Leaf;
    Ref<Joint> Slider;
    std::vector<Ref<Collider>> LeafColliders;
    Ref<SceneObject> LeafView;
    // Fills the whole gap while the door stands, so that what is pushed against it finds no sill to rest on.
    Ref<SceneObject> StandingLeaf;
    // How much higher the leaf is in a door that lies: so it ends with the floor, but slides below what
    // stands beside it.
    float LyingHeight = 0;
    // Where enemies turn back: there while the door lies and is open.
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
    // From the base tile to the second one.
    Vector2 Way() const;
    void Move(bool isOpen, bool isImmediate);
    // Only what is still is ground: else boxes catch at its edge.
    void SetStill(bool isStill);
    // A box doesn't tip over an edge: what lies loose over the hole is drawn to where it falls. The leaf
    // stays open until it is through. What comes while it shuts gets over, unless it has begun to sink.
    bool LetThrough();
    void HoldBy(const MechanicsSceneObject* sender, bool isOn);
    // An arrow shows who pulled a lever what he has moved; of several doors one that he doesn't see.
    void PointOut(const MechanicsSceneObject* lever);

    float _velocity = 1.5f;
    bool _isOpenOnStart = false;
    bool _letsThrough = false;
    Vector3 _closedPlace;
    Vector3 _viewPlace;
    // Which switches keep it from being as it was at the start.
    std::vector<std::uint64_t> _activatedBy;
    Subscription _openDelay;
    TargetPointerModel::ControlToken _pointer;
    Subscription _pointing;
};

}  // namespace Quarro
