/*
 * Declares the editor whose single control, a required toggle, is connected with a boolean
 * parameter in both directions by `ConfigureInternal`.
 */
#pragma once

#include "game/editors/parameters/BasicParameterEditor.h"

namespace Engine {
class Toggle;
}

namespace Quarro {

// Switches a parameter on and off.
class ToggleParameterEditor : public ComponentOf<ToggleParameterEditor, BasicParameterEditor> {
public:
    static void Describe(Description<ToggleParameterEditor>& fields);

protected:
    void ConfigureInternal(ObjectParameter& parameter) override;

private:
    Ref<Toggle> _toggle;
};

}  // namespace Quarro
