#pragma once

#include "engine/base/EnumNames.h"
#include "engine/base/Vector3.h"
#include "engine/data/Description.h"
#include "engine/flow/Property.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <optional>

namespace Quarro {

class CamerasModel;
class SceneDimensionsModel;

NAMED_ENUM(ParallaxDirectionEnum, Both = 0, Horizontal = 1, Vertical = 2)
// The depth of an object, which decides how far it moves with the camera.
NAMED_ENUM(ParallaxPositionEnum, Background = 0, Foreground = 2, TileBack = 6, TileFront = 10)

// Shifts its object as the camera moves, so that it seems nearer or farther than the level. If other code
// moves the object, the effect continues from there.
class ParallaxedObjectCore : public ComponentOf<ParallaxedObjectCore> {
public:
    using PositionEnum = ParallaxPositionEnum;
    static void Describe(Description<ParallaxedObjectCore>& fields);

    PositionEnum Position = PositionEnum::Background;
    ParallaxDirectionEnum Direction = ParallaxDirectionEnum::Both;
    float Power = 1;
    // If true, an object that is scaled down moves less, in proportion.
    bool DownscaleCorrection = false;

    // Uses this camera position from now on.
    void ConfigureCore(const ReadOnlyProperty<Vector2>& cameraPosition);
    void UpdatePosition(Vector2 cameraPosition);

    void OnStarted() override;

private:
    void HandleExternalChanges();
    void StoreRestPosition();
    float GetDownScaleFactor() const;

    std::optional<ReadOnlyProperty<Vector2>> _cameraPosition;
    Subscription _cameraSubscription;
    bool _isInitialized = false;
    // The object's position without the effect.
    Vector3 _restLocalPosition, _restWorldPosition;
    // The position that the effect last gave the object.
    Vector3 _lastLocalPosition, _lastWorldPosition;
    float _scaleFactor = 1;
};

// Parallax relative to the scene's camera, or to the camera position passed to `Configure`.
class ParallaxedObject : public ComponentOf<ParallaxedObject, ParallaxedObjectCore> {
public:
    void Construct(CamerasModel& cameras);
    void Configure(const ReadOnlyProperty<Vector2>& cameraPosition, PositionEnum position, float power,
                   ParallaxDirectionEnum direction);
};

// Moves its object to the centre of the level, and adds parallax relative to the scene's camera.
class ParallaxedObjectCentered : public ComponentOf<ParallaxedObjectCentered, ParallaxedObjectCore> {
public:
    void Construct(CamerasModel& cameras, SceneDimensionsModel& dimensions);
};

}  // namespace Quarro
