/*
 * Separates the camera's height from Pelko's by smoothing a height of its own and correcting the
 * camera's `Offset.Y` with it. On each frame, `UpdateFloor` first settles `_floor` and
 * `_followsPelko`, then `OnFrame` picks the goal and the smoothing time from them. While he is
 * carried or dead that update is skipped, so both keep their last values. A teleport starts
 * everything from his new height.
 */
#include "game/player/camera/VirtualCameraFloorTracker.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/VirtualCamera.h"
#include "engine/scene/RegisterComponent.h"
#include "game/player/PlayerModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(VirtualCameraFloorTracker, VirtualCamera);

void VirtualCameraFloorTracker::Describe(Description<VirtualCameraFloorTracker>& fields) {
    fields.Add("MaxCellsBelow", &VirtualCameraFloorTracker::MaxCellsBelow)
        .Add("MaxCellsAbove", &VirtualCameraFloorTracker::MaxCellsAbove)
        .Add("FloorChangeSeconds", &VirtualCameraFloorTracker::FloorChangeSeconds)
        .Add("CatchUpSeconds", &VirtualCameraFloorTracker::CatchUpSeconds);
}

void VirtualCameraFloorTracker::Construct(PlayerModel& player) {
    _player = &player;
    player.OnTeleport.Subscribe([this] { Reset(); }).AddTo(UntilDestroyed);
}

void VirtualCameraFloorTracker::OnStarted() { _offset = Object().Need<VirtualCamera>().Offset.Y; }

void VirtualCameraFloorTracker::Reset() {
    // Floor and camera height are set together, so that the goal is already reached and the camera
    // doesn't glide over from the old place. The velocity is cleared for the same reason:
    // `SmoothDamp` carries it from frame to frame.
    _floor = _cameraHeight = _player->Target.Value()->Position().Y;
    _cameraVelocity = 0;
    _followsPelko = false;
}

void VirtualCameraFloorTracker::OnFrame() {
    const SceneObject* pelko = _player->Target.Value().Get();
    const Held<ICharacterContext>& character = _player->CharacterContext.Value();
    if (!pelko || !character) return;
    const float height = pelko->Position().Y, seconds = Clocks::Current().Delta(TimeKind::Real);
    // At the start and end of a level, a rope carries him in and out of view. The camera mustn't follow him
    // there.
    const bool isCarried = _player->PhysicsContext.Value()->IsKinematic.Value();
    if (!isCarried && !character->IsDead.Value()) UpdateFloor(height, seconds);
    const float goalHeight =
        _followsPelko ? height : std::max(_floor, isCarried ? _floor : height - MaxCellsAbove);
    _cameraHeight = SmoothDamp(_cameraHeight, goalHeight, _cameraVelocity,
                               _followsPelko ? CatchUpSeconds : FloorChangeSeconds, seconds);
    auto& camera = Object().Need<VirtualCamera>();
    // Subtracting the height of the followed object cancels its movement. With `_offset` 1 and
    // `_cameraHeight` 10, the offset is 0 when he is at 11 and 1 when he is at 10: the sum is 11
    // both times.
    camera.Offset.Y = _offset + _cameraHeight - camera.Follow->Position().Y;
}

void VirtualCameraFloorTracker::UpdateFloor(float height, float seconds) {
    // He must stand on a floor for this long before the camera moves to it. Otherwise, bouncing off an
    // enemy's head would move the camera too.
    constexpr float MinStandingSeconds = 0.05f;
    const PlayerStateEnum state = _player->State.Value();
    const bool isStandingState =
        state == PlayerStateEnum::Idle || state == PlayerStateEnum::Running || state == PlayerStateEnum::None;
    const bool isStanding =
        isStandingState && _player->CharacterContext.Value()->WorldContext.IsGround.Value();
    // A single frame off the ground starts the count again. At 0.02 seconds a frame, the third
    // standing frame in a row reaches the minimum.
    _standingSeconds = isStanding ? _standingSeconds + seconds : 0;
    if (_standingSeconds >= MinStandingSeconds || state == PlayerStateEnum::Dig) {
        _floor = height;
        _followsPelko = false;
    } else if (height < _floor - MaxCellsBelow || state == PlayerStateEnum::Jetpack) {
        _followsPelko = true;
    }
}

}  // namespace Quarro
