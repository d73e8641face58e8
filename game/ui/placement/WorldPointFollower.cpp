/*
 * Moves and turns an element by subscribing to streams, which `Setup` replaces as a whole each
 * time it's called.
 */
#include "game/ui/placement/WorldPointFollower.h"

#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/app/CamerasModel.h"

namespace Quarro {

REGISTER_COMPONENT(WorldPointFollower);

void WorldPointFollower::Setup(const Stream<Vector2>& worldPoint, const CamerasModel& cameras,
                               const std::optional<Stream<float>>& rotationAngle) {
    // This also ends what subclasses added, so they must add their subscriptions after calling
    // `Setup`.
    BaseDisposables.Clear();
    // Also move the element when the camera moves.
    CombineLatest(worldPoint, cameras.WorldCameraRect)
        .Subscribe([this, &cameras](Vector2 point, const Rect&) {
            Object().SetPosition({cameras.WorldToUi(point), Object().Position().Z});
        })
        .AddTo(BaseDisposables);
    if (!rotationAngle) return;
    // Read once per `Setup`. If the element has been turned from 10 to 40 degrees, a second
    // `Setup` adds its angles to 40.
    float startRotation = Object().LocalRotation();
    rotationAngle
        ->Subscribe(
            [this, startRotation](float degrees) { Object().SetLocalRotation(startRotation + degrees); })
        .AddTo(BaseDisposables);
}

}  // namespace Quarro
