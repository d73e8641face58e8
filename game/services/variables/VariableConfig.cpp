/*
 * Makes remote variables loadable as assets from JSON files. The registrations tie each type name
 * to a class, and Load reads a file into the matching class, then names the result after its
 * address. A failed read passes on the error with the file's path added.
 */
#include "game/services/variables/VariableConfig.h"

#include "engine/data/AssetType.h"
#include "engine/data/DataError.h"
#include "engine/data/TypeRegistry.h"

namespace RemoteVariables::Variables {

REGISTER_ASSET(VariableConfig, "Settings/Variables");

// The text is what a file gives as its "type", so changing it breaks the files that use it.
REGISTER_TYPE(VariableConfig, IntVariableConfig, "IntVariableConfig");
REGISTER_TYPE(VariableConfig, FloatVariableConfig, "FloatVariableConfig");
REGISTER_TYPE(VariableConfig, BoolVariableConfig, "BoolVariableConfig");
REGISTER_TYPE(VariableConfig, ControlTypeVariableConfig, "ControlTypeVariableConfig");
REGISTER_TYPE(VariableConfig, FogTypeVariableConfig, "FogTypeVariableConfig");
REGISTER_TYPE(VariableConfig, ExtraRewardVariableConfig, "ExtraRewardVariableConfig");
REGISTER_TYPE(VariableConfig, JetpackControlTypeVariableConfig, "JetpackControlTypeVariableConfig");
REGISTER_TYPE(VariableConfig, SkipLevelOptionVariableConfig, "SkipLevelOptionVariableConfig");

}  // namespace RemoteVariables::Variables

namespace Engine {

using RemoteVariables::Variables::VariableConfig;

std::shared_ptr<VariableConfig> AssetLoader<VariableConfig>::Load(Assets& assets,
                                                                  const std::string& address) {
    std::unique_ptr<VariableConfig> config;
    FieldContext context(true);
    try {
        FieldKind<std::unique_ptr<VariableConfig>>::Read(config, assets.ReadJson(address), context);
    } catch (DataError& error) {
        error.PrependFile(assets.PathOf(address, Extension));
        throw;
    }
    if (!config) throw DataError(address + " describes no variable");
    // "Settings/Variables/Speed" gives "Speed". Without a slash, rfind returns npos, and adding 1
    // wraps to 0, which keeps the whole address.
    config->Name = address.substr(address.rfind('/') + 1);
    return config;
}

}  // namespace Engine
