#pragma once

#include "engine/data/AssetField.h"
#include "game/Namespaces.h"

namespace Engine {
class Template;
}

namespace Quarro {

// The effects at Pelko's feet, which differ from world to world. An asset.
struct CharacterFxSet {
    static void Describe(Description<CharacterFxSet>& fields);

    AssetRef<Template> Shadow;
    AssetRef<Template> JumpFx;
    AssetRef<Template> LandFx;
};

}  // namespace Quarro
