/*
 * Makes several bodies act as one platform and lets it be heard. The bodies stay out of the
 * simulation until Config ties them to the contract's simulation state. Config also switches the
 * moving sound by the speed it is given, while the fixed step watches the body's own velocity for
 * thuds.
 */
#include "game/mechanics/platforms/PathPlatform.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/bodies/CPlatform.h"
#include "game/mechanics/CMechanics.h"

#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(PathPlatform);

// In cells per second. Slower platforms are silent.
constexpr float MinAudibleSpeed = 0.3f;

void PathPlatform::Describe(Description<PathPlatform>& fields) {
    fields.Require("Bodies", &PathPlatform::Bodies)
        .Require("PathFollower", &PathPlatform::PathFollower)
        .Add("AudioDirector", &PathPlatform::AudioDirector)
        .Method<&PathPlatform::OnGetStuck>("OnGetStuck");
}

void PathPlatform::OnCreated() {
    std::vector<ContractTarget> parts;
    for (const Ref<Rigidbody>& body : Bodies) {
        body->SetSimulated(false);
        parts.emplace_back(body->Object());
    }
    Held<CPlatform> platform = CPlatform::GetOrCreate(parts);
    platform->AddTo(UntilDestroyed);
    platform->Configure(PlatformOptionsEnum::AllowHeavyObjectFix, Bodies.front());
}

void PathPlatform::Config(CMechanics& contract, const ReadOnlyProperty<float>& velocity) {
    // Without this, the subscriptions of earlier calls would go on sending their sounds too.
    _disposable.Clear();
    contract.Simulating
        .Subscribe([this](bool isSimulating) {
            for (const Ref<Rigidbody>& body : Bodies) body->SetSimulated(isSimulating);
        })
        .AddTo(_disposable);
    if (!AudioDirector) return;
    (velocity | Select([](float speed) { return std::abs(speed) > MinAudibleSpeed; }) |
     DistinctUntilChanged())
        .Subscribe([this](bool isMoving) {
            // Sent only when the result changes: going from 2 to -2 sends nothing, while going
            // from 2 to 0 switches the sound off.
            AudioDirector->Model().ToggleEvent.Next({AudioEventEnum::MovingOnGround, isMoving});
        })
        .AddTo(_disposable);
}

void PathPlatform::OnFixedStep() {
    const Vector2 velocity = PathFollower->Body->Velocity();
    // Slow steps leave the remembered velocity alone, so a stop between the two directions doesn't
    // hide the turn. From (2, 0) to (-2, 0) the dot product is -4 and there is a thud; a
    // right-angled corner gives 0 and none.
    if (velocity.Length() <= MinAudibleSpeed) return;
    // A platform makes a thud when it turns back, at an end of its path or at an obstacle.
    if (AudioDirector && Dot(velocity, _lastAudibleVelocity) < 0)
        AudioDirector->Model().Event.Next(AudioEventEnum::WallImpact);
    _lastAudibleVelocity = velocity;
}

void PathPlatform::OnGetStuck() {
    if (AudioDirector) AudioDirector->Model().Event.Next(AudioEventEnum::WallImpact);
}

}  // namespace Quarro
