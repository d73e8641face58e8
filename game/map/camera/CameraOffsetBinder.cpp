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
    offset = SmoothDamp(offset, _offset->Offset.Value(), _velocity, SmoothTime,
                        Clocks::Current().Delta(TimeKind::Real));
}

}  // namespace Quarro
