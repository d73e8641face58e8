#include "game/player/camera/PlayerCameraTarget.h"

#include "engine/scene/RegisterComponent.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

REGISTER_COMPONENT(PlayerCameraTarget, CameraTarget);

void PlayerCameraTarget::Construct(PlayerModel& player) {
    _player = &player;
    // Don't wait for `OnFrame`, which may already have run: this frame may be the first that the player sees.
    player.OnTeleport.Subscribe([this] { MoveToPelko(); }).AddTo(UntilDestroyed);
}

void PlayerCameraTarget::MoveToPelko() {
    SceneObject* pelko = _player->Target.Value().Get();
    const Held<ICharacterContext>& context = _player->CharacterContext.Value();
    if (!pelko || !context || context->IsDead.Value()) return;
    Object().Need<CameraTarget>().SetPosition(pelko->Position().XY(), CameraPositionStateEnum::Move);
}

}  // namespace Quarro
