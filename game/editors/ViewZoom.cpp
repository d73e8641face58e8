#include "game/editors/ViewZoom.h"

#include "engine/input/InputState.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/World.h"
#include "game/input/touch/CScreenTouch.h"
#include "game/level/cameras/CameraTarget.h"
#include "game/level/cameras/CamerasModel.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(ViewZoom, CameraTarget);

void ViewZoom::Construct(CScreenTouch& touch, CamerasModel& cameras) {
    auto distance = [](const TwoPoints& fingers) {
        return std::max(Distance(fingers.First, fingers.Second), 1.0f);
    };
    touch.StartMultitouch
        .Subscribe([this, distance](const TwoPoints& fingers) { _fingerDistance = distance(fingers); })
        .AddTo(UntilDestroyed);
    touch.ProcessMultitouch
        .Subscribe([this, distance](const TwoPoints& fingers) {
            // Where the fingers go together is a drag already.
            const float now = distance(fingers);
            Scale(std::exchange(_fingerDistance, now) / now);
        })
        .AddTo(UntilDestroyed);
    touch.MouseZoom
        .Subscribe([this, &cameras](float notches) {
            constexpr float Notch = 0.87f;
            const Vector2 mouse = GetWorld().System<InputState>().Mouse().Position;
            ScaleAround(cameras.ScreenToWorld(mouse), std::pow(Notch, notches));
        })
        .AddTo(UntilDestroyed);
}

void ViewZoom::Scale(float factor) {
    auto& target = Object().Need<CameraTarget>();
    target.SetOrtho(target.OrthoSize.Value() * factor, CameraOrthoDampEnum::Immediate);
}

void ViewZoom::ScaleAround(Vector2 world, float factor) {
    auto& target = Object().Need<CameraTarget>();
    const float before = target.OrthoSize.Value();
    Scale(factor);
    const Vector2 center = target.PositionState.Value().Position;
    const Vector2 moved = world + (center - world) * (target.OrthoSize.Value() / before);
    target.SetPosition(target.Frame ? target.Frame->ClosestPoint(moved) : moved,
                       CameraPositionStateEnum::Move);
}

}  // namespace Quarro
