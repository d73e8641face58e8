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

// An area where somebody can do something: leave the level, pull a lever, take what lies there. It tells
// those who stand in it as long as it can be used, and they use it with `Interact`.
class InteractiveZone : public ComponentOf<InteractiveZone> {
public:
    using PriorityEnum = InteractionPriorityEnum;
    static void Describe(Description<InteractiveZone>& fields);

    // Of several zones the most important one is used.
    PriorityEnum InteractionPriority = PriorityEnum::Medium;
    InteractionRepeatPolicyEnum RepeatPolicy = InteractionRepeatPolicyEnum::Single;
    // Between two uses of a periodic one. Each time a length from here to there.
    float MinPeriodSeconds = 1;
    float MaxPeriodSeconds = 1;
    // Standing in it is enough.
    bool IsAutoPlay = false;
    ExplicitInteractionTypeEnum InteractionType = ExplicitInteractionTypeEnum::Default;
    // Where one goes to use it, if it matters, and where one looks then.
    Ref<SceneObject> TargetPoint;
    bool ForceDirection = false;
    LookDirection Direction = LookDirection::Right;

    // Switched on by whoever owns it.
    Property<bool> IsInteractive;
    // Around its object. At the start what its box covers, which then follows.
    Property<Rect> Bounds;
    Command<CInteractiveAgent*> Interact{IsInteractive.AsReadOnly()};

    bool AllowExplicitInteraction() const { return !IsAutoPlay && IsInteractive.Value(); }
    // What comes to mind to who stands in it.
    CharacterThoughtsEnum Thoughts() const;
    // Tells who is in it as soon as it can be used: when he enters it, or when it is switched on.
    Stream<CInteractiveAgent*> ObserveAgentEnter() const { return _onEnter; }
    // Tells when somebody has left it, whether it can be used or not. Null: whoever it is.
    Stream<CInteractiveAgent*> ObserveAgentLeave(const CInteractiveAgent* agent = nullptr) const;

    void OnCreated() override;
    void OnDestroyed() override;
    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;

private:
    struct Visitor {
        Held<CInteractiveAgent> Agent;
        // Those of his colliders that are inside.
        std::vector<std::uint64_t> Colliders;
    };

    void HandleUse();
    void TellVisitors(bool canUse);
    void Admit(CInteractiveAgent& agent);

    std::vector<Visitor> _agentsInside;
    Subject<CInteractiveAgent*> _onEnter;
    Subject<CInteractiveAgent*> _onLeave;
    Subscription _periodicTimer;
};

}  // namespace Quarro
