/*
 * Registers the set of three effect templates as an asset type and gives each of its fields a
 * name.
 */
#include "game/content/items/CharacterFxSet.h"

#include "engine/data/AssetType.h"

namespace Quarro {

REGISTER_ASSET(CharacterFxSet, "worlds/effects");

void CharacterFxSet::Describe(Description<CharacterFxSet>& fields) {
    fields.Add("Shadow", &CharacterFxSet::Shadow)
        .Add("JumpFx", &CharacterFxSet::JumpFx)
        .Add("LandFx", &CharacterFxSet::LandFx);
}

}  // namespace Quarro
