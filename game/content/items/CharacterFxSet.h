#pragma once

#include "engine/data/AssetField.h"
#include "game/Namespaces.h"

namespace Engine {
class Template;
}

namespace Quarro {

// The effects at Pelko's feet in a world. An asset.
struct CharacterFxSet {
    static void Describe(Description<CharacterFxSet>& fields);

    AssetRef<Template> Shadow;
    AssetRef<Template> JumpFx;
    AssetRef<Template> LandFx;
};

}  // namespace Quarro
