/*
 * Picks a virtual camera in each late frame, lets it advance, then copies its position, shake and
 * size to the real camera.
 */
#include "engine/graphics/CameraBrain.h"

#include "engine/flow/Clocks.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(CameraBrain, Camera);

void CameraBrain::OnLateFrame() {
    auto& camera = Object().Need<Camera>();
    VirtualCamera* foremost = nullptr;
    for (VirtualCamera* each : GetWorld().System<VirtualCameras>().All) {
        // On a tie the later one in the list wins: of priorities 1, 3, 3 the last is chosen.
        if (!foremost || each->Priority >= foremost->Priority) foremost = each;
    }
    if (!foremost) return;
    // Must come before `_shownCamera` changes, as it compares with the camera shown until now. The
    // first camera shown snaps too.
    if (foremost != ShownCamera()) foremost->Snap();
    _shownCamera = foremost;
    foremost->Advance(Clocks::Current().Delta(TimeKind::Real), camera.View().Aspect());
    // The object keeps its own Z.
    Object().SetPosition({foremost->Object().Position().XY() + foremost->ShakeOffset, Object().Position().Z});
    camera.OrthographicSize = foremost->OrthographicSize;
}

}  // namespace Engine
