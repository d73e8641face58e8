#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// A plant or something that hangs: it swings when somebody brushes through it.
class PushableDecoration : public ComponentOf<PushableDecoration> {
public:
    static void Describe(Description<PushableDecoration>& fields);

    // Each push triggers one of the two.
    Ref<Engine::Animator> Animator;
    std::string LeftKey = "Left";
    std::string RightKey = "Right";
    // Seconds between two swings.
    float MinDelay = 0.3f;
    // Tells whether it is mirrored; its own object unless there is another.
    Ref<SceneObject> ScaleRoot;

    void OnCreated() override;
    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;

private:
    void Swing(bool toRight);

    // By the body's contract, which of its colliders are inside.
    struct Visitor {
        const void* Body;
        std::vector<std::uint64_t> Colliders;
    };
    std::vector<Visitor> _bodiesInside;
    AnimatorKey _left, _right;
    double _lastInteractionTime = 0;
};

}  // namespace Quarro
