#include "game/ui/placement/WorldPointFollower.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/level/cameras/CamerasModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(WorldPointFollower);

void WorldPointFollower::Describe(Description<WorldPointFollower>& fields) {
    fields.Add("KeepsWhole", &WorldPointFollower::KeepsWhole);
}

void WorldPointFollower::Setup(const Stream<Vector2>& worldPoint, const CamerasModel& cameras,
                               const std::optional<Stream<float>>& rotationAngle) {
    BaseDisposables.Clear();
    _cameras = &cameras;
    // The camera's rectangle only tells that the way to the screen has changed.
    CombineLatest(worldPoint, cameras.WorldCameraRect)
        .Subscribe([this](Vector2 point, const Rect&) {
            _point = point;
            Place();
        })
        .AddTo(BaseDisposables);
    if (!rotationAngle) return;
    float start = Object().LocalRotation();
    rotationAngle->Subscribe([this, start](float degrees) { Object().SetLocalRotation(start + degrees); })
        .AddTo(BaseDisposables);
}

void WorldPointFollower::Place() {
    if (!_cameras) return;
    constexpr float HardlyBeyond = 120;
    const Vector2 point = _cameras->WorldToUi(_point);
    Vector2 place = point;
    const UiRect* screen = Object().Parent() ? UiRect::Of(*Object().Parent()) : nullptr;
    if (screen && KeepsWhole != Vector2()) {
        const Rect area = screen->OnCanvas();
        const Vector2 low = area.Min() + KeepsWhole, high = area.Max() - KeepsWhole;
        place = {std::clamp(point.X, low.X, std::max(low.X, high.X)),
                 std::clamp(point.Y, low.Y, std::max(low.Y, high.Y))};
        if (Distance(point, place) > HardlyBeyond) place = point;
    }
    Object().SetPosition({place, Object().Position().Z});
}

}  // namespace Quarro
