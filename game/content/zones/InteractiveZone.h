#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Rect.h"
#include "engine/flow/Command.h"
#include "engine/scene/ComponentType.h"
#include "game/app/values/CharacterThoughtsEnum.h"
#include "game/app/values/LookDirection.h"
#include "game/content/zones/CInteractiveAgent.h"

#include <vector>

namespace Quarro {

NAMED_ENUM(InteractionPriorityEnum, Lowest = 0, Low = 1, Medium = 2, High = 3, Highest = 4)

// Whether a zone can be used again: never, always, or after a while.
NAMED_ENUM(InteractionRepeatPolicyEnum, Single = 0, Multiple = 1, Periodic = 2)

NAMED_ENUM(ExplicitInteractionTypeEnum, Default = 0, Switch = 1, Fire = 2, EasterEgg = 3)

// An area where a character can do something: leave the level, pull a lever, pick something up. While the
// zone can be used, it registers with the characters inside (`CInteractiveAgent`), who use it with
// `Interact`.
class InteractiveZone : public ComponentOf<InteractiveZone> {
public:
    using PriorityEnum = InteractionPriorityEnum;
    static void Describe(Description<InteractiveZone>& fields);

    // If a character stands in several zones, he uses the one with the highest priority.
    PriorityEnum InteractionPriority = PriorityEnum::Medium;
    InteractionRepeatPolicyEnum RepeatPolicy = InteractionRepeatPolicyEnum::Single;
    // The pause between two uses of a periodic zone, picked at random from this range each time.
    float MinPauseSeconds = 1;
    float MaxPauseSeconds = 1;
    // Whether standing in the zone is enough to use it.
    bool IsAutoPlay = false;
    // Decides which thought is shown above a character in the zone: see `Thoughts`.
    ExplicitInteractionTypeEnum InteractionType = ExplicitInteractionTypeEnum::Default;
    // Where a character must stand to use the zone. Null if that doesn't matter.
    Ref<SceneObject> TargetPoint;
    // Whether a character must look in `Direction` while using the zone.
    bool ForceDirection = false;
    LookDirection Direction = LookDirection::Right;

    // Whether the zone can be used now. Its owner switches it on and off. Using the zone also switches it
    // off, unless `RepeatPolicy` is `Multiple`. A periodic zone is switched on again after its pause.
    Property<bool> IsInteractive;
    // The zone's area, relative to its object. It starts as the area of the object's box collider. Changing
    // it moves and resizes the collider.
    Property<Rect> Bounds;
    Command<CInteractiveAgent*> Interact{IsInteractive.AsReadOnly()};

    bool AllowExplicitInteraction() const { return !IsAutoPlay && IsInteractive.Value(); }
    // The thought to show above a character who stands in the zone.
    CharacterThoughtsEnum Thoughts() const;
    // Emits an agent as soon as he can use the zone: when he enters it, or when it is switched on.
    Stream<CInteractiveAgent*> ObserveAgentEnter() const { return _onEnter; }
    // Emits an agent when he has left the zone, even if the zone is switched off. If `agent` is given, only
    // emits that one.
    Stream<CInteractiveAgent*> ObserveAgentLeave(const CInteractiveAgent* agent = nullptr) const;

    void OnCreated() override;
    void OnDestroyed() override;
    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;

private:
    struct AgentInside {
        Held<CInteractiveAgent> Agent;
        // The ids of his colliders that are inside the zone.
        std::vector<std::uint64_t> Colliders;
    };

    void ApplyRepeatPolicy();
    void UpdateAgentsInside(bool isInteractive);
    void Admit(CInteractiveAgent& agent);

    std::vector<AgentInside> _agentsInside;
    Subject<CInteractiveAgent*> _onEnter;
    Subject<CInteractiveAgent*> _onLeave;
    Subscription _pauseTimer;
};

}  // namespace Quarro
