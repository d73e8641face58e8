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
    static void Describe(Description<WorldPointFollower>& fields);

    // Half the size of what shall stay whole: while its point is on the screen, or hardly beyond, it comes no
    // nearer to the edges. None: it goes wherever its point goes.
    Vector2 KeepsWhole;

    // The cameras must live longer. With angles, in degrees, it also turns, from where it is now.
    void Setup(const Stream<Vector2>& worldPoint, const CamerasModel& cameras,
               const std::optional<Stream<float>>& rotationAngle = {});

    // Before that it has no place on the canvas.
    void OnStarted() override { Place(); }

protected:
    // What `Setup` has started.
    Disposables BaseDisposables;

private:
    void Place();

    const CamerasModel* _cameras = nullptr;
    Vector2 _point;
};

}  // namespace Quarro
