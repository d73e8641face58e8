/*
 * Registers the list of preprocessor symbols as an asset, in which each symbol is an object with
 * the single field "Define".
 */
#include "game/services/appmodules/DefineAsset.h"

#include "engine/data/AssetType.h"

namespace Corvane::AppModules {

REGISTER_ASSET(DefineAsset, "Settings/DefineAsset");

void DefineWrapper::Describe(Description<DefineWrapper>& fields) {
    fields.Add("Define", &DefineWrapper::Define);
}

void DefineAsset::Describe(Description<DefineAsset>& fields) { fields.Add("Defines", &DefineAsset::Defines); }

}  // namespace Corvane::AppModules
