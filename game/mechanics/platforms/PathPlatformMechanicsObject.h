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

// Platforms that travel along a path, to and fro or round and round. They wait for what is in their way: they
// go back a little and try again.
class PathPlatformMechanicsObject : public ComponentOf<PathPlatformMechanicsObject, MechanicsSceneObject> {
public:
    static void Describe(Description<PathPlatformMechanicsObject>& fields);

    // Copied for each platform, and not seen itself.
    Ref<PathPlatform> PlatformTemplate;
    // The same for those that share their path with others: no longer than a cell. None: they look alike.
    Ref<PathPlatform> ShortTemplate;
    Ref<Quarro::PathDrawer> PathDrawer;

    // From the sensors of each platform: something is in its way, or no longer is.
    void BlockMovement() { ++_blockers; }
    void UnblockMovement() { _blockers = std::max(_blockers - 1, 0); }

protected:
    void ConfigureInternal() override;
    // All that they cover on their way: nothing else may be there.
    std::vector<ObjectCell> RecalculateCellsInternal() const override;

private:
    void SetUp(int count, float timeOffset, WrapModeEnum mode);
    PathPlatform& TakePlatform(std::size_t index);
    Task<> Drive();
    const Paths::Curve& Path() const;
    // Where the path is seen from.
    Vector2 Origin() const;

    const PathPlatformMechanicsItem* _item = nullptr;
    const CurveObjectParameter* _path = nullptr;
    // How many sensors are blocked.
    int _blockers = 0;
    // All made from the same one of the two.
    Ref<PathPlatform> _pattern;
    std::vector<Ref<PathPlatform>> _platforms;
    Property<float> _velocity;
    std::unique_ptr<PositionController> _positionController;
    Disposables _velocityControl;
};

}  // namespace Quarro
