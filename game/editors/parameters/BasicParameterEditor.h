#pragma once

#include "engine/ui/UiElement.h"
#include "game/content/objects/ObjectParameter.h"

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

// Base of the editors in `ObjectParametersPanel`. Each changes one parameter of an object.
class BasicParameterEditor : public ComponentOf<BasicParameterEditor, UiElement> {
public:
    static void Describe(Description<BasicParameterEditor>& fields);

    // Call this once. The parameter must outlive the editor.
    void Configure(ObjectParameter& parameter);

protected:
    // Connects the controls with the parameter, or logs an error if it doesn't suit the editor.
    virtual void ConfigureInternal(ObjectParameter& parameter) = 0;

private:
    Ref<Corvane::SDK::Localization::FontLocalization> _label;
};

}  // namespace Quarro
