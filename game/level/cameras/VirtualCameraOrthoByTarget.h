#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Task.h"
#include "game/level/cameras/CameraTarget.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// Which size is the usual one: that of levels, that of the map, or one of its own.
NAMED_ENUM(CameraOrthoModeEnum, Custom = 0, Game = 1, Map = 2)

// Lets the virtual camera on its object show as much as the target says, and tells the target how much is
// usual.
class VirtualCameraOrthoByTarget : public ComponentOf<VirtualCameraOrthoByTarget> {
public:
    using OrthoModeEnum = CameraOrthoModeEnum;
    static void Describe(Description<VirtualCameraOrthoByTarget>& fields);

    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    float DefaultOrthoSize = 3;
    OrthoModeEnum OrthoMode = OrthoModeEnum::Custom;
    // On a screen that is narrower for its height, as a tablet's is, it shows more height rather than less
    // width. 0: never.
    float LeastAspect = 0;
    Ref<CameraTarget> Target;

    void OnCreated() override;

private:
    void Show(float size, Vector2Int screen);
    Task<> ChooseDefault(RemoteVariables::Variables::RemoteVariablesCatalog& variables);
};

}  // namespace Quarro
