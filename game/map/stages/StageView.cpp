#include "game/map/stages/StageView.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/base/Random.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"

namespace Quarro {

REGISTER_COMPONENT(StageView);

void StageView::Describe(Description<StageView>& fields) {
    fields.Add("Color", &StageView::Color)
        .Add("CarPoint", &StageView::CarPoint)
        .Add("PoppingObjects", &StageView::_poppingObjects);
}

void StageView::OnCreated() {
    for (const Ref<SceneObject>& object : _poppingObjects)
        _restPoses.push_back({object, object->LocalScale(), object->LocalRotation()});
    (IsVisible | Skip(1))
        .Subscribe([this](bool isVisible) { isVisible ? Show() : Hide(); })
        .AddTo(UntilDestroyed);
}

void StageView::Show() {
    constexpr double Seconds = 0.4;
    constexpr float ShortestDelaySeconds = 0.15f, LongestDelaySeconds = 0.35f, SwingDegrees = 40;
    _tweens.Clear();
    for (const RestPose& pose : _restPoses) {
        double delay = Random::Visual().Range(ShortestDelaySeconds, LongestDelaySeconds);
        pose.Object->SetLocalScale({0, 0});
        pose.Object->SetLocalRotation(pose.Rotation);
        ScaleTo(*pose.Object, pose.Scale, Seconds).Eased(Ease::OutBack).Delayed(delay).AddTo(_tweens);
        ShakeRotation(*pose.Object, SwingDegrees, Seconds, {.SwingsPerSecond = 2, .SpreadDegrees = 0})
            .Delayed(delay)
            .AddTo(_tweens);
    }
}

void StageView::Hide() {
    constexpr double Seconds = 0.3;
    _tweens.Clear();
    for (const RestPose& pose : _restPoses) ScaleTo(*pose.Object, 0, Seconds).AddTo(_tweens);
}

}  // namespace Quarro
