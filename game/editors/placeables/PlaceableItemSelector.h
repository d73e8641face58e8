#pragma once

#include "engine/flow/Command.h"
#include "engine/ui/UiElement.h"
#include "game/Namespaces.h"

#include <string>

namespace Engine {
class UiImage;
}
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

struct PlaceableItem;

// A button for one item that can be placed. Shows the item's icon, and its name if the button has a label.
class PlaceableItemSelector : public ComponentOf<PlaceableItemSelector, UiElement> {
public:
    static void Describe(Description<PlaceableItemSelector>& fields);

    // Shows this item instead of any previous one. A click executes the command with the item's id; the
    // command must outlive the button.
    void BindTo(const PlaceableItem& item, Command<std::string>& selectCommand);

    void OnDestroyed() override { _binding.Dispose(); }

private:
    Ref<UiImage> _icon;
    Ref<Corvane::SDK::Localization::FontLocalization> _description;
    Subscription _binding;
};

}  // namespace Quarro
