#pragma once

#include "engine/data/Description.h"
#include "engine/device/Device.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro::Utils {

// Deactivates objects from the start on platforms where they make no sense.
class DisableObjectByPlatform : public ComponentOf<DisableObjectByPlatform> {
public:
    static void Describe(Description<DisableObjectByPlatform>& fields);
    void Construct(Device& device) { _platform = device.Platform(); }

    void OnCreated() override;

private:
    void Disable();

    // The objects to deactivate. If there are none, the component's own object is deactivated.
    std::vector<Ref<SceneObject>> _objects;
    std::vector<DevicePlatform> _disableIf;
    // The only platforms that keep the objects. If this is empty, they are disabled everywhere, so
    // `_disableIf` alone has no use. If a platform is in both lists, `_disableIf` wins.
    std::vector<DevicePlatform> _disableIfNot;
    DevicePlatform _platform = DevicePlatform::Standalone;
};

}  // namespace Quarro::Utils
