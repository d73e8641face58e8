#pragma once

#include "engine/flow/Operators.h"
#include "game/editors/toggles/ToggleButton.h"

#include <string>

namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

// A tab that selects a kind of item to place, or one category of that kind.
class PlaceableSelectorTab : public ComponentOf<PlaceableSelectorTab, ToggleButton> {
public:
    static void Describe(Description<PlaceableSelectorTab>& fields);

    // The tab is on while `chosen` equals `own`. A click sets `chosen`, which must outlive the tab.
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
