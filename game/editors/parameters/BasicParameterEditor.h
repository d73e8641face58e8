#pragma once

#include "engine/ui/UiElement.h"
#include "game/content/objects/ObjectParameter.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

// Base of what changes one parameter of an object in a panel.
class BasicParameterEditor : public ComponentOf<BasicParameterEditor, UiElement> {
public:
    static void Describe(Description<BasicParameterEditor>& fields);

    // Once. The parameter must live longer.
    void Configure(ObjectParameter& parameter);

protected:
    // One that it can't work with gets a line in the log.
    virtual void ConfigureInternal(ObjectParameter& parameter) = 0;

private:
    Ref<Corvane::SDK::Localization::FontLocalization> _label;
};

}  // namespace Quarro
