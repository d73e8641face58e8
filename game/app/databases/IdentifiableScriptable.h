#pragma once

#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "game/Namespaces.h"

#include <memory>
#include <string>

namespace Quarro {

// Base of content with an id, such as stages and boosts. Levels and most saved records refer to
// content by its `ResourceId`.
struct IdentifiableScriptable {
    static void Describe(Description<IdentifiableScriptable>& fields);
    virtual ~IdentifiableScriptable() = default;

    std::string ResourceId;
    // The text keys of the item's name and description.
    std::string TranslationKey;
    std::string TranslationKeyDesc;
    // Only loaded when it is shown, because a level needs few of these icons.
    AssetRef<Sprite> Icon;
};

}  // namespace Quarro
