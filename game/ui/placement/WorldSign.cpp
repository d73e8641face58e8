#include "game/ui/placement/WorldSign.h"

#include "engine/data/PropertyKind.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/SceneObject.h"
#include "game/app/CamerasModel.h"

namespace Quarro {

REGISTER_COMPONENT(WorldSign);

void WorldSign::Describe(Description<WorldSign>& fields) {
    fields.Add("WorldPoint", &WorldSign::_worldPoint);
}

void WorldSign::OnStarted() {
    // The text has its normal size when a world unit is this many canvas units long.
    constexpr float UsualUnitSize = 100;
    Setup(_worldPoint, *_cameras);
    _cameras->OneUnitSize
        .Subscribe([this](float size) {
            Object().SetLocalScale({size / UsualUnitSize, size / UsualUnitSize});
        })
        .AddTo(BaseDisposables);
}

}  // namespace Quarro
