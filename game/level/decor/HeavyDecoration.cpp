#include "game/level/decor/HeavyDecoration.h"

#include "engine/flow/Clocks.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/AudioImpactProcessor.h"
#include "game/level/bodies/CPushReceiver.h"
#include "game/level/bodies/OnFallTrigger.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(HeavyDecoration);

// A decoration has come to rest once it has moved up or down no faster than `VelocityLimit` for `TimeToFix`
// seconds.
constexpr float VelocityLimit = 0.01f;
constexpr double TimeToFix = 0.5;
// How many degrees a thrown decoration turns for each cell that it flies sideways.
constexpr float SpinDegreesPerCell = 60;

void HeavyDecoration::Describe(Description<HeavyDecoration>& fields) {
    fields.Require("Body", &HeavyDecoration::Body).Add("CollisionMask", &HeavyDecoration::CollisionMask);
}

void HeavyDecoration::OnCreated() {
    SetLoose(!Body->IsKinematic());
    Held<CPushReceiver> receiver = CPushReceiver::GetOrCreate(*this);
    receiver->AddTo(UntilDestroyed);
    receiver->ApplyVelocity.Subscribe([this](Vector2 velocity) { Throw(velocity); }).AddTo(UntilDestroyed);
}

void HeavyDecoration::StartFalling() {
    if (!_isFixed) SetLoose(true);
}

// Lets the decoration move, or holds it in place. While it is held, the component is disabled, since it needs
// no updates.
void HeavyDecoration::SetLoose(bool isLoose) {
    Body->SetKinematic(!isLoose);
    SetEnabled(isLoose);
    if (auto* impactSounds = Object().Get<AudioImpactProcessor>()) impactSounds->SetEnabled(isLoose);
    if (auto* fallTrigger = Object().Get<OnFallTrigger>()) fallTrigger->SetEnabled(isLoose);
}

void HeavyDecoration::Throw(Vector2 velocity) {
    if (_isFixed) return;
    StartFalling();
    Body->SetVelocity(Body->Velocity() + velocity);
    Body->SetAngularVelocity(Body->AngularVelocity() - SpinDegreesPerCell * velocity.X);
}

void HeavyDecoration::OnCollisionEnter(const Collision& collision) {
    if (_isFixed || !CollisionMask.Has(collision.Other.Object().Layer())) return;
    Held<CTile> tile(CTile::TryGet(collision.Other));
    if (!tile || std::ranges::find(_collisions, tile, &CollisionInfo::Tile) != _collisions.end()) return;
    _collisions.push_back({tile, Clocks::Current().Now()});
}

void HeavyDecoration::OnCollisionExit(const Collision& collision) {
    if (_isFixed) return;
    const CTile* tile = CTile::TryGet(collision.Other);
    std::erase_if(_collisions, [tile](const CollisionInfo& info) { return info.Tile.Get() == tile; });
}

void HeavyDecoration::OnFrame() {
    if (_isFixed || _collisions.empty()) return;
    const double now = Clocks::Current().Now();
    if (std::abs(Body->Velocity().Y) > VelocityLimit) {
        for (CollisionInfo& info : _collisions) info.Time = now;
        return;
    }
    // Fixes the decoration to the tile that it lies on or, if there are several, the one nearest to its
    // middle. Tiles that are being dug or blown up can't hold it.
    const float middleX = Body->Sim().Colliders().front()->Bounds().Center().X;
    CTile* holder = nullptr;
    for (const CollisionInfo& info : _collisions) {
        const CTile& tile = *info.Tile;
        if (now - info.Time < TimeToFix || tile.IsDestroyStates.Value()) continue;
        auto distance = [middleX](const CTile& candidate) {
            return std::abs(static_cast<float>(candidate.Cell().X) - middleX);
        };
        if (!holder || distance(tile) < distance(*holder)) holder = info.Tile.Get();
    }
    if (holder) FixTo(*holder);
}

void HeavyDecoration::FixTo(CTile& tile) {
    _isFixed = true;
    SetLoose(false);
    Body->SetVelocity({});
    Body->SetAngularVelocity(0);
    tile.IsDestroyStates
        .Subscribe([this](bool isBeingDestroyed) {
            if (isBeingDestroyed) Object().Destroy();
        })
        .AddTo(UntilDestroyed);
    _collisions.clear();
}

}  // namespace Quarro
