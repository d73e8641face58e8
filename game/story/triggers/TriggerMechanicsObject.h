#pragma once

#include "game/content/objects/ObjectParameterKinds.h"
#include "game/content/zones/InteractiveZone.h"
#include "game/mechanics/MechanicsSceneObject.h"
#include "game/player/PlayerStateEnum.h"

namespace Quarro {

class PlayerModel;

// Base of what is not seen and waits for Pelko: it starts something when he comes into its area.
class TriggerMechanicsObject : public ComponentOf<TriggerMechanicsObject, MechanicsSceneObject> {
public:
    // In levels and editors they go by these names.
    static constexpr const char* TriggerName = "Trigger";
    static constexpr const char* PriorityName = "Priority";
    static void Describe(Description<TriggerMechanicsObject>& fields);
    void Construct(PlayerModel& player) { _player = &player; }

    Ref<InteractiveZone> Trigger;

    void OnFixedStep() override;

protected:
    const PlayerModel& Player() const { return *_player; }
    // Between the area and the priority, and after them.
    virtual void AddEarlyParameters() {}
    virtual void AddParameters() {}
    // Whether this is a moment for it.
    virtual bool CanDisturb(PlayerStateEnum state) const {
        return state != PlayerStateEnum::None && IsControllable(state);
    }
    // He has come. Once, until the zone is switched on again.
    virtual void OnTriggered() = 0;

    // An area, seen from the object, with its usual place.
    RectObjectParameter& AddArea(const std::string& name, const Rect& usual, bool hasLabel);
    // Keeps a zone over it, and uses that as soon as he is in it and may be disturbed. Of several the most
    // important one is first.
    void Follow(InteractiveZone& zone, RectObjectParameter& area);
    template <NamedEnum E>
    EnumObjectParameterOf<E>& AddChoice(const std::string& name, E usual,
                                        const std::vector<E>& offered = {}) {
        ObjectParameterConstraints choice;
        choice.EditorType = ParameterEditorTypeEnum::EnumSelector;
        if (!offered.empty()) {
            std::vector<int> values;
            for (E value : offered) values.push_back(static_cast<int>(value));
            choice.Add(ConstraintNames::Values, values);
        }
        return AddParameter<EnumObjectParameterOf<E>>(
            name, IntObjectParameter::Serialize(static_cast<int>(usual)), std::move(choice));
    }

    void ConfigureInternal() override;
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    struct Followed {
        InteractiveZone& Zone;
        bool IsHere = false;
    };
    // Something more important waits for him where he is.
    bool IsOutranked(const InteractiveZone& zone) const;

    const PlayerModel* _player = nullptr;
    std::vector<Followed> _followed;
    std::vector<const RectObjectParameter*> _areas;
};

}  // namespace Quarro
