#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Stream.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <optional>

namespace Quarro {

class CamerasModel;

// Keeps something on the screen over a point of the world, however the camera moves.
class WorldPointFollower : public ComponentOf<WorldPointFollower, UiElement> {
public:
    // The cameras must live longer. With angles, in degrees, it also turns, from where it is now.
    void Setup(const Stream<Vector2>& worldPoint, const CamerasModel& cameras,
               const std::optional<Stream<float>>& rotationAngle = {});

protected:
    // What `Setup` has started.
    Disposables BaseDisposables;
};

}  // namespace Quarro
