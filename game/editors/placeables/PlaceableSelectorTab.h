#pragma once

#include "engine/flow/Operators.h"
#include "game/editors/toggles/ToggleButton.h"

#include <string>

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

// Chooses one kind of things to place, or one category of that kind.
class PlaceableSelectorTab : public ComponentOf<PlaceableSelectorTab, ToggleButton> {
public:
    static void Describe(Description<PlaceableSelectorTab>& fields);

    // On while `chosen` is `own`; a click makes it so. `chosen` must live longer.
    template <class T>
    void Setup(const T& own, Property<T>& chosen, const std::string& text) {
        ShowText(text);
        Bind(chosen | Select([own](const T& value) { return value == own; }),
             [own, &chosen](bool) { chosen.Set(own); });
    }

private:
    void ShowText(const std::string& text) const;

    Ref<Corvane::SDK::Localization::FontLocalization> _description;
};

}  // namespace Quarro
