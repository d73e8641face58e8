#pragma once

#include "game/mechanics/MechanicsSceneObject.h"
#include "game/mechanics/paths/PathDrawer.h"
#include "game/mechanics/paths/PositionControllers.h"
#include "game/mechanics/platforms/PathPlatform.h"

#include <algorithm>
#include <memory>

namespace Quarro {

class CurveObjectParameter;
struct PathPlatformMechanicsItem;

// Platforms that travel along a path, to and fro or round and round. If something is in their way, they roll
// back a little and try again.
class PathPlatformMechanicsObject : public ComponentOf<PathPlatformMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<PathPlatformMechanicsObject>& fields);

    // Copied for each platform. The original is hidden.
    Ref<PathPlatform> PlatformTemplate;
    // Replaces `PlatformTemplate` if several platforms share the path. Must be at most one cell long.
    // Optional.
    Ref<PathPlatform> ShortTemplate;
    Ref<Quarro::PathDrawer> PathDrawer;

    // A platform's sensors call these when something blocks the platform, and when its way is free again.
    void BlockMovement() { ++_blockedSensorCount; }
    void UnblockMovement() { _blockedSensorCount = std::max(_blockedSensorCount - 1, 0); }

protected:
    void ConfigureInternal() override;
    // Returns all cells that the platforms pass through. The editor marks them, and a tap on any of them
    // selects the platforms.
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    void SetUpPlatforms(int count, float timeOffset, WrapModeEnum mode);
    PathPlatform& GetOrAddPlatform(std::size_t index);
    Task<> ControlVelocity();
    const Paths::Curve& Path() const;
    // The point that the path is relative to.
    Vector2 Origin() const;

    const PathPlatformMechanicsItem* _item = nullptr;
    const CurveObjectParameter* _path = nullptr;
    int _blockedSensorCount = 0;
    // The template that all current platforms were made from.
    Ref<PathPlatform> _currentTemplate;
    std::vector<Ref<PathPlatform>> _platforms;
    Property<float> _velocity;
    std::unique_ptr<PositionController> _positionController;
    Disposables _velocityControl;
};

}  // namespace Quarro
