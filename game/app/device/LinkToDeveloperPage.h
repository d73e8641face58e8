#pragma once

#include "engine/data/Description.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Engine {
class Button;
class Device;
}  // namespace Engine

namespace Quarro::Utils {

// Makes a button open the store's page with all our games.
class LinkToDeveloperPage : public ComponentOf<LinkToDeveloperPage> {
public:
    static void Describe(Description<LinkToDeveloperPage>& fields);
    void Construct(Device& device) { _device = &device; }

    void OnCreated() override;

private:
    // If null, the first button on this object or its descendants.
    Ref<Button> _button;
    Device* _device = nullptr;
};

}  // namespace Quarro::Utils
