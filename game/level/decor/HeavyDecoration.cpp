#include "game/level/decor/HeavyDecoration.h"

#include "engine/flow/Clocks.h"
#include "engine/physics/Collider.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(HeavyDecoration);

constexpr float VelocityLimit = 0.01f;
constexpr double TimeToFix = 0.5;

void HeavyDecoration::Describe(Description<HeavyDecoration>& fields) {
    fields.Require("Body", &HeavyDecoration::Body).Add("CollisionMask", &HeavyDecoration::CollisionMask);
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
    auto rested = std::ranges::find_if(
        _collisions, [now](const CollisionInfo& info) { return now - info.Time >= TimeToFix; });
    if (rested != _collisions.end()) FixTo(*rested->Tile);
}

void HeavyDecoration::FixTo(CTile& tile) {
    _isFixed = true;
    Body->SetKinematic(true);
    Body->SetVelocity({});
    tile.IsDestroyStates
        .Subscribe([this](bool isGone) {
            if (isGone) Object().Destroy();
        })
        .AddTo(UntilDestroyed);
    _collisions.clear();
}

}  // namespace Quarro
