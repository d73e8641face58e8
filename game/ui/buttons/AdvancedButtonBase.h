#pragma once

#include "engine/flow/Subject.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// A button as windows see it, whatever it is made of. They bind their commands to it: see `BindTo`.
class AdvancedButtonBase : public ComponentOf<AdvancedButtonBase, UiElement> {
public:
    virtual Subject<>& OnClick() = 0;
    virtual bool Interactable() const = 0;
    virtual void SetInteractable(bool isInteractable) = 0;
};

// For `BindTo`.
inline Stream<Unit> ClicksOf(AdvancedButtonBase& button) { return button.OnClick(); }

}  // namespace Quarro
