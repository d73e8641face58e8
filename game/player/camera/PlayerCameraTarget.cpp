#include "game/player/camera/PlayerCameraTarget.h"

#include "engine/scene/RegisterComponent.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

REGISTER_COMPONENT(PlayerCameraTarget, CameraTarget);

void PlayerCameraTarget::OnFrame() {
    SceneObject* pelko = _player->Target.Value().Get();
    const Held<ICharacterContext>& context = _player->CharacterContext.Value();
    if (!pelko || !context || context->IsDead.Value()) return;
    Object().Need<CameraTarget>().SetPosition(pelko->Position().XY(), CameraPositionStateEnum::Move);
}

}  // namespace Quarro
