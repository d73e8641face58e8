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

// One thing to place, with its picture.
class PlaceableItemSelector : public ComponentOf<PlaceableItemSelector, UiElement> {
public:
    static void Describe(Description<PlaceableItemSelector>& fields);

    // Replaces the item offered before. A click executes the command with the item's id; the command must
    // outlive this.
    void BindTo(const PlaceableItem& item, Command<std::string>& selectCommand);

    void OnDestroyed() override { _binding.Dispose(); }

private:
    Ref<UiImage> _icon;
    Ref<Corvane::SDK::Localization::FontLocalization> _description;
    Subscription _binding;
};

}  // namespace Quarro
