#pragma once

#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Corvane::SDK::Localization {

// Base of components that translate a label's text or choose a font for it.
class TranslatableBehaviour : public ComponentOf<TranslatableBehaviour> {
public:
    // Called when the language changes while the component is active.
    virtual void RefreshTranslation() = 0;

    void OnEnabled() override;
};

}  // namespace Corvane::SDK::Localization
