/*
 * Tracks which agents are inside a trigger area and offers them the zone while it is switched on.
 * Trigger events maintain `_agentsInside` whether the zone is on or off, so a later change of
 * `IsInteractive` can admit or remove everyone who is there. `Interact` applies the repeat policy,
 * which may switch the zone off and start a timer that switches it on again. `_onEnter` follows
 * usability, whereas `_onLeave` follows physical exit.
 */
#include "game/content/zones/InteractiveZone.h"

#include "engine/base/Random.h"
#include "engine/flow/Operators.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(InteractiveZone, BoxCollider);

void InteractiveZone::Describe(Description<InteractiveZone>& fields) {
    fields.Add("InteractionPriority", &InteractiveZone::InteractionPriority)
        .Add("RepeatPolicy", &InteractiveZone::RepeatPolicy)
        .Add("MinPauseSeconds", &InteractiveZone::MinPauseSeconds)
        .Add("MaxPauseSeconds", &InteractiveZone::MaxPauseSeconds)
        .Add("IsAutoPlay", &InteractiveZone::IsAutoPlay)
        .Add("InteractionType", &InteractiveZone::InteractionType)
        .Add("TargetPoint", &InteractiveZone::TargetPoint)
        .Add("ForceDirection", &InteractiveZone::ForceDirection)
        .Add("Direction", &InteractiveZone::Direction);
}

void InteractiveZone::OnCreated() {
    auto& area = Object().Need<BoxCollider>();
    area.SetTrigger(true);
    // Must come before the subscription below, which would otherwise overwrite the collider's area
    // with the empty initial `Bounds`.
    Bounds.Set(Rect::Around(area.Offset(), area.Size()));
    Bounds
        .Subscribe([&area](const Rect& bounds) {
            area.SetSize(bounds.Size());
            area.SetOffset(bounds.Center());
        })
        .AddTo(UntilDestroyed);
    Interact.Subscribe([this] { ApplyRepeatPolicy(); }).AddTo(UntilDestroyed);
    (IsInteractive | Skip(1))
        .Subscribe([this](bool isInteractive) { UpdateAgentsInside(isInteractive); })
        .AddTo(UntilDestroyed);
}

void InteractiveZone::OnDestroyed() {
    // `OnTriggerExit` isn't called if the zone and an agent inside it are destroyed at the same time.
    UpdateAgentsInside(false);
    // A timer that is still running would call back into the destroyed zone.
    _pauseTimer.Dispose();
}

void InteractiveZone::ApplyRepeatPolicy() {
    if (RepeatPolicy == InteractionRepeatPolicyEnum::Multiple) return;
    // Switching off makes the agents inside drop the zone, through the subscription in
    // `OnCreated`.
    IsInteractive.Set(false);
    if (RepeatPolicy == InteractionRepeatPolicyEnum::Single) return;
    float seconds = Random::Gameplay().Range(MinPauseSeconds, MaxPauseSeconds);
    _pauseTimer = Timer(seconds).Subscribe([this] { IsInteractive.Set(true); });
}

void InteractiveZone::UpdateAgentsInside(bool isInteractive) {
    // If the owner switches the zone on during a pause, the old timer must not switch it on again
    // later, when it may have been switched off anew.
    if (isInteractive) _pauseTimer.Dispose();
    // Agents and subscribers are called in this loop and might change the list, so it uses an
    // index and holds the agent itself.
    for (std::size_t i = 0; i < _agentsInside.size(); ++i) {
        Held<CInteractiveAgent> agent = _agentsInside[i].Agent;
        if (isInteractive) {
            Admit(*agent);
        } else {
            agent->LeaveZone(*this);
        }
    }
}

void InteractiveZone::OnTriggerEnter(Collider& own, Collider& other) {
    // If the zone is on the same object as a body, this is called for all colliders of that body, not only
    // for the zone's own.
    if (&own.Object() != &Object()) return;
    Held<CInteractiveAgent> agent(CInteractiveAgent::TryGet(other));
    if (!agent) return;
    // An agent with several colliders enters once. If two of his colliders come in, the second
    // only adds its id, and he leaves when both are out.
    auto found = std::ranges::find(_agentsInside, agent, &AgentInside::Agent);
    if (found != _agentsInside.end()) {
        found->Colliders.push_back(other.Id());
        return;
    }
    _agentsInside.push_back({agent, {other.Id()}});
    // If the zone is off, the agent is only recorded, and `UpdateAgentsInside` admits him once it
    // is switched on.
    if (IsInteractive.Value()) Admit(*agent);
}

void InteractiveZone::Admit(CInteractiveAgent& agent) {
    // Registering comes first, so that subscribers of `_onEnter` already find the zone in the
    // agent's list.
    agent.EnterZone(*this);
    _onEnter.Next(&agent);
}

void InteractiveZone::OnTriggerExit(Collider&, Collider& other) {
    // Find the agent by his collider: if his contract has ended, `TryGet` no longer returns it.
    auto found = std::ranges::find_if(
        _agentsInside, [&](AgentInside& each) { return std::erase(each.Colliders, other.Id()) > 0; });
    if (found == _agentsInside.end() || !found->Colliders.empty()) return;
    // Copied because erasing the entry destroys its `Held`, and the agent is still needed below.
    Held<CInteractiveAgent> agent = found->Agent;
    _agentsInside.erase(found);
    _onLeave.Next(agent.Get());
    if (IsInteractive.Value()) agent->LeaveZone(*this);
}

CharacterThoughtsEnum InteractiveZone::Thoughts() const {
    if (!AllowExplicitInteraction()) return CharacterThoughtsEnum::None;
    switch (InteractionType) {
        case ExplicitInteractionTypeEnum::Switch:
            return CharacterThoughtsEnum::Switch;
        case ExplicitInteractionTypeEnum::Fire:
            return CharacterThoughtsEnum::Fire;
        default:
            return CharacterThoughtsEnum::None;
    }
}

Stream<CInteractiveAgent*> InteractiveZone::ObserveAgentLeave(const CInteractiveAgent* agent) const {
    // `agent` is only compared, never dereferenced.
    return _onLeave | Where([agent](CInteractiveAgent* left) { return !agent || left == agent; });
}

}  // namespace Quarro
