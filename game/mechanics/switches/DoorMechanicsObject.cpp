/*
 * Runs a sliding door that is opened and closed by switches and buttons with the same index. A
 * stateless switch toggles it, while buttons and binary switches go through FollowSwitch, which
 * remembers who is on. Both ways end in Move, which sets `_isOpen`, the slider's motor and the
 * leaf's colliders. For horizontal doors, OnFixedStep then adjusts the motor so that loose objects
 * can drop through the hole. OnCreated must run before the configuration, because it records the
 * positions that later steps start from.
 */
#include "game/mechanics/switches/DoorMechanicsObject.h"

#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/OtherMechanicsItems.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/level/bodies/CPlatform.h"
#include "game/level/bodies/PushableBody.h"
#include "game/level/hints/HintModel.h"
#include "game/mechanics/MechanicsContextModel.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

namespace Quarro {

REGISTER_COMPONENT(DoorMechanicsObject);

static constexpr float HalfCell = 0.5f;

void DoorMechanicsObject::Describe(Description<DoorMechanicsObject>& fields) {
    using Self = DoorMechanicsObject;
    fields.Include<ColorLinkedMechanicsObject>()
        .Require("BaseTile", &Self::BaseTile)
        .Require("SecondTile", &Self::SecondTile)
        .Require("Leaf", &Self::Leaf)
        .Require("Slider", &Self::Slider)
        .Add("LeafColliders", &Self::LeafColliders)
        .Require("LeafView", &Self::LeafView)
        .Add("UprightBlocker", &Self::UprightBlocker)
        .Add("HorizontalRaise", &Self::HorizontalRaise)
        .Add("HorizontalBotBlocker", &Self::HorizontalBotBlocker);
}

void DoorMechanicsObject::Construct(HintModel& hints) { _pointerControl = hints.Pointer.GetControl(); }

void DoorMechanicsObject::OnCreated() {
    // The door's colliders ignore each other, since the leaf slides into the second tile.
    std::vector<Collider*> ownColliders;
    Object().ForEachBelow<Collider>(
        true, [&ownColliders](Collider& collider) { ownColliders.push_back(&collider); });
    // Starting at i + 1 visits each pair once and never pairs a collider with itself. Three
    // colliders give the pairs 0-1, 0-2 and 1-2.
    for (std::size_t i = 0; i < ownColliders.size(); ++i) {
        for (std::size_t j = i + 1; j < ownColliders.size(); ++j) ownColliders[i]->Ignore(*ownColliders[j]);
    }
    // Both positions are taken before the leaf slides or its view is raised. Later offsets are
    // added to these stored values, so repeated changes don't add up.
    _closedPosition = Leaf->Object().LocalPosition();
    _unraisedViewPosition = LeafView->LocalPosition();
}

Vector2 DoorMechanicsObject::OpeningDirection() const {
    // Only odd or even matters: 0 and 180 degrees open upwards, 90 and 270 to the left, since 270
    // / 90 = 3 is odd.
    const int quarterTurns = Transformations.Value().Rotation / 90;
    return quarterTurns % 2 == 0 ? Vector2(0, 1) : Vector2(-1, 0);
}

void DoorMechanicsObject::ConfigureInternal() {
    // A door that is rotated by 180 degrees is the same as one that isn't rotated.
    Transformations
        .Subscribe([this](const TransformationSettings&) {
            const bool isUpright = OpeningDirection().Y > 0;
            // At 90 degrees the local y axis points left, just like OpeningDirection. So the leaf
            // opens along its local y axis in both cases.
            Object().SetRotation(isUpright ? 0 : 90);
            // The x axis of a horizontal door points up.
            const Vector2 raiseOffset(isUpright ? 0 : HorizontalRaise, 0);
            LeafView->SetLocalPosition(_unraisedViewPosition + Vector3(raiseOffset));
            if (UprightBlocker) UprightBlocker->SetActive(isUpright);
            for (const Ref<Collider>& collider : LeafColliders) collider->SetOffset(raiseOffset);
        })
        .AddTo(UntilDestroyed);
    AddColorParameter();
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::Toggle;
    auto& openParameter = AddParameter<BoolObjectParameter>("Open", BoolObjectParameter::Serialize(false),
                                                            std::move(constraints));
    // Has to be set before Move is called, which uses it as the motor speed. Other kinds of item
    // leave it unchanged.
    if (auto* item = dynamic_cast<const DoorMechanicsItem*>(&Item())) _velocity = item->Velocity;

    const Vector2Int cell = RoundToVector2Int(GridPosition.Value());
    // The two tiles lie on either side of the door's cell. At (3, 5) an upright door has its base
    // at (3, 4) and its second tile at (3, 6); a horizontal one has them at (4, 5) and (2, 5).
    for (auto [tile, cellOffset] : {std::pair(BaseTile, -1), std::pair(SecondTile, 1)}) {
        Held<CPlatform> platform = tile->GetOrCreate<CPlatform>();
        platform->AddTo(UntilDestroyed);
        platform->Configure(PlatformOptionsEnum::StaticGroundFeatureSet, BaseTile->Body);
        tile->Configure(cell + RoundToVector2Int(OpeningDirection() * static_cast<float>(cellOffset)),
                        nullptr);
    }
    Contract()
        .Simulating.Subscribe([this](bool isSimulating) { Leaf->SetSimulated(isSimulating); })
        .AddTo(UntilDestroyed);
    openParameter.BoolValue
        .Subscribe([this](bool isOpen) {
            // FollowSwitch works out the door's state from this value, so it has to change
            // whenever the parameter does.
            _isOpenOnStart = isOpen;
            Move(isOpen, true);
        })
        .AddTo(UntilDestroyed);

    // A stateless switch has no "on" to remember, so it flips the door and leaves `_activatedBy`
    // alone. The next button or binary switch event works out the state from that list again.
    Context()
        .ObserveEvents<StatelessSwitchEvent>()
        .Subscribe([this](const auto& event) {
            if (event->Index != Index()) return;
            Move(!_isOpen.Value(), false);
            PointArrowAtDoor(event->Sender.Get());
        })
        .AddTo(UntilDestroyed);
    auto follow = [this](const auto& event) {
        if (event->Index == Index()) FollowSwitch(event->Sender.Get(), event->IsOn);
    };
    Context().ObserveEvents<ButtonEvent>().Subscribe(follow).AddTo(UntilDestroyed);
    Context().ObserveEvents<BinarySwitchEvent>().Subscribe(follow).AddTo(UntilDestroyed);
    // The arrow appears only when a binary switch is turned on, not when it is turned off. Buttons
    // move the door without an arrow.
    Context()
        .ObserveEvents<BinarySwitchEvent>()
        .Subscribe([this](const auto& event) {
            if (event->Index == Index() && event->IsOn) PointArrowAtDoor(event->Sender.Get());
        })
        .AddTo(UntilDestroyed);
}

void DoorMechanicsObject::OnFixedStep() {
    constexpr float MaxShutTravel = 0.01f;
    // Upright doors keep the motor speed that Move gave them. A static leaf is already shut, and
    // Move makes it dynamic again when it is needed.
    if (OpeningDirection().X == 0 || Leaf->Settings().BodyType == BodyTypeEnum::Static) return;
    // Snaps the almost shut leaf to its exact place and freezes it, so that nothing can push it
    // out of line.
    if (!_isOpen.Value() && Slider->Travel() < MaxShutTravel) {
        Leaf->Object().SetLocalPosition(_closedPosition);
        return SetLeafStatic(true);
    }
    // If the closing leaf hardly moves, an object may be wedged between it and the far edge of the hole.
    constexpr float MinTravelPerStep = 0.001f;
    constexpr int MaxBlockedSteps = 10;
    const float travel = Slider->Travel();
    // `_lastTravel` is updated only while the door is closing, because && skips the exchange when
    // it is open.
    const bool isBlocked =
        !_isOpen.Value() && std::abs(travel - std::exchange(_lastTravel, travel)) < MinTravelPerStep;
    _blockedSteps = isBlocked ? _blockedSteps + 1 : 0;
    // The argument becomes true on the 11th blocked step in a row. One step with enough movement
    // sets the count back to 0.
    _isObjectPassing = PullObjectThrough(_blockedSteps > MaxBlockedSteps);
    // While an object passes, the leaf opens although `_isOpen` is false. It closes again once
    // PullObjectThrough returns false.
    Slider->SetMotorSpeed(_isOpen.Value() || _isObjectPassing ? _velocity : -_velocity);
}

void DoorMechanicsObject::SetLeafStatic(bool isStatic) {
    BodySettings body = Leaf->Settings();
    body.BodyType = isStatic ? BodyTypeEnum::Static : BodyTypeEnum::Dynamic;
    Leaf->SetSettings(body);
}

// Returns whether the leaf must make way for a loose object. It picks the lowest one near the hole
// and steers it towards the middle, so that it drops through without catching on the edges.
bool DoorMechanicsObject::PullObjectThrough(bool isBlocked) {
    constexpr float SearchDepth = 0.15f, MinHeightOnFloor = 0.4f, PullRate = 8, MaxWedgedSpeed = 0.1f;
    const Vector2 holeTop = GridPosition.Value() + Vector2(0, HalfCell);
    std::array<PhysicsHit, 16> hits;
    const PushableBody* lowestObject = nullptr;
    for (const PhysicsHit& hit : GetWorld().System<Physics>().OverlapCircle(
             holeTop - Vector2(0, SearchDepth), HalfCell, hits, {.IncludesTriggers = false})) {
        const auto* object = hit.Collider ? hit.Collider->Object().GetAbove<PushableBody>() : nullptr;
        // The circle can also touch objects that are beside the hole. Only those with their centre
        // within half a cell of its middle count.
        if (!object || std::abs(object->Body->Position().X - holeTop.X) > HalfCell) continue;
        if (!lowestObject || object->Body->Position().Y < lowestObject->Body->Position().Y)
            lowestObject = object;
    }
    if (!lowestObject) return false;
    const Vector2 offset = lowestObject->Body->Position() - holeTop;
    // The leaf may be blocked by Pelko or an enemy, while the loose object is only moving across the hole. So
    // an object counts as wedged only once it has stopped.
    const bool isWedged = isBlocked && lowestObject->Body->Velocity().Length() < MaxWedgedSpeed;
    // A centre less than 0.4 above the hole's top edge is taken to mean that the object is already
    // sinking in, so it has to fall even while the door closes.
    const bool mustFall = isWedged || offset.Y < MinHeightOnFloor;
    // `_isObjectPassing` still holds the result of the previous step. It keeps an object that is
    // being let through from losing its way halfway.
    if (!mustFall && !_isOpen.Value() && !_isObjectPassing) return false;
    // The pull grows with the distance from the middle, up to the door's speed. An object 0.25 to
    // the right gets -0.25 * 8 = -2, so it moves left at 2, or at `_velocity` if that is less. Its
    // vertical speed is kept.
    const float velocity = std::clamp(-offset.X * PullRate, -_velocity, _velocity);
    lowestObject->Body->SetVelocity({velocity, lowestObject->Body->Velocity().Y});
    return true;
}

void DoorMechanicsObject::PointArrowAtDoor(const MechanicsSceneObject* sender) {
    constexpr float SecondsShown = 3, ViewDistance = 5.5f;
    // Without a sender there is no distance to measure, so the door counts as out of view.
    const bool isInView =
        sender && Distance(sender->GridPosition.Value(), GridPosition.Value()) < ViewDistance;
    _pointerControl.Dispose();
    _pointerControl.SetTarget(&Object(), !isInView);
    _pointerTimer = Timer(SecondsShown).Subscribe([this] { _pointerControl.Dispose(); });
}

void DoorMechanicsObject::FollowSwitch(const MechanicsSceneObject* sender, bool isOn) {
    const std::uint64_t id = sender ? sender->Id() : 0;
    // Erasing first keeps each sender in the list at most once, even if it reports "on" twice, as
    // a button may when the simulation starts again.
    std::erase(_activatedBy, id);
    if (isOn) _activatedBy.push_back(id);
    // A door that starts closed is open while at least one sender is on: the list isn't empty, and
    // false == false is true. A door that starts open does the opposite and opens again only when
    // the last sender is off.
    const bool shouldBeOpen = _activatedBy.empty() == _isOpenOnStart;
    if (_isOpen.Value() != shouldBeOpen) Move(shouldBeOpen, false);
}

void DoorMechanicsObject::Move(bool isOpen, bool isImmediate) {
    constexpr float SecondsUntilPassable = 0.6f;
    _isOpen.Set(isOpen);
    if (HorizontalBotBlocker) HorizontalBotBlocker->SetActive(isOpen && OpeningDirection().X != 0);
    if (isImmediate) Leaf->Object().SetLocalPosition(_closedPosition + Vector3(0, isOpen ? 1.0f : 0.0f));
    // OnFixedStep may have frozen the leaf, and a motor can't move a static body.
    SetLeafStatic(false);
    Slider->SetMotorSpeed(isOpen ? _velocity : -_velocity);
    auto setSolid = [this](bool isSolid) {
        for (const Ref<Collider>& collider : LeafColliders) collider->SetEnabled(isSolid);
    };
    // Otherwise the timer of an earlier opening could switch the colliders off after the door has
    // begun to close.
    _passableTimer.Dispose();
    if (isOpen && !isImmediate) {
        // An opening leaf stays solid until it has had time to slide away. A closing leaf, or one
        // that is placed at once, changes immediately.
        _passableTimer = Timer(SecondsUntilPassable).Subscribe([setSolid] { setSolid(false); });
    } else {
        setSolid(!isOpen);
    }
    if (isImmediate || !AudioDirector) return;
    AudioDirector->Model().ToggleEvent.Next({isOpen ? AudioEventEnum::Open : AudioEventEnum::Close, true});
    AudioDirector->Model().ToggleEvent.Next({isOpen ? AudioEventEnum::Close : AudioEventEnum::Open, false});
}

void DoorMechanicsObject::ProcessNeighbours(const GetTile& getTile) {
    MechanicsSceneObject::ProcessNeighbours(getTile);
    // These are the three cells that RecalculateCellsInternal reports: the leaf's own and the two
    // end tiles'.
    for (float cellOffset : {-1.0f, 0.0f, 1.0f})
        getTile(GridPosition.Value() + OpeningDirection() * cellOffset).MakeEmpty();
}

std::vector<Held<CTile>> DoorMechanicsObject::GetTileOverrides() const {
    // Only the end tiles have contracts to offer. The middle cell stays empty, since the leaf is a
    // moving body and not a tile.
    return {BaseTile->Contract, SecondTile->Contract};
}

std::vector<ObjectCell> DoorMechanicsObject::RecalculateCellsInternal() const {
    const Vector2 position = GridPosition.Value();
    return {ObjectCell(ObjectCellEnum::Base, position),
            ObjectCell(ObjectCellEnum::Occupied, position + OpeningDirection()),
            ObjectCell(ObjectCellEnum::Occupied, position - OpeningDirection())};
}

}  // namespace Quarro
