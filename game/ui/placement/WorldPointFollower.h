#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Stream.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <optional>

namespace Quarro {

class CamerasModel;

// Keeps a UI element over a point in the world, however the camera moves.
class WorldPointFollower : public ComponentOf<WorldPointFollower, UiElement> {
public:
    // `rotationAngle`, in degrees, is added to the rotation that the element has when `Setup` is called. The
    // cameras must outlive this component.
    void Setup(const Stream<Vector2>& worldPoint, const CamerasModel& cameras,
               const std::optional<Stream<float>>& rotationAngle = {});

protected:
    // Subscriptions that end at the next `Setup`. Subclasses can add their own.
    Disposables BaseDisposables;
};

}  // namespace Quarro
