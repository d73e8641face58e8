/*
 * Turns areas in a level into zones that fire when Pelko is inside. `ConfigureInternal` adds the
 * parameters, connects `Trigger` to `OnTriggered` and binds its zone; derived classes can bind
 * more zones from the two parameter hooks. `BindZone` records in `_boundZones` whether Pelko is
 * inside, and `OnFixedStep` uses that record to execute the zones that his state and their
 * priorities allow.
 */
#include "game/story/triggers/TriggerMechanicsObject.h"

#include "engine/scene/RefField.h"
#include "game/app/StreamOperators.h"
#include "game/app/tools/CellUtils.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

void TriggerMechanicsObject::Describe(Description<TriggerMechanicsObject>& fields) {
    fields.Include<ConfigurableSceneObject>().Require("Trigger", &TriggerMechanicsObject::Trigger);
}

RectObjectParameter& TriggerMechanicsObject::AddAreaParameter(const std::string& name,
                                                              const Rect& defaultArea, bool hasLabel) {
    ObjectParameterConstraints constraints;
    constraints.EditorType = ParameterEditorTypeEnum::Rect;
    if (hasLabel) constraints.Add(ConstraintNames::EnableLabel, true);
    ConstraintExtensions::AddTriggerConstraints(constraints);
    auto& parameter = AddParameter<RectObjectParameter>(name, RectObjectParameter::Serialize(defaultArea),
                                                        std::move(constraints));
    // Remembered so that `RecalculateCellsInternal` can mark the area as occupied. The pointer
    // isn't owned, so the parameter must live as long as this object.
    _areas.push_back(&parameter);
    return parameter;
}

void TriggerMechanicsObject::BindZone(InteractiveZone& zone, RectObjectParameter& area) {
    CombineLatest(area.RectValue, Position())
        .Subscribe([&zone](const Rect& rect, const Vector3& position) {
            // The area is relative to the object. With the object at (10, 4) and an area centred
            // on (1, 0.5), the zone moves to (11, 4.5). Its bounds then need only the size,
            // centred on the zone itself.
            Vector2 center = position.XY() + rect.Center();
            zone.Object().SetPosition({center.X, center.Y, 0});
            zone.Bounds.Set(Rect::Around({}, rect.Size()));
        })
        .AddTo(UntilDestroyed);
    // The handlers keep an index, not a reference to the entry, because adding another zone can
    // move the entries of the vector in memory.
    const std::size_t index = _boundZones.size();
    _boundZones.push_back({zone});
    zone.ObserveAgentEnter()
        .Subscribe([this, index] { _boundZones[index].IsPelkoInside = true; })
        .AddTo(UntilDestroyed);
    zone.ObserveAgentLeave()
        .Subscribe([this, index] { _boundZones[index].IsPelkoInside = false; })
        .AddTo(UntilDestroyed);
}

void TriggerMechanicsObject::OnFixedStep() {
    // Zones aren't triggered on entry, but in the next fixed step. By then, Pelko has entered all zones that
    // begin at the same place, so their priorities can be compared.
    for (const BoundZone& each : _boundZones) {
        if (each.IsPelkoInside && CanTriggerIn(_player->State.Value()) && !IsOutranked(each.Zone))
            each.Zone.Interact.Execute(nullptr);
    }
}

bool TriggerMechanicsObject::IsOutranked(const InteractiveZone& zone) const {
    // Without a character there is nothing to compare with, so the zone isn't outranked.
    const Held<ICharacterContext> character = _player->CharacterContext.Value();
    return character && character->InteractiveAgent->GetZone([&zone](const InteractiveZone& other) {
        // The priority must be strictly higher. Two zones that are both `Medium` don't outrank
        // each other, so both can fire in the same step.
        return other.IsAutoPlay && other.InteractionPriority > zone.InteractionPriority;
    });
}

void TriggerMechanicsObject::ConfigureInternal() {
    RectObjectParameter& area = AddAreaParameter(TriggerName, {-0.5f, -0.5f, 1, 1}, false);
    // The order of these calls is the order of the parameters. It also puts zones bound in the
    // hooks ahead of `Trigger` in `_boundZones`, because `Trigger` is bound last.
    AddParametersBeforePriority();
    auto& priority = AddEnumParameter(PriorityName, InteractionPriorityEnum::Medium);
    AddParameters();

    // `IsOutranked` reads the priority from the zone, not from the parameter, so it has to be
    // copied there.
    priority.IntValue.Subscribe([this, &priority] { Trigger->InteractionPriority = priority.EnumValue(); })
        .AddTo(UntilDestroyed);
    Trigger->Interact
        .Subscribe([this] {
            // Switched off before `OnTriggered`, so that an override can switch it on again. In
            // the reverse order, that would be undone.
            Trigger->IsInteractive.Set(false);
            OnTriggered();
        })
        .AddTo(UntilDestroyed);
    BindZone(*Trigger, area);
    // Wait two frames, so that the cutscene at the start of the level takes control of Pelko first.
    Subscribe(Contract().Simulating | Debounce(2, TimeKind::Frames), Trigger->IsInteractive)
        .AddTo(UntilDestroyed);
}

std::vector<ObjectCell> TriggerMechanicsObject::RecalculateCellsInternal() const {
    std::vector<ObjectCell> cells = MechanicsSceneObject::RecalculateCellsInternal();
    for (const RectObjectParameter* area : _areas)
        Utils::CellUtils::AddCellsInRect(ObjectCellEnum::Occupied, cells, GridPosition.Value(),
                                         area->RectValue.Value());
    return cells;
}

}  // namespace Quarro
