#pragma once

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// A plant or something hanging, which swings when a body brushes through it.
class PushableDecoration : public ComponentOf<PushableDecoration> {
public:
    static void Describe(Description<PushableDecoration>& fields);

    // A push sets one of this animator's triggers, `LeftKey` or `RightKey`.
    Ref<Engine::Animator> Animator;
    std::string LeftKey = "Left";
    std::string RightKey = "Right";
    // The minimum seconds between two swings.
    float MinDelay = 0.3f;
    // The object whose scale shows whether the decoration is mirrored. Defaults to the component's own
    // object.
    Ref<SceneObject> ScaleRoot;

    void OnCreated() override;
    void OnTriggerEnter(Collider& own, Collider& other) override;
    void OnTriggerExit(Collider& own, Collider& other) override;

private:
    void Swing(bool isToRight);

    // A body, identified by its contract, and the ids of its colliders that are inside the trigger.
    struct BodyInside {
        const void* Body;
        std::vector<std::uint64_t> ColliderIds;
    };
    std::vector<BodyInside> _bodiesInside;
    AnimatorKey _leftTrigger, _rightTrigger;
    double _lastInteractionTime = 0;
};

}  // namespace Quarro
