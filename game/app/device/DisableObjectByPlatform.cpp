/*
 * Decides once, at creation, whether the current platform keeps the objects. Construct has to
 * supply the platform before OnCreated runs, or the default, Standalone, is used.
 */
#include "game/app/device/DisableObjectByPlatform.h"

#include "engine/data/ListKinds.h"
#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Quarro::Utils {

REGISTER_COMPONENT(DisableObjectByPlatform);

void DisableObjectByPlatform::Describe(Description<DisableObjectByPlatform>& fields) {
    fields.Add("Objects", &DisableObjectByPlatform::_objects)
        .Add("DisableIf", &DisableObjectByPlatform::_disableIf)
        .Add("DisableIfNot", &DisableObjectByPlatform::_disableIfNot);
}

void DisableObjectByPlatform::OnCreated() {
    auto includesPlatform = [this](const std::vector<DevicePlatform>& list) {
        return std::ranges::count(list, _platform) > 0;
    };
    if (includesPlatform(_disableIf) || !includesPlatform(_disableIfNot)) Disable();
}

void DisableObjectByPlatform::Disable() {
    // Only an empty list selects the component's own object. A list that holds nothing but null
    // references deactivates nothing.
    if (_objects.empty()) Object().SetActive(false);
    for (const Ref<SceneObject>& object : _objects) {
        if (object) object->SetActive(false);
    }
}

}  // namespace Quarro::Utils
