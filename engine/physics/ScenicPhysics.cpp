#include "engine/physics/ScenicPhysics.h"

#include "engine/physics/Collider.h"
#include "engine/physics/TellTouch.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <array>

namespace Engine {

REGISTER_COMPONENT(ScenicBody);

// More than anything falls in a step.
constexpr float ReachUnits = 0.5f;

ScenicPhysics::ScenicPhysics(World& world) : Physics(world), _play(world.System<Physics>()) {
    OnTouch = [this](const Touch& touch) { Tell(touch); };
    _beforeStep = world.GetLoop().FixedStep.Subscribe([this] { LayGround(); });
}

Physics& ScenicPhysics::Of(World& world, const Rigidbody* body) {
    const bool isScenic = body && body->Type().Is(TypeOf<ScenicBody>());
    return isScenic ? world.System<ScenicPhysics>() : world.System<Physics>();
}

void ScenicPhysics::SetFalling(SimBody& body, bool isFalling) {
    std::erase(_falling, &body);
    if (isFalling) _falling.push_back(&body);
}

void ScenicPhysics::LayGround() {
    if (_falling.empty() && _ground.empty()) return;
    std::erase_if(_ground, [](const Ground& ground) { return ground.IsGone; });
    FollowOriginals();
    for (const SimBody* body : _falling) {
        for (const SimCollider* collider : body->Colliders()) {
            if (!collider->IsTrigger() && collider->IsActive()) LayGroundAround(*collider);
        }
    }
}

void ScenicPhysics::LayGroundAround(const SimCollider& falling) {
    const Rect bounds = falling.Bounds();
    const float radius = Distance(bounds.Min(), bounds.Max()) / 2 + ReachUnits;
    std::array<PhysicsHit, 64> hits;
    const QueryFilter solid{.Layers = ~0u, .Triggers = false};
    for (const PhysicsHit& hit : _play.OverlapCircle(bounds.Center(), radius, hits, solid)) {
        const SimBody& body = hit.Sim->Body();
        if (!hit.Collider || body.Type() != BodyTypeEnum::Static || StandInFor(*hit.Collider)) continue;
        SimBody& ground = AddBody({BodyTypeEnum::Static}, body.Position(), body.Angle());
        SimCollider& standIn = ground.AddCollider(hit.Sim->Shape());
        standIn.SetPlacement(hit.Sim->Placement());
        standIn.SetSettings(hit.Sim->Settings());
        standIn.SetLayer(hit.Sim->Layer());
        _ground.push_back({hit.Collider, &standIn});
    }
}

// All of the ground goes with the last thing that falls.
void ScenicPhysics::FollowOriginals() {
    for (Ground& ground : _ground) {
        Collider* original = ground.Original.Get();
        SimBody& standIn = ground.StandIn->Body();
        if (_falling.empty() || !original || !original->Sim().IsActive()) {
            ground.IsGone = true;
            Remove(standIn);
            continue;
        }
        const SimBody& body = original->Sim().Body();
        if (body.Position() != standIn.Position() || body.Angle() != standIn.Angle())
            standIn.SetPose(body.Position(), body.Angle());
    }
}

const SimCollider* ScenicPhysics::StandInFor(const Collider& original) const {
    auto ground = std::ranges::find_if(
        _ground, [&](const Ground& each) { return each.Original.Id() == original.Id() && !each.IsGone; });
    return ground == _ground.end() ? nullptr : ground->StandIn;
}

Collider* ScenicPhysics::OwnerOf(const SimCollider& sim) const {
    if (sim.Owner) return sim.Owner;
    auto ground = std::ranges::find(_ground, &sim, &Ground::StandIn);
    return ground == _ground.end() ? nullptr : ground->Original.Get();
}

// Whoever belongs to the play hears nothing.
void ScenicPhysics::Tell(const Touch& touch) {
    Collider *first = OwnerOf(touch.First), *second = OwnerOf(touch.Second);
    if (!first || !second) return;
    if (!touch.IsEnter && first->Object().IsEnding() && second->Object().IsEnding()) return;
    if (touch.First.Owner) TellTouch(*first, *second, touch);
    if (touch.Second.Owner) TellTouch(*second, *first, touch);
}

}  // namespace Engine
