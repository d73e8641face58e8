/*
 * Turns a death into an explosion. `Bind` subscribes to the owner's `IsDead`, and `Explode` then
 * digs tiles along four rays, pushes and hurts what is near in the main physics world, does the
 * same in the scenic one, and finally notifies the listeners of `OnExplode`. All of these steps
 * share one origin, taken before anything is moved or destroyed.
 */
#include "game/mechanics/explosions/Explosive.h"

#include "engine/physics/Collider.h"
#include "engine/physics/ScenicPhysics.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/log/Log.h"
#include "game/content/items/ExplosiveSettings.h"
#include "game/content/tiles/CTile.h"
#include "game/level/bodies/CPushReceiver.h"
#include "game/level/health/CHealth.h"
#include "game/mechanics/CMechanics.h"

#include <algorithm>
#include <array>

namespace Quarro {

REGISTER_COMPONENT(Explosive);

void Explosive::Describe(Description<Explosive>& fields) { fields.Add("ActiveBody", &Explosive::ActiveBody); }

void Explosive::Configure(const ExplosiveSettings& settings, const CMechanics& contract) {
    Bind(settings, contract.IsDead);
}
void Explosive::Configure(const ExplosiveSettings& settings, const CHealth& health) {
    Bind(settings, health.IsDead);
}

void Explosive::Bind(const ExplosiveSettings& settings, const ReadOnlyProperty<bool>& isDead) {
    _externalPushVelocity = settings.ExternalPushVelocity;
    // A negative distance counts as zero.
    _damageDistance = std::max(settings.DamageDistance, 0.0f);
    isDead
        .Subscribe([this](bool hasDied) {
            // The property also reports changes back to false, which must not set off anything.
            if (hasDied) Explode();
        })
        .AddTo(UntilDestroyed);
}

void Explosive::Explode() {
    Corvane::SDK::Core::Log::Info(Object().Name() + " has exploded!");
    Vector2 origin = (ActiveBody ? ActiveBody->Object() : Object()).Position().XY();
    DigTiles(origin);
    PushAndDamageObjects(GetWorld().System<Physics>(), origin);
    // Loose decorations, which are in a separate physics world, are pushed too.
    PushAndDamageObjects(GetWorld().System<ScenicPhysics>(), origin);
    OnExplode.Next();
}

// Each ray goes on through what it hits, so several tiles in a row can break. Its buffer holds 20
// hits, tiles or not.
void Explosive::DigTiles(Vector2 origin) {
    auto& physics = GetWorld().System<Physics>();
    for (Vector2 direction : {Vector2(0, 1), Vector2(1, 0), Vector2(0, -1), Vector2(-1, 0)}) {
        std::array<PhysicsHit, 20> hits;
        for (const PhysicsHit& hit : physics.RayCast(origin, direction, _damageDistance, hits)) {
            if (hit.Distance >= _damageDistance) continue;
            if (CTile* tile = CTile::TryGet(hit.Collider)) Held<CTile>(tile)->Destroy.Execute();
        }
    }
}

// Zero if the point is inside the box. For a box from (1, 0) to (2, 1) and the point (0, 0.5), the
// nearest point is (1, 0.5) and the result 1.
static float DistanceToBounds(Vector2 point, const Rect& box) {
    return Distance(point,
                    {std::clamp(point.X, box.X, box.Max().X), std::clamp(point.Y, box.Y, box.Max().Y)});
}

void Explosive::PushAndDamageObjects(const Physics& physics, Vector2 origin) {
    // Keep these buffers local: an object that dies in the loop may explode at once, which calls this
    // function again.
    std::array<PhysicsHit, 100> nearbyHits;
    std::vector<const CHealth*> victims;
    // An empty curve gives -1, which no distance can be within, so nothing is pushed.
    const float pushDistance = _externalPushVelocity.Keys().empty() ? -1 : _externalPushVelocity.EndTime();
    const float damageDistance = _damageDistance;
    // One query covers both effects, and each then checks its own range. With a push distance of 3
    // and a damage distance of 1.5, an object at 2 is pushed but not hurt.
    const float reach = std::max(damageDistance, pushDistance);
    for (const PhysicsHit& hit : physics.OverlapCircle(origin, reach, nearbyHits)) {
        // Damage dealt earlier in this loop may have destroyed an object that is still among the
        // hits.
        if (!hit.Collider || hit.Collider->Object().IsDestroyed()) continue;
        Rect bounds = hit.Collider->Bounds();
        // Measured to the edge of the bounds, so a large object is reached even if its centre is
        // out of range.
        float distance = DistanceToBounds(origin, bounds);
        Held<CPushReceiver> receiver(CPushReceiver::TryGet(hit.Collider));
        if (receiver && distance <= pushDistance) {
            // The offset isn't normalised: with a centre at (3, 0) from the origin and a curve
            // value of 2, the velocity is (6, 0). The curve is evaluated at the distance to the
            // bounds, not to the centre.
            receiver->ApplyVelocity.Execute((bounds.Center() - origin) *
                                            _externalPushVelocity.Evaluate(distance));
        }
        Held<CHealth> health(CHealth::TryGet(hit.Collider));
        // An object with several colliders turns up once for each, but must be hurt only once.
        if (!health || distance > damageDistance || std::ranges::count(victims, health.Get()) > 0) continue;
        victims.push_back(health.Get());
        health->ApplyDamage.Execute({DamageTypeEnum::Explosion, 1, 0, {}, {}});
    }
}

}  // namespace Quarro
