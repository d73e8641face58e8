#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/SceneObject.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Pelko digs without end, and earth flies.
class DigAnimation : public ComponentOf<DigAnimation> {
public:
    static void Describe(Description<DigAnimation>& fields);

    void OnEnabled() override;

private:
    // Seconds in which both paws strike once.
    static constexpr double RoundSeconds = 0.46;
    static constexpr double FlightSeconds = 0.9;

    struct Flight {
        Vector2 Speed;
        float Spin = 0;
        float Size = 1;
        float Last = 1;
    };
    void Pose(float round);
    void Fly(SceneObject& crumb, Flight& flight, float share) const;

    Ref<SceneObject> _body;
    Ref<SceneObject> _head;
    Ref<SceneObject> _ear;
    Ref<SceneObject> _tail;
    Ref<SceneObject> _nearPaw;
    Ref<SceneObject> _farPaw;
    // They start where their template has them.
    std::vector<Ref<SceneObject>> _crumbs;
    Vector2 _pit;
    std::vector<Flight> _flights;
};

}  // namespace Quarro
