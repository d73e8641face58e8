/*
 * Calls `Snap` on the object's `VirtualCamera` at each teleport; the subscription ends with the
 * component, because its callback uses `this`.
 */
#include "game/player/camera/VirtualCameraPlayerTargetHelper.h"

#include "engine/graphics/VirtualCamera.h"
#include "engine/scene/RegisterComponent.h"
#include "game/player/PlayerModel.h"

namespace Quarro {

REGISTER_COMPONENT(VirtualCameraPlayerTargetHelper, VirtualCamera);

void VirtualCameraPlayerTargetHelper::Construct(PlayerModel* player) {
    if (!player) return;
    player->OnTeleport.Subscribe([this] { ResetTracking(); }).AddTo(UntilDestroyed);
}

void VirtualCameraPlayerTargetHelper::ResetTracking() { Object().Need<VirtualCamera>().Snap(); }

}  // namespace Quarro
