#pragma once

#include "engine/data/AssetField.h"
#include "engine/graphics/Sprite.h"
#include "game/Namespaces.h"

#include <memory>
#include <string>

namespace Quarro {

// Base of every piece of content. Saved games and levels know it by its id only.
struct IdentifiableScriptable {
    static void Describe(Description<IdentifiableScriptable>& fields);
    virtual ~IdentifiableScriptable() = default;

    std::string ResourceId;
    // Of its name and of its description.
    std::string TranslationKey;
    std::string TranslationKeyDesc;
    // Read when it is shown: a level needs few of those that its world has.
    AssetRef<Sprite> Icon;
};

}  // namespace Quarro
