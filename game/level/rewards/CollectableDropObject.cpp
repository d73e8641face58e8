/*
 * Lets a placed object be picked up, and keeps its trigger, earth cover and physics body in step
 * with the level. OnCreated gets the contract, whose Simulating and DropState values the other
 * methods set; the subscriptions made in ConfigureInternal turn them into what the player sees and
 * can touch. LinkToTiles feeds DropState from the tile of a buried object, while StartSimulation
 * sets Simulating. An interaction with the trigger ends in Collect, which hands the object to the
 * drop manager.
 */
#include "game/level/rewards/CollectableDropObject.h"

#include "engine/animation/ParticleSystem.h"
#include "engine/flow/Operators.h"
#include "engine/physics/Rigidbody.h"
#include "engine/scene/RefField.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/audio/AudioDirector.h"
#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/tiles/CTile.h"
#include "game/level/rewards/CollectableContextModel.h"

namespace Quarro {

REGISTER_COMPONENT(CollectableDropObject);

constexpr const char* TriggerRectName = "Trigger";
constexpr const char* PriorityName = "Priority";

void CollectableDropObject::Describe(Description<CollectableDropObject>& fields) {
    fields.Include<ConfigurableSceneObject>()
        .Require("Trigger", &CollectableDropObject::Trigger)
        .Add("DefaultPickupArea", &CollectableDropObject::DefaultPickupArea)
        .Add("Body", &CollectableDropObject::Body)
        .Add("AudioDirector", &CollectableDropObject::AudioDirector)
        .Add("Halo", &CollectableDropObject::Halo)
        .Add("Sparks", &CollectableDropObject::Sparks)
        .Add("DropMask", &CollectableDropObject::DropMask);
}

void CollectableDropObject::OnCreated() {
    // This must happen before configuration, tile linking and simulation, because they all use the
    // contract without checking for null.
    _contract = CMechanics::GetOrCreate(*this);
    _contract->AddTo(UntilDestroyed);
}

void CollectableDropObject::ConfigureInternal() {
    FollowTransformations();
    ObjectParameterConstraints rectConstraints;
    rectConstraints.EditorType = ParameterEditorTypeEnum::Rect;
    ConstraintExtensions::AddTriggerConstraints(rectConstraints);
    auto& trigger = AddParameter<RectObjectParameter>(
        TriggerRectName, RectObjectParameter::Serialize(DefaultPickupArea), std::move(rectConstraints));
    // The cell calculation reads the area through this property too. It must be set before the
    // subscription below that places the trigger.
    _triggerRect = trigger.RectValue;
    ObjectParameterConstraints enumConstraints;
    enumConstraints.EditorType = ParameterEditorTypeEnum::EnumSelector;
    auto& priorityParameter = AddParameter<EnumObjectParameterOf<InteractionPriorityEnum>>(
        PriorityName, IntObjectParameter::Serialize(static_cast<int>(InteractionPriorityEnum::Medium)),
        std::move(enumConstraints));

    _contract->DropState
        .Subscribe([this](TileObjectStateEnum state) {
            // While a buried object's tile is being dug, the growing hole is also cut out of the earth that
            // covers the object. At other times, that earth ignores masks, or holes in neighbouring tiles
            // would show in it.
            const bool isBeingDug = state == TileObjectStateEnum::PrepareForDrop;
            for (const Ref<SpriteRenderer>& mask : DropMask) {
                mask->Object().SetActive(state != TileObjectStateEnum::Dropped);
                mask->MaskInteraction =
                    isBeingDug ? MaskInteraction::VisibleOutsideMask : MaskInteraction::None;
            }
        })
        .AddTo(UntilDestroyed);
    // The trigger needs both conditions, the body only the first. While the level runs and the
    // tile is still there, the body is simulated but the trigger can't be used.
    CombineLatest(_contract->Simulating, _contract->DropState)
        .Subscribe([this](bool isSimulating, TileObjectStateEnum state) {
            Trigger->IsInteractive.Set(isSimulating && state == TileObjectStateEnum::Dropped);
            if (Body) Body->SetSimulated(isSimulating);
        })
        .AddTo(UntilDestroyed);
    // The callback holds a reference to the parameter, so the parameter must exist until the
    // subscription ends with the object.
    priorityParameter.IntValue
        .Subscribe(
            [this, &priorityParameter] { Trigger->InteractionPriority = priorityParameter.EnumValue(); })
        .AddTo(UntilDestroyed);
    // Either value can change alone: the trigger is placed again when its area is edited and also
    // when the object moves.
    CombineLatest(_triggerRect, Position())
        .Subscribe([this](const Rect& rect, const Vector3& position) { PlaceTrigger(rect, position); })
        .AddTo(UntilDestroyed);

    (Trigger->Interact | First()).Subscribe([this] { Collect(); }).AddTo(UntilDestroyed);
    // Pelko must be on the ground to pick up things that trigger an emotion. He gets all others at a touch,
    // even mid-jump.
    if (Item().EmotionBefore != EmoTypeEnum::None || Item().EmotionAfter != EmoTypeEnum::None) return;
    // A touch runs the same command as a deliberate interaction, so `First()` above limits both to
    // a single pickup. Setup that objects with an emotion need as well must go before the return
    // above.
    Trigger->ObserveAgentEnter()
        .Subscribe([this](CInteractiveAgent* agent) { Trigger->Interact.Execute(agent); })
        .AddTo(UntilDestroyed);
}

void CollectableDropObject::PlaceTrigger(const Rect& area, const Vector3& position) {
    // The area is relative to the object. For an object at (4, 2) and an area with centre (1, 0)
    // and size (3, 1), the trigger moves to (5, 2) and its bounds become 3 by 1 around its own
    // origin.
    Vector2 center = position.XY() + area.Center();
    Trigger->Object().SetPosition({center.X, center.Y, 0});
    Trigger->Bounds.Set(Rect::Around({}, area.Size()));
}

void CollectableDropObject::Collect() {
    Trigger->IsInteractive.Set(false);
    // The object rises in front of the ceiling and Pelko's face.
    constexpr int FrontOrderOffset = 300;
    // Adding an offset, instead of setting one order for all, keeps the parts layered among
    // themselves: 2 and 5 become 302 and 305.
    Object().ForEachBelow<SpriteRenderer>(
        false, [](SpriteRenderer& part) { part.SortingOrder += FrontOrderOffset; });
    if (Halo) Halo->SetActive(false);
    if (Sparks) Sparks->Play();
    // The manager gets null for a body or audio director that the object doesn't have.
    _context->Manager->Collect(*this, Body.Get(), AudioDirector ? &AudioDirector->Model() : nullptr);
}

std::vector<ObjectCell> CollectableDropObject::RecalculateCellsInternal() const {
    std::vector<ObjectCell> cells = ConfigurableSceneObject::RecalculateCellsInternal();
    // With the default area, the neighbouring cells stay free for other objects.
    if (_triggerRect.Value() == DefaultPickupArea) return cells;
    // A custom area also reserves the cells it covers, counted from the object's grid position.
    Utils::CellUtils::AddCellsInRect(ObjectCellEnum::Occupied, cells, GridPosition.Value(),
                                     _triggerRect.Value());
    return cells;
}

void CollectableDropObject::LinkToTiles(const GetTile& getTile) {
    ConfigurableSceneObject::LinkToTiles(getTile);
    // Only items that can be buried follow their tile. For the others, no change of the tile
    // reaches DropState from here.
    if (!Item().CanBeBurried) return;
    getTile(GridPosition.Value())
        .State
        .Subscribe([this](const TileState& state) { _contract->DropState.Set(ToObjectState(state.Stage)); })
        .AddTo(UntilDestroyed);
}

void CollectableDropObject::ProcessNeighbours(const GetTile& getTile) {
    ConfigurableSceneObject::ProcessNeighbours(getTile);
    // An item that can't be buried clears its own tile, so that it doesn't sit inside earth.
    if (!Item().CanBeBurried) getTile(GridPosition.Value()).MakeEmpty();
}

void CollectableDropObject::RemoveFromScene() {
    // This comes before the destruction so that the subscription in ConfigureInternal can still
    // switch off the trigger and the body.
    _contract->Simulating.Set(false);
    Object().Destroy();
}

}  // namespace Quarro
