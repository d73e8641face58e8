/*
 * Fills one list button from a scene object: its icon, its name and a click that executes the
 * shared command.
 */
#include "game/editors/picking/SceneItemSelector.h"

#include "engine/scene/RegisterComponent.h"
#include "engine/ui/UiImage.h"
#include "game/app/UiBindings.h"
#include "game/content/objects/ConfigurableSceneObject.h"
#include "game/editors/EditorNames.h"
#include "game/services/localization/FontLocalization.h"

namespace Quarro {

REGISTER_COMPONENT(SceneItemSelector, Button);

void SceneItemSelector::Describe(Description<SceneItemSelector>& fields) {
    fields.Require("Icon", &SceneItemSelector::_icon).Require("NameText", &SceneItemSelector::_nameText);
}

void SceneItemSelector::Configure(ConfigurableSceneObject& object,
                                  Command<Ref<ConfigurableSceneObject>>& selector) {
    _icon->SetSprite(object.Placeable().Icon.TryLoad());
    // An object without an icon gets no image at all.
    _icon->SetEnabled(!object.Placeable().Icon.IsEmpty());
    _nameText->SetText(DisplayName(object));
    // The binding lasts until the button is destroyed, so a second `Configure` would add another
    // one beside it.
    BindTo(selector, Object().Need<Button>(), object).AddTo(UntilDestroyed);
}

}  // namespace Quarro
