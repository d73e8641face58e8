#pragma once

#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/input/InputState.h"
#include "engine/physics/Rigidbody.h"

namespace Room {

class Diary;

// Runs and jumps as the player says, by keys or gamepad. What stands below carries it.
class Runner : public Engine::ComponentOf<Runner> {
public:
    static void Describe(Engine::Description<Runner>& fields);
    void Construct(Diary& diary) { _diary = &diary; }

    // Units and seconds.
    float Speed = 4.5f;
    float Acceleration = 45;
    float JumpSpeed = 6.8f;
    // Bends when it jumps and lands.
    Engine::Ref<Engine::SpriteRenderer> Look;

    void OnCreated() override;
    void OnFrame() override;
    void OnFixedStep() override;
    void OnCollisionEnter(const Engine::Collision& collision) override;

private:
    // Null in the air.
    Engine::Collider* FindGround();
    void Ride(Engine::Rigidbody* ground);
    void Squeeze(Engine::Vector2 scale);

    Diary* _diary = nullptr;
    Engine::Rigidbody* _body = nullptr;
    Engine::InputState* _input = nullptr;
    // -1 to 1.
    float _wish = 0;
    float _jumpWishSeconds = 0;
    bool _isGrounded = false;
    // How far something has carried it that it stands on.
    Engine::Ref<Engine::Rigidbody> _ride;
    float _carried = 0;
    Engine::Tween _squeeze;
};

}  // namespace Room
