#pragma once

#include "engine/base/Vector2Int.h"
#include "engine/flow/Task.h"
#include "game/level/cameras/CameraTarget.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

// Where the default size comes from: the template (`Custom`), or a remote variable for levels (`Game`) or
// maps (`Map`).
NAMED_ENUM(CameraOrthoModeEnum, Custom = 0, Game = 1, Map = 2)

// Makes the virtual camera on its object show as much as the target says, and sets the target's default size.
class VirtualCameraOrthoByTarget : public ComponentOf<VirtualCameraOrthoByTarget> {
public:
    using OrthoModeEnum = CameraOrthoModeEnum;
    static void Describe(Description<VirtualCameraOrthoByTarget>& fields);

    void Construct(RemoteVariables::Variables::RemoteVariablesCatalog& variables);

    float DefaultOrthoSize = 3;
    OrthoModeEnum OrthoMode = OrthoModeEnum::Custom;
    // On screens with a lower aspect ratio than this, such as tablets, the view gets taller instead of
    // narrower. Portrait screens are treated as square. 0: no limit.
    float MinAspect = 0;
    Ref<CameraTarget> Target;

    void OnCreated() override;

private:
    void ApplyOrthoSize(float size, Vector2Int screen);
    Task<> ApplyDefaultOrthoSize(RemoteVariables::Variables::RemoteVariablesCatalog& variables);
};

}  // namespace Quarro
