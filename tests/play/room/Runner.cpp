/*
 * Turns input into wishes on each frame and carries them out in fixed steps. `OnFrame` leaves a
 * direction and a jump timer, from which `OnFixedStep` sets the body's velocity after it has
 * looked for ground and for something that carries the runner. New collisions bend the look, and
 * blows from above go to the diary.
 */
#include "tests/play/room/Runner.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Loop.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scripts/StateReport.h"
#include "tests/play/room/Diary.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

namespace Room {

using namespace Engine;

REGISTER_COMPONENT(Runner);

namespace {

// A jump that is asked for a little too early counts when the foot comes down.
constexpr float JumpPatienceSeconds = 0.12f;

}  // namespace

void Runner::Describe(Description<Runner>& fields) {
    fields.Add("Speed", &Runner::Speed)
        .Add("Acceleration", &Runner::Acceleration)
        .Add("JumpSpeed", &Runner::JumpSpeed)
        .Add("Look", &Runner::Look);
}

void Runner::OnCreated() {
    _body = Object().Get<Rigidbody>();
    _input = &GetWorld().System<InputState>();
    GetWorld()
        .System<StateReport>()
        .Add([this] {
            char line[64];
            Vector2 place = _body->Position();
            std::snprintf(line, sizeof line, "runner %.4f %.4f%s", place.X, place.Y,
                          _isGrounded ? " grounded" : "");
            return std::string(line);
        })
        .AddTo(UntilDestroyed);
}

void Runner::OnFrame() {
    // While the game stands still, the keys belong to a window.
    float seconds = Clocks::Current().Delta();
    if (seconds == 0) return;
    _wish = (_input->IsDown(Key::Right) ? 1.0f : 0.0f) - (_input->IsDown(Key::Left) ? 1.0f : 0.0f);
    bool jumps = _input->WentDown(Key::Space) || _input->WentDown(Key::Up);
    for (const Gamepad& pad : _input->Gamepads()) {
        _wish += pad.LeftStick().X + (pad.Buttons.IsDown(GamepadButton::DPadRight) ? 1.0f : 0.0f) -
                 (pad.Buttons.IsDown(GamepadButton::DPadLeft) ? 1.0f : 0.0f);
        jumps |= pad.Buttons.WentDown(GamepadButton::A);
    }
    // A key and a stick pushed the same way would add up to 2.
    _wish = std::clamp(_wish, -1.0f, 1.0f);
    // A press counts for 0.12 s, about seven frames at 60 a second. Zero or less means that no
    // jump is wanted.
    _jumpWishSeconds = jumps ? JumpPatienceSeconds : _jumpWishSeconds - seconds;
    if (_wish != 0) Look->FlipX = _wish < 0;
}

void Runner::OnFixedStep() {
    Collider* ground = FindGround();
    _isGrounded = ground != nullptr;
    // Only a kinematic body carries the runner; plain ground and freely moving bodies do not.
    Rigidbody* carrier = ground && ground->Body() && ground->Body()->IsKinematic() ? ground->Body() : nullptr;
    Ride(carrier);

    Vector2 velocity = _body->Velocity();
    float wanted = _wish * Speed + (carrier ? carrier->Velocity().X : 0);
    float most = Acceleration * Loop::FixedStepSeconds;
    // Nears the wanted speed without passing it: with the default values, 0 to 4.5 at 45 per
    // second takes 0.1 s.
    velocity.X += std::clamp(wanted - velocity.X, -most, most);
    if (ground && _jumpWishSeconds > 0) {
        // Used up at once, so that one press can't jump again in the next step.
        _jumpWishSeconds = 0;
        velocity.Y = JumpSpeed;
        Squeeze({0.8f, 1.2f});
    }
    _body->SetVelocity(velocity);
}

Collider* Runner::FindGround() {
    ContactPoint points[8];
    for (const ContactPoint& point : _body->Contacts(points)) {
        // For a unit normal this means a slope of less than 60 degrees, so walls don't count as
        // ground.
        if (point.Normal.Y > 0.5f) return point.Other->Owner;
    }
    return nullptr;
}

void Runner::Ride(Rigidbody* ground) {
    // A ride is noted when the carrier changes or is lost, unless it came to 1 or less. The sum
    // has a sign: 5 to the right and 1 back give "carried 4 cells".
    if (_ride != Ref(ground)) {
        if (std::abs(_carried) > 1) {
            _diary->Write("carried " + std::to_string(std::lround(_carried)) + " cells");
        }
        _ride = ground;
        _carried = 0;
    }
    // Distance counts only while the player asks for no direction.
    if (ground && _wish == 0) _carried += ground->Velocity().X * Loop::FixedStepSeconds;
}

void Runner::OnCollisionEnter(const Collision& collision) {
    ContactPoint points[4];
    for (const ContactPoint& point : collision.Contacts(points)) {
        // `_isGrounded` comes from the last fixed step, so this bends the look on landing but not
        // on a new contact while already standing.
        if (point.Normal.Y > 0.5f && !_isGrounded) Squeeze({1.15f, 0.85f});
        if (point.Normal.Y < -0.5f) {
            _diary->Write("hit by " + collision.Other.Object().Name());
            Squeeze({1.3f, 0.6f});
        }
    }
}

void Runner::Squeeze(Vector2 scale) {
    Look->Object().SetLocalScale(scale);
    _squeeze = ScaleTo(Look->Object(), 1, 0.3).Eased(Ease::OutBack);
}

}  // namespace Room
