#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/Rect.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class CamerasModel;
class HintModel;
class PlayerModel;

// An arrow that shows the way to whatever the level wants Pelko to find: above it when it is near, otherwise
// beside Pelko or at the edge of the screen.
class TargetPointerWindow : public ComponentOf<TargetPointerWindow, UiCanvas> {
public:
    static void Describe(Description<TargetPointerWindow>& fields);
    void Construct(HintModel& hints, CamerasModel& cameras, PlayerModel& player);

private:
    // Where the arrow should go.
    struct Goal {
        Vector2 Position;
        float Angle = 0;
        bool IsOnTarget = false;
    };

    void Follow();
    Goal FindGoal(Vector2 target) const;
    // From here on, points are fractions of the screen, 0 to 1.
    Rect Frame() const;
    bool IsNearPelko(Vector2 point) const;
    Vector2 OnPelkosCircle(Vector2 point) const;
    static Vector2 OnBorder(const Rect& frame, Vector2 point);
    float Aspect() const;

    Ref<UiRect> _pointer;
    // Distance from the target, in cells.
    float _worldOffset = 1;
    float _smoothTime = 0.5f;
    // Distance from the screen's edge, as a fraction of its height.
    float _viewportOffset = 0.05f;
    // Distance from Pelko, as a fraction of the screen's width.
    float _playerOffset = 0.3f;
    Ref<Animator> _animator;
    AnimatorKey _visibleKey{"IsVisible"};
    AnimatorKey _targetKey{"IsOnTarget"};
    AnimatorKey _remindingKey{"IsReminding"};

    CamerasModel* _cameras = nullptr;
    PlayerModel* _player = nullptr;
    Ref<SceneObject> _delayedTarget;
    // If true, the arrow jumps to its next position.
    bool _resetPosition = true;
    Vector2 _pointerVelocity;
    Vector2 _pointerWorldPos;
    float _pointerRotation = 0;
    float _pointerRotationVelocity = 0;
};

}  // namespace Quarro
