#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

namespace Quarro {

// Pelko digs without end.
class DigAnimation : public ComponentOf<DigAnimation> {
public:
    static void Describe(Description<DigAnimation>& fields);

    void OnEnabled() override;

private:
    // Seconds in which both paws strike once.
    static constexpr double RoundSeconds = 0.46;

    void Pose(float round);

    Ref<SceneObject> _body;
    Ref<SceneObject> _head;
    Ref<SceneObject> _ear;
    Ref<SceneObject> _tail;
    Ref<SceneObject> _nearPaw;
    Ref<SceneObject> _farPaw;
};

}  // namespace Quarro
