#pragma once

#include "engine/flow/Command.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Engine {
class UiImage;
}
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class ConfigurableSceneObject;

// One of several objects to pick, with its picture.
class SceneItemSelector : public ComponentOf<SceneItemSelector, UiElement> {
public:
    static void Describe(Description<SceneItemSelector>& fields);

    // Call this once. `selector` must outlive the item.
    void Configure(ConfigurableSceneObject& object, Command<Ref<ConfigurableSceneObject>>& selector);

private:
    Ref<UiImage> _icon;
    Ref<Corvane::SDK::Localization::FontLocalization> _nameText;
};

}  // namespace Quarro
