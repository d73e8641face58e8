/*
 * Plays a swing to the left or right when a physics body enters the trigger. `OnTriggerEnter`
 * groups colliders by body, so that a body made of several counts as one push, and `OnTriggerExit`
 * forgets the body once its last collider has left. `Swing` limits how often the animator is
 * triggered.
 */
#include "game/level/decor/PushableDecoration.h"

#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPhysicsBody.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(PushableDecoration);

// In cells per second. Slower bodies don't make the decoration swing.
constexpr float MinSwingVelocity = 0.1f;

void PushableDecoration::Describe(Description<PushableDecoration>& fields) {
    fields.Require("Animator", &PushableDecoration::Animator)
        .Add("LeftKey", &PushableDecoration::LeftKey)
        .Add("RightKey", &PushableDecoration::RightKey)
        .Add("MinDelay", &PushableDecoration::MinDelay)
        .Add("ScaleRoot", &PushableDecoration::ScaleRoot);
}

// The keys are converted once, so changing `LeftKey` or `RightKey` later has no effect.
void PushableDecoration::OnCreated() {
    _leftTrigger = AnimatorKey(LeftKey);
    _rightTrigger = AnimatorKey(RightKey);
}

void PushableDecoration::OnTriggerEnter(Collider&, Collider& other) {
    const CPhysicsBody* body = CPhysicsBody::TryGet(other);
    if (!body) return;
    auto found = std::ranges::find(_bodiesInside, body, &BodyInside::Body);
    if (found != _bodiesInside.end()) {
        // The body is already inside: its further colliders are only remembered, without another
        // swing.
        found->ColliderIds.push_back(other.Id());
        return;
    }
    _bodiesInside.push_back({body, {other.Id()}});
    const float velocity = body->MeasuredVelocityAbsolute.Value().X;
    const bool isMirrored = (ScaleRoot ? *ScaleRoot : Object()).Scale().X < 0;
    // Mirroring swaps the triggers: a body moving right past a decoration with a negative X scale
    // sets the left one.
    if (std::abs(velocity) >= MinSwingVelocity) Swing((velocity > 0) != isMirrored);
}

void PushableDecoration::OnTriggerExit(Collider&, Collider& other) {
    // The search goes by collider id alone, so it doesn't depend on finding the collider's body
    // again.
    for (BodyInside& each : _bodiesInside) std::erase(each.ColliderIds, other.Id());
    std::erase_if(_bodiesInside, [](const BodyInside& each) { return each.ColliderIds.empty(); });
}

void PushableDecoration::Swing(bool isToRight) {
    const double now = Clocks::Current().Now();
    // The test for 0 lets the first push through at any time. Refused pushes don't restart the
    // delay: with 0.3 seconds, pushes at 1.0, 1.2 and 1.35 swing at 1.0 and 1.35.
    if (_lastInteractionTime > 0 && now - _lastInteractionTime < MinDelay) return;
    _lastInteractionTime = now;
    Animator->SetTrigger(isToRight ? _rightTrigger : _leftTrigger);
}

}  // namespace Quarro
