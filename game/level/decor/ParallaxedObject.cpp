/*
 * Adds an offset to an object's resting position, in proportion to the camera's distance from it.
 * `ConfigureCore` supplies the camera position, `OnStarted` records the resting position and
 * subscribes, and camera updates then run `UpdatePosition`. The object's position is both input
 * and output: comparing it with the last one written tells moves by other code from the effect's
 * own. The two derived components differ in where the camera position can come from and in whether
 * they centre the object.
 */
#include "game/level/decor/ParallaxedObject.h"

#include "engine/data/Describe.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/CamerasModel.h"
#include "game/level/grid/SceneDimensionsModel.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

REGISTER_COMPONENT(ParallaxedObject);
REGISTER_COMPONENT(ParallaxedObjectCentered);

namespace {

// Returns how far an object at this depth moves, as a fraction of the camera's movement.
constexpr float MotionRatio(ParallaxPositionEnum position) {
    // At `Power` 1, a camera 10 units right of the resting position shifts a background object 6
    // units right, so it seems far away. Negative ratios shift against the camera: a foreground
    // object would go 1.5 units left.
    switch (position) {
        case ParallaxPositionEnum::Background:
            return 0.6f;
        case ParallaxPositionEnum::Foreground:
            return -0.15f;
        case ParallaxPositionEnum::TileBack:
            return 0.025f;
        case ParallaxPositionEnum::TileFront:
            return -0.015f;
    }
    return 0;
}

// Differences of up to 0.01 per axis don't count as a move. Z is ignored.
bool HasMoved(const Vector3& a, const Vector3& b) {
    return std::abs(a.X - b.X) > 0.01f || std::abs(a.Y - b.Y) > 0.01f;
}

}  // namespace

void ParallaxedObjectCore::Describe(Description<ParallaxedObjectCore>& fields) {
    fields.Add("Position", &ParallaxedObjectCore::Position)
        .Add("Direction", &ParallaxedObjectCore::Direction)
        .Add("Power", &ParallaxedObjectCore::Power)
        .Add("DownscaleCorrection", &ParallaxedObjectCore::DownscaleCorrection);
}

// Before the start this only stores the source. Afterwards it subscribes to the new one through
// `OnStarted`, which keeps the resting position recorded the first time.
void ParallaxedObjectCore::ConfigureCore(const ReadOnlyProperty<Vector2>& cameraPosition) {
    _cameraPosition = cameraPosition;
    if (_isInitialized) OnStarted();
}

// The resting position is recorded once only. Recording it again on a later call would take the
// shifted position for the resting one, and the offset would be added twice.
void ParallaxedObjectCore::OnStarted() {
    if (!_cameraPosition) return;
    // By now, the code that made the object has moved it to its place.
    if (!std::exchange(_isInitialized, true)) StoreRestPosition();
    _cameraSubscription = _cameraPosition->Subscribe([this](Vector2 position) { UpdatePosition(position); });
}

void ParallaxedObjectCore::StoreRestPosition() {
    _restLocalPosition = _lastLocalPosition = Object().LocalPosition();
    _restWorldPosition = _lastWorldPosition = Object().Position();
    _scaleFactor = GetDownScaleFactor();
}

void ParallaxedObjectCore::UpdatePosition(Vector2 cameraPosition) {
    // This must come first, since it needs the positions of the previous update, which are
    // overwritten below.
    HandleExternalChanges();
    Vector2 offset = cameraPosition - _restWorldPosition.XY();
    if (Direction == ParallaxDirectionEnum::Vertical) offset.X = 0;
    if (Direction == ParallaxDirectionEnum::Horizontal) offset.Y = 0;
    offset = offset * (MotionRatio(Position) * Power * _scaleFactor);
    // Starting from the resting position, not the current one, keeps offsets from adding up over
    // the updates.
    _lastLocalPosition = _restLocalPosition + Vector3(offset);
    Object().SetLocalPosition(_lastLocalPosition);
    _lastWorldPosition = Object().Position();
}

// For example, an object resting at x = 0 with an offset of 6 was last seen at 6. If its parent
// moves by 2, it is found at 8, and the resting position becomes 2.
void ParallaxedObjectCore::HandleExternalChanges() {
    const Vector3 world = Object().Position();
    // A local move changes the world position too, so it is tested first. The new place then
    // becomes the resting position as a whole.
    if (HasMoved(Object().LocalPosition(), _lastLocalPosition)) {
        _restLocalPosition = Object().LocalPosition();
        _restWorldPosition = world;
    } else if (HasMoved(world, _lastWorldPosition)) {
        // The parent has moved, and the object's resting position with it. `world` includes the parallax
        // offset, so it can't replace `_restWorldPosition`.
        _restWorldPosition += world - _lastWorldPosition;
    } else {
        return;
    }
    _lastWorldPosition = world;
    _scaleFactor = GetDownScaleFactor();
}

float ParallaxedObjectCore::GetDownScaleFactor() const {
    if (!DownscaleCorrection) return 1;
    const Vector2 scale = Object().Scale();
    // Scales of 0.5 and -0.5 both give 0.5, as mirroring doesn't matter. Enlarged objects are
    // capped at 1.
    return std::min(1.0f, (std::abs(scale.X) + std::abs(scale.Y)) / 2);
}

void ParallaxedObject::Construct(CamerasModel& cameras) { ConfigureCore(cameras.WorldPosition); }

void ParallaxedObject::Configure(const ReadOnlyProperty<Vector2>& cameraPosition, PositionEnum position,
                                 float power, ParallaxDirectionEnum direction) {
    // The settings come before `ConfigureCore`, which may subscribe at once, and `UpdatePosition`
    // reads them.
    Position = position;
    Power = power;
    Direction = direction;
    ConfigureCore(cameraPosition);
}

void ParallaxedObjectCentered::Construct(CamerasModel& cameras, SceneDimensionsModel& dimensions) {
    // If the centre changes after the start, `HandleExternalChanges` finds the object away from
    // its last position and takes the centre as the new resting place.
    dimensions.Dimensions
        .Subscribe([this](const Rect& level) { Object().SetPosition(Vector3(level.Center())); })
        .AddTo(UntilDestroyed);
    ConfigureCore(cameras.WorldPosition);
}

}  // namespace Quarro
