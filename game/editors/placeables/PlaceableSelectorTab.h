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

    // The tab is on while `selected` equals `value`. A click sets `selected` to `value`. `selected` must
    // outlive the tab.
    template <class T>
    void Setup(const T& value, Property<T>& selected, const std::string& text) {
        ShowText(text);
        Bind(selected | Select([value](const T& current) { return current == value; }),
             [value, &selected](bool) { selected.Set(value); });
    }

private:
    void ShowText(const std::string& text) const;

    Ref<Corvane::SDK::Localization::FontLocalization> _description;
};

}  // namespace Quarro
