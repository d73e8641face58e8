#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Corvane::AppModules {

// A symbol for the compiler.
struct DefineWrapper {
    static void Describe(Description<DefineWrapper>& fields);
    const std::string& ToString() const { return Define; }

    std::string Define;
};

// The symbols that an editor lets one choose from. An asset.
class DefineAsset final {
public:
    static void Describe(Description<DefineAsset>& fields);

    // Where an editor remembers those that are set, with the separator between them.
    static constexpr const char* PrefsKey = "__APPMODULES_DEFINES";
    static constexpr char Separator = ';';

    std::vector<DefineWrapper> Defines;
};

}  // namespace Corvane::AppModules
