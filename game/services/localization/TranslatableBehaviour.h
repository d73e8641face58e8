#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Corvane::SDK::Localization {

// Base of components that adapt a label's text or font to the player's language.
class TranslatableBehaviour : public ComponentOf<TranslatableBehaviour> {
public:
    // Called when the language changes while the component is active.
    virtual void RefreshTranslation() = 0;

    void OnEnabled() override;
};

}  // namespace Corvane::SDK::Localization
