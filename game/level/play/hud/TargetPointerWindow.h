#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/Rect.h"
#include "game/ui/windows/UiCanvas.h"

namespace Quarro {

class CamerasModel;
class HintModel;
class PlayerModel;

// An arrow that points to the current target of `HintModel::Pointer`. If the target is near Pelko, the arrow
// hovers above it. Otherwise the arrow stays between him and the target, as close to the target as
// `_maxPlayerDistance` and the screen allow.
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

    void UpdatePointer();
    Goal FindGoal(Vector2 target) const;
    // The points that the following functions take and return are fractions of the screen, from 0 to 1.
    Rect Frame() const;
    bool IsNearPelko(Vector2 point) const;
    Vector2 LimitToPelkosCircle(Vector2 point) const;
    static Vector2 ProjectToBorder(const Rect& frame, Vector2 point);
    float Aspect() const;

    Ref<UiRect> _pointer;
    // The arrow's distance from the target, in cells.
    float _targetDistance = 1;
    float _smoothTime = 0.5f;
    // The arrow's minimum distance from the edge of the screen, as a fraction of the screen's height.
    float _minEdgeDistance = 0.05f;
    // The arrow's maximum distance from Pelko, as a fraction of the screen's width.
    float _maxPlayerDistance = 0.3f;
    Ref<Animator> _animator;
    AnimatorKey _visibleKey{"IsVisible"};
    AnimatorKey _onTargetKey{"IsOnTarget"};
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
