#include "game/map/camera/CameraOffsetBinder.h"

#include "engine/animation/SmoothDamp.h"
#include "engine/flow/Clocks.h"
#include "engine/scene/RegisterComponent.h"
#include "game/level/cameras/WorldCameraOffsetModel.h"

namespace Quarro {

REGISTER_COMPONENT(CameraOffsetBinder, VirtualCamera);

void CameraOffsetBinder::Describe(Description<CameraOffsetBinder>& fields) {
    fields.Add("SmoothTime", &CameraOffsetBinder::SmoothTime);
}

void CameraOffsetBinder::OnFrame() {
    Vector2& offset = Object().Need<VirtualCamera>().Offset;
    const Vector2 goal = _offset->Offset.Value();
    // If something else has already set the offset to its goal, the rest of the motion is cancelled.
    if (offset == goal) _velocity = {};
    offset = SmoothDamp(offset, goal, _velocity, SmoothTime, Clocks::Current().Delta(TimeKind::Real));
}

}  // namespace Quarro
