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

// A button in the list of `PickSceneObjectWindow`. Shows the icon and name of one object.
class SceneItemSelector : public ComponentOf<SceneItemSelector, UiElement> {
public:
    static void Describe(Description<SceneItemSelector>& fields);

    // Call this once. A click executes `selector` with the object; `selector` must outlive the button.
    void Configure(ConfigurableSceneObject& object, Command<Ref<ConfigurableSceneObject>>& selector);

private:
    Ref<UiImage> _icon;
    Ref<Corvane::SDK::Localization::FontLocalization> _nameText;
};

}  // namespace Quarro
