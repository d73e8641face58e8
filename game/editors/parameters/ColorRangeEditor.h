#pragma once

#include "game/editors/parameters/BasicParameterEditor.h"
#include "game/editors/toggles/ToggleGroup.h"

namespace Quarro {

class ColorToggle;

// Chooses one of several colours, stored as its index in the palette.
class ColorRangeEditor : public ComponentOf<ColorRangeEditor, BasicParameterEditor> {
public:
    static void Describe(Description<ColorRangeEditor>& fields);

protected:
    void ConfigureInternal(ObjectParameter& parameter) override;

private:
    Ref<ColorToggle> _toggleTemplate;
};

}  // namespace Quarro
