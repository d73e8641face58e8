#pragma once

#include "engine/flow/Subject.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

namespace Quarro {

// The common interface of buttons and list entries. Windows bind their commands to it with `BindTo`.
class AdvancedButtonBase : public ComponentOf<AdvancedButtonBase, UiElement> {
public:
    virtual Subject<>& OnClick() = 0;
    virtual bool Interactable() const = 0;
    virtual void SetInteractable(bool isInteractable) = 0;
};

// `BindTo` calls this to observe the button's clicks.
inline Stream<Unit> ClicksOf(AdvancedButtonBase& button) { return button.OnClick(); }

}  // namespace Quarro
