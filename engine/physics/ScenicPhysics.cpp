/*
 * Lets scenery fall in a simulation of its own, on borrowed ground. On each fixed step,
 * `UpdateGround` drops the entries of copies removed earlier, brings the remaining copies in line
 * with their originals, and then copies static colliders near each falling one. The game's physics
 * is only queried here, and the copies go into this world. `_copiedGround` links each copy to its
 * original, so that touches can be reported for the original.
 */
#include "engine/physics/ScenicPhysics.h"

#include "engine/physics/Collider.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <array>

namespace Engine {

REGISTER_COMPONENT(ScenicBody);

// Ground is copied this far around a falling collider, which is enough for speeds up to 25 units per second.
constexpr float MarginUnits = 0.5f;

ScenicPhysics::ScenicPhysics(World& world) : Physics(world), _gamePhysics(world.System<Physics>()) {
    _fixedStepSubscription = world.GetLoop().FixedStep.Subscribe([this] { UpdateGround(); });
}

bool ScenicPhysics::TakesPartInSteps(const SimBody& body) const {
    return body.IsSimulated() && body.Type() == BodyTypeEnum::Dynamic;
}

void ScenicPhysics::UpdateGround() {
    // Goes on without falling bodies while copies remain: one step removes the copies, the next
    // erases their entries.
    if (SteppedBodies().empty() && _copiedGround.empty()) return;
    // Must come before `UpdateCopies`, which follows the `Copy` pointer of every entry.
    std::erase_if(_copiedGround, [](const Ground& ground) { return ground.IsRemoved; });
    UpdateCopies();
    for (Rigidbody* fallingBody : SteppedBodies()) {
        for (const SimCollider* collider : fallingBody->Sim().Colliders()) {
            if (!collider->IsTrigger() && collider->IsActive()) CopyGroundAround(*collider);
        }
    }
}

void ScenicPhysics::CopyGroundAround(const SimCollider& fallingCollider) {
    const Rect bounds = fallingCollider.Bounds();
    // Half the diagonal reaches the corners: a collider of 1 by 1 unit gives 0.71 + 0.5 = 1.21.
    const float radius = Distance(bounds.Min(), bounds.Max()) / 2 + MarginUnits;
    std::array<PhysicsHit, 64> hits;
    const QueryFilter solidOnly{.Layers = ~0u, .IncludesTriggers = false};
    for (const PhysicsHit& hit : _gamePhysics.OverlapCircle(bounds.Center(), radius, hits, solidOnly)) {
        const SimBody& body = hit.Sim->Body();
        // Several falling colliders may find the same ground, which still gets a single copy.
        if (!hit.Collider || body.Type() != BodyTypeEnum::Static || IsCopied(*hit.Collider)) continue;
        SimBody& copyBody = AddBody({BodyTypeEnum::Static}, body.Position(), body.Angle());
        SimCollider& copy = copyBody.AddCollider(hit.Sim->Shape());
        copy.SetPlacement(hit.Sim->Placement());
        copy.SetSettings(hit.Sim->Settings());
        copy.SetLayer(hit.Sim->Layer());
        _copiedGround.push_back({hit.Collider, &copy});
    }
}

// Keeps each copy of ground where its original is, and removes it once the original is gone or disabled, or
// nothing falls any more.
void ScenicPhysics::UpdateCopies() {
    for (Ground& ground : _copiedGround) {
        Collider* original = ground.Original.Get();
        SimBody& copy = ground.Copy->Body();
        if (SteppedBodies().empty() || !original || !original->Sim().IsActive()) {
            ground.IsRemoved = true;
            Remove(copy);
            continue;
        }
        const SimBody& body = original->Sim().Body();
        // `SetPose` wakes whatever touches the copy, so needless calls would keep landed scenery
        // awake.
        if (body.Position() != copy.Position() || body.Angle() != copy.Angle())
            copy.SetPose(body.Position(), body.Angle());
    }
}

bool ScenicPhysics::IsCopied(const Collider& original) const {
    return std::ranges::any_of(_copiedGround, [&](const Ground& each) {
        return each.Original.Id() == original.Id() && !each.IsRemoved;
    });
}

Collider* ScenicPhysics::ColliderToReport(const SimCollider& sim) const {
    // Copies have no owner, so they are looked up by address.
    if (sim.Owner) return sim.Owner;
    auto ground = std::ranges::find(_copiedGround, &sim, &Ground::Copy);
    return ground == _copiedGround.end() ? nullptr : ground->Original.Get();
}

}  // namespace Engine
