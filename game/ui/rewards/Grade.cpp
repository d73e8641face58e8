/*
 * Switches a star between two views and animates the change to the lit one. `SetState` starts
 * `Drop`, which calls `Land` halfway and starts the endless pulse at its end.
 */
#include "game/ui/rewards/Grade.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/animation/Sequence.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UiParticles.h"

namespace Quarro {

REGISTER_COMPONENT(Grade);

void Grade::Describe(Description<Grade>& fields) {
    fields.Require("ActiveView", &Grade::_activeView)
        .Require("InactiveView", &Grade::_inactiveView)
        .Add("Glints", &Grade::_glints);
}

void Grade::SetState(bool isOn) {
    // `_isOn` starts as true, so a new star needs `SetState(false)` before it can be lit with an
    // animation.
    if (isOn == std::exchange(_isOn, isOn)) return;
    _activeView->SetActive(isOn);
    _inactiveView->SetActive(!isOn);
    // The drop is killed before the pulse, because the end of the drop starts the pulse.
    _dropTween.Kill();
    _pulseTween.Kill();
    if (isOn) Drop();
}

void Grade::Drop() {
    constexpr float StartScale = 1.6f;
    constexpr float StartDegrees = 25;
    _activeView->SetLocalScale({StartScale, StartScale});
    _activeView->SetLocalRotation(StartDegrees);
    Sequence drop;
    drop.Append(ScaleTo(*_activeView, 1, DropSeconds).Eased(Ease::OutBack, 2.5f))
        .Join(RotateTo(*_activeView, 0, DropSeconds).Eased(Ease::OutBack))
        .CallAt(DropSeconds / 2, [this] { Land(); });
    _dropTween = std::move(drop).BoundTo(*this).OnEnd([this] {
        // Yoyo plays the second-long tween forwards and then backwards, so a full pulse takes two
        // seconds.
        _pulseTween = ScaleTo(*_activeView, PulseAmplitude, PulsePeriod)
                          .Eased(Ease::InOutSine)
                          .Endless(LoopKind::Yoyo)
                          .InGameTime();
    });
}

void Grade::Land() {
    constexpr float ShakeDistance = 4;
    if (_glints) _glints->Play();
    // Shakes the whole object, so it doesn't disturb the drop of `_activeView`, which is still
    // running.
    ShakePosition(Object(), {ShakeDistance, ShakeDistance}, DropSeconds).Detach();
}

}  // namespace Quarro
