/*
 * Merges two optional sources into one stream; either may be missing.
 */
#include "game/ui/buttons/ClicksAndToggles.h"

#include "engine/flow/Operators.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"

namespace Quarro {

Stream<Unit> ClicksAndToggles(const SceneObject& object) {
    Stream<Unit> clicks, changes;
    if (auto* button = object.Get<Button>()) clicks = button->Clicked;
    // The toggle's state arrives on subscription, so Skip(1) keeps it from counting as a change.
    if (auto* toggle = object.Get<Toggle>())
        changes = toggle->IsOn() | Skip(1) | Select([](bool) { return Unit{}; });
    return Merge(clicks, changes);
}

}  // namespace Quarro
