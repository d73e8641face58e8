#pragma once

#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/player/PlayerStateEnum.h"

namespace Quarro {

class PlayerModel;

// Base of invisible objects that start something when Pelko comes into their area.
class TriggerMechanicsObject : public ComponentOf<TriggerMechanicsObject, MechanicsSceneObject> {
public:
    // Names of parameters, in level files and in the editor.
    static constexpr const char* TriggerName = "Trigger";
    static constexpr const char* PriorityName = "Priority";
    static void Describe(Description<TriggerMechanicsObject>& fields);
    void Construct(PlayerModel& player) { _player = &player; }

    Ref<InteractiveZone> Trigger;

    void OnFixedStep() override;

protected:
    const PlayerModel& Player() const { return *_player; }
    // Override this to add parameters between the area and the priority.
    virtual void AddParametersBeforePriority() {}
    // Override this to add parameters after the priority.
    virtual void AddParameters() {}
    // Whether Pelko can trigger the object in this state. `RunIngameCutscene` ignores this, so that the
    // objects on his way still work.
    virtual bool CanTriggerIn(PlayerStateEnum state) const {
        return state != PlayerStateEnum::None && IsControllable(state);
    }
    // Called when Pelko triggers the object. Before the call, `Trigger->IsInteractive` becomes false. Set it
    // to true to let the object be triggered again.
    virtual void OnTriggered() = 0;

    // Adds a parameter for an area, relative to the object. With `hasLabel`, the editor shows the parameter's
    // name on the area.
    RectObjectParameter& AddAreaParameter(const std::string& name, const Rect& defaultArea, bool hasLabel);
    // Keeps `zone` over the area, and triggers it as soon as Pelko is inside and `CanTriggerIn` allows it. If
    // he is in several zones, the one with the highest priority comes first.
    void BindZone(InteractiveZone& zone, RectObjectParameter& area);
    // Adds a parameter with an enum value. The editor offers `choices`, or all values if there are none.
    template <NamedEnum E>
    EnumObjectParameterOf<E>& AddEnumParameter(const std::string& name, E defaultValue,
                                               const std::vector<E>& choices = {}) {
        ObjectParameterConstraints constraints;
        constraints.EditorType = ParameterEditorTypeEnum::EnumSelector;
        if (!choices.empty()) {
            std::vector<int> values;
            for (E value : choices) values.push_back(static_cast<int>(value));
            constraints.Add(ConstraintNames::Values, values);
        }
        return AddParameter<EnumObjectParameterOf<E>>(
            name, IntObjectParameter::Serialize(static_cast<int>(defaultValue)), std::move(constraints));
    }

    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    struct BoundZone {
        InteractiveZone& Zone;
        bool IsPelkoInside = false;
    };
    // Whether Pelko is also in an `IsAutoPlay` zone with a higher priority.
    bool IsOutranked(const InteractiveZone& zone) const;

    const PlayerModel* _player = nullptr;
    std::vector<BoundZone> _boundZones;
    std::vector<const RectObjectParameter*> _areas;
};

}  // namespace Quarro
