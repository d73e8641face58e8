#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Corvane::AppModules {

// A preprocessor symbol.
struct DefineWrapper {
    static void Describe(Description<DefineWrapper>& fields);
    const std::string& ToString() const { return Define; }

    std::string Define;
};

// The preprocessor symbols that an external tool offers to developers. The game itself doesn't use them. An
// asset.
class DefineAsset final {
public:
    static void Describe(Description<DefineAsset>& fields);

    // The preference in which that tool stores the chosen symbols, joined by `Separator`.
    static constexpr const char* PrefsKey = "__APPMODULES_DEFINES";
    static constexpr char Separator = ';';

    std::vector<DefineWrapper> Defines;
};

}  // namespace Corvane::AppModules
