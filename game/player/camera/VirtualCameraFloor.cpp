/*
 * Steadies the height of the view by rewriting the camera's `Offset.Y` on each frame that has both
 * a target and a character. `UpdateFloor` decides from Pelko's state which height counts as his
 * floor and whether to follow him instead. `OnFrame` turns that into a goal, smooths
 * `_cameraHeight` towards it and stores the result as an offset. The floor is remembered between
 * frames; a teleport replaces it through `Reset`.
 */
#include "game/player/camera/VirtualCameraFloor.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/graphics/VirtualCamera.h"
#include "engine/scene/RegisterComponent.h"
#include "game/player/PlayerModel.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(VirtualCameraFloor, VirtualCamera);

void VirtualCameraFloor::Describe(Description<VirtualCameraFloor>& fields) {
    fields.Add("Below", &VirtualCameraFloor::MaxCellsBelow)
        .Add("Above", &VirtualCameraFloor::MaxCellsAbove)
        .Add("CalmSeconds", &VirtualCameraFloor::CalmSeconds)
        .Add("QuickSeconds", &VirtualCameraFloor::QuickSeconds);
}

void VirtualCameraFloor::Construct(PlayerModel& player) {
    _player = &player;
    player.OnTeleport.Subscribe([this] { Reset(); }).AddTo(UntilDestroyed);
}

// This must be read before `OnFrame` first overwrites `Offset.Y`, or an earlier correction would
// be taken for part of the offset.
void VirtualCameraFloor::OnStarted() { _offset = Object().Need<VirtualCamera>().Offset.Y; }

void VirtualCameraFloor::Reset() {
    _floor = _cameraHeight = _player->Target.Value()->Position().Y;
    _cameraVelocity = 0;
    _followsPelko = false;
}

void VirtualCameraFloor::OnFrame() {
    const SceneObject* pelko = _player->Target.Value().Get();
    const Held<ICharacterContext>& character = _player->CharacterContext.Value();
    if (!pelko || !character) return;
    const float height = pelko->Position().Y, seconds = Clocks::Current().Delta(TimeKind::Real);
    // At the start and end of a level, a rope carries him in and out of view. The camera mustn't follow him
    // there.
    const bool isCarried = _player->PhysicsContext.Value()->IsKinematic.Value();
    if (!isCarried && !character->IsDead.Value()) UpdateFloor(height, seconds);
    // With a floor at 10 and 1.7 cells allowed above it, a hop to 11 leaves the goal at 10,
    // because 9.3 is lower. Thrown up to 12.5, he pulls the goal to 10.8.
    const float goal = _followsPelko ? height : std::max(_floor, isCarried ? _floor : height - MaxCellsAbove);
    _cameraHeight =
        SmoothDamp(_cameraHeight, goal, _cameraVelocity, _followsPelko ? QuickSeconds : CalmSeconds, seconds);
    auto& camera = Object().Need<VirtualCamera>();
    camera.Offset.Y = _offset + _cameraHeight - camera.Follow->Position().Y;
}

void VirtualCameraFloor::UpdateFloor(float height, float seconds) {
    // He must stand on a floor for this long before the camera moves to it. Otherwise, bouncing off an
    // enemy's head would move the camera too.
    constexpr float MinSeconds = 0.05f;
    const PlayerStateEnum state = _player->State.Value();
    const bool isOnFeet =
        state == PlayerStateEnum::Idle || state == PlayerStateEnum::Running || state == PlayerStateEnum::None;
    const bool stands = isOnFeet && _player->CharacterContext.Value()->WorldContext.IsGround.Value();
    _standingSeconds = stands ? _standingSeconds + seconds : 0;
    // Digging isn't one of the states on his feet, so the standing time is 0 then. Taking his
    // height directly lets the floor sink with him from tile to tile.
    if (_standingSeconds >= MinSeconds || state == PlayerStateEnum::Dig) {
        _floor = height;
        _followsPelko = false;
    } else if (height < _floor - MaxCellsBelow || state == PlayerStateEnum::Jetpack) {
        _followsPelko = true;
    }
}

}  // namespace Quarro
