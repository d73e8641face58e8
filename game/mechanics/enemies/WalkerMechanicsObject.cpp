/*
 * Makes an enemy walk on the ground, turn where his way ends, and bite what enters his trigger.
 * Each fixed step checks for ground first, then at intervals measures the room on both sides, and
 * at last eases his speed towards the target and hands it to the body. `_velocity` is measured
 * along his look direction, so a positive value means forwards whichever way he faces. Landing on
 * his bouncer kills his health, and the death it reports starts `Die`, which ends by destroying
 * him.
 */
#include "game/mechanics/enemies/WalkerMechanicsObject.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/data/AssetField.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/Sprite.h"
#include "engine/scene/RegisterComponent.h"
#include "game/content/items/mechanics/EnemyMechanicsItems.h"
#include "game/mechanics/MechanicsContextModel.h"

#include <algorithm>
#include <array>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(WalkerMechanicsObject);

namespace {
constexpr float HalfWidth = 0.3f;
// Where his rays begin above his feet.
constexpr float RayHeight = 0.3f;
}  // namespace

void WalkerMechanicsObject::Describe(Description<WalkerMechanicsObject>& fields) {
    using Self = WalkerMechanicsObject;
    fields.Include<ConfigurableSceneObject>()
        .Require("Body", &Self::Body)
        .Require("Trigger", &Self::Trigger)
        .Require("Bouncer", &Self::Bouncer)
        .Add("WorldMask", &Self::WorldMask)
        .Require("View", &Self::View)
        .Require("Face", &Self::Face)
        .Add("Calm", &Self::Calm)
        .Add("Turning", &Self::Turning)
        .Add("Biting", &Self::Biting)
        .Add("Falling", &Self::Falling)
        .Add("Hurt", &Self::Hurt)
        .Add("AudioDirector", &Self::AudioDirector)
        .Add("TickPeriod", &Self::TickPeriod);
}

void WalkerMechanicsObject::ConfigureInternal() {
    // One health stands for all three objects. `TryDamage` compares against it, so that he doesn't
    // bite himself.
    _health = CHealth::GetOrCreate({Object(), Body->Object(), Trigger->Object()});
    _health->AddTo(UntilDestroyed);
    Contract().BindHealth(*_health);
    Transformations
        .Subscribe([this](const TransformationSettings& how) {
            _look = how.FlipX ? LookDirection::Left : LookDirection::Right;
        })
        .AddTo(UntilDestroyed);
    Contract()
        .Simulating
        .Subscribe([this](bool isSimulating) {
            Body->SetSimulated(isSimulating);
            Trigger->SetEnabled(isSimulating);
            Bouncer->SetEnabled(isSimulating);
        })
        .AddTo(UntilDestroyed);
    Trigger->HandleTriggerEntered.Subscribe([this](const Ref<Collider>& other) { TryDamage(other); })
        .AddTo(UntilDestroyed);
    // This kills just the health. `Die` hangs on `IsDead` below, so every cause of death takes the
    // same way, and `First` lets it run once.
    Bouncer->OnBounce.Subscribe([this] { _health->KillImmediate.Execute(); }).AddTo(UntilDestroyed);
    (Contract().IsDead | Where([](bool isDead) { return isDead; }) | First())
        .Subscribe([this] { UntilDestroyed.Run(Die(), "dying"); })
        .AddTo(UntilDestroyed);
}

// Copies the first hit that isn't his own body into `found` and returns its address, or returns
// null and leaves `found` as it was. The rays start inside him, so his own colliders must be
// skipped. Callers take the result as the nearest obstacle, which needs hits ordered from near to
// far.
const PhysicsHit* WalkerMechanicsObject::FindSolid(Vector2 from, Vector2 way, float length,
                                                   PhysicsHit& found) const {
    std::array<PhysicsHit, 6> hits;
    for (const PhysicsHit& hit : GetWorld().System<Physics>().RayCast(
             from, way, length, hits, {.Layers = WorldMask, .Triggers = false})) {
        if (!hit.Collider || hit.Collider->Body() == Body.Get()) continue;
        found = hit;
        return &found;
    }
    return nullptr;
}

float WalkerMechanicsObject::RoomAhead(float direction, float distance) const {
    constexpr float Stride = 0.25f;
    const auto& item = dynamic_cast<const WalkerMechanicsItem&>(Item());
    const Vector2 middle = Body->Position() + Vector2(0, RayHeight);
    PhysicsHit hit;
    float room = distance;
    // Distances are measured from his middle, but the room counts from his front: a wall at 0.8
    // leaves 0.5. A wall closer than `HalfWidth` gives a negative room, and then the loop below
    // doesn't run.
    if (FindSolid(middle, {direction, 0}, HalfWidth + distance, hit)) room = hit.Distance - HalfWidth;
    // Probes the ground at 0, 0.25, 0.5 and so on before his front, up to the wall. Each ray
    // reaches 0.3 below his feet, so a lower step than that is no cliff. If the probe at 0.5 finds
    // nothing, the result is 0.5.
    for (float ahead = 0; ahead <= room && !item.IgnoreCliffs; ahead += Stride) {
        const Vector2 above = middle + Vector2(direction * (HalfWidth + ahead), 0);
        if (!FindSolid(above, {0, -1}, RayHeight * 2, hit)) return ahead;
    }
    return room;
}

void WalkerMechanicsObject::LookAround() {
    const auto& item = dynamic_cast<const WalkerMechanicsItem&>(Item());
    const float reach = item.ObstacleDetectionDistance + item.MinWalkDistance;
    const float ahead = RoomAhead(Side(), reach), behind = RoomAhead(-Side(), reach);
    const bool hasRoom = ahead + behind >= item.MinWalkDistance;
    _targetVelocity = hasRoom ? item.Velocity : 0;
    // He turns only if the other side has more room; otherwise he would turn back at the next
    // look. With a detection distance of 0.5, 0.3 ahead and 1.2 behind make him turn, but 0.3
    // ahead and 0.2 behind don't.
    if (hasRoom && ahead < std::min(item.ObstacleDetectionDistance, behind)) Turn();
}

void WalkerMechanicsObject::Turn() {
    _look = _look == LookDirection::Left ? LookDirection::Right : LookDirection::Left;
    // He still slides the old way.
    _velocity = -_velocity;
    // Both values are relative to his look direction, which has just flipped. A speed of 1 to the
    // right becomes -1 while looking left, which is the same movement, and `SmoothDamp` then eases
    // it round.
    _acceleration = -_acceleration;
    ShowFace(Turning, 0.1f);
}

void WalkerMechanicsObject::Fall() {
    PhysicsHit ground;
    const Vector2 middle = Body->Position() + Vector2(0, RayHeight);
    const Vector2 side(HalfWidth * 0.8f, 0);
    // Three rays, at his middle and 0.24 to either side, keep him standing while any part of that
    // width has ground under it. `ground` holds the first of them that hits.
    const bool isOnGround = FindSolid(middle, {0, -1}, RayHeight + 0.08f, ground) ||
                            FindSolid(middle + side, {0, -1}, RayHeight + 0.08f, ground) ||
                            FindSolid(middle - side, {0, -1}, RayHeight + 0.08f, ground);
    // The rest runs only when he lands or loses the ground. `_isFalling` starts as true, so a
    // walker placed on the ground lands in his first step.
    if (isOnGround == !_isFalling) return;
    _isFalling = !isOnGround;
    _velocity = _acceleration = _targetVelocity = 0;
    // On the ground the body is kinematic and moves just as this class tells it; in the air
    // physics lets it drop.
    Body->SetKinematic(isOnGround);
    Body->SetVelocity({});
    if (isOnGround) Body->Object().SetPosition({Body->Position().X, ground.Point.Y, 0});
    Face->Sprite = isOnGround ? Calm : Falling;
}

void WalkerMechanicsObject::OnFixedStep() {
    if (!Contract().Simulating.Value() || Contract().IsDead.Value()) return;
    Fall();
    if (_isFalling) return;
    const float seconds = Clocks::Current().Delta();
    _untilLook -= seconds;
    if (_untilLook <= 0) {
        // Adding the period, instead of setting it, carries the overshoot into the next wait and
        // keeps the average rhythm.
        _untilLook += TickPeriod;
        LookAround();
    }
    const float inertia = dynamic_cast<const WalkerMechanicsItem&>(Item()).InertiaTime;
    _velocity = SmoothDamp(_velocity, _targetVelocity, _acceleration, inertia, seconds);
    Body->SetVelocity({Side() * _velocity, 0});
}

void WalkerMechanicsObject::OnFrame() {
    constexpr float DegreesOfWaddle = 5, StepsPerCell = 2.5f;
    View->SetLocalScale({-Side(), 1});
    const bool isWalking = !_isFalling && std::abs(_velocity) > 0.1f;
    // The sway follows his position, not the time, so it keeps pace with the ground he covers. A
    // full sway to both sides takes 0.8 units.
    const float steps = Body->Position().X * StepsPerCell * 3.14159f;
    View->SetLocalRotation(isWalking ? std::sin(steps) * DegreesOfWaddle : 0);
}

void WalkerMechanicsObject::ShowFace(const std::shared_ptr<Sprite>& face, float seconds) {
    Face->Sprite = face;
    // The resting face is chosen when the time is up, since he may have begun to fall meanwhile.
    _face = Timer(seconds).Subscribe([this] { Face->Sprite = _isFalling ? Falling : Calm; });
}

void WalkerMechanicsObject::TryDamage(const Ref<Collider>& other) {
    Held<CHealth> health(other ? CHealth::TryGet(*other) : nullptr);
    if (!health || health == _health || Contract().IsDead.Value()) return;
    auto bite = [this] {
        ShowFace(Biting, 0.4f);
        if (AudioDirector) AudioDirector->Model().Event.Next(AudioEventEnum::Death);
    };
    health->ApplyDamage.Execute({DamageTypeEnum::MeleeAttack, 1, 0, bite, {}});
}

Task<> WalkerMechanicsObject::Die() {
    // Otherwise a face timer that is still running could replace the hurt face.
    _face.Dispose();
    Face->Sprite = Hurt;
    Body->SetSimulated(false);
    Trigger->SetEnabled(false);
    Bouncer->SetEnabled(false);
    // Published before the wait and the destruction, while the reference still leads to a living
    // object.
    Context().Publish<EnemyKilledEvent>(Ref<MechanicsSceneObject>(*this));
    View->SetLocalScale({-Side(), 0.5f});
    co_await Delay(0.3);
    Object().Destroy();
}

}  // namespace Quarro
