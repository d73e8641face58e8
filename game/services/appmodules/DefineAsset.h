#pragma once

#include "engine/data/Description.h"
#include "game/Namespaces.h"

#include <string>
#include <vector>

namespace Corvane::AppModules {

// A compiler symbol.
struct DefineWrapper {
    static void Describe(Description<DefineWrapper>& fields);
    const std::string& ToString() const { return Define; }

    std::string Define;
};

// The compiler symbols that an editor offers. An asset.
class DefineAsset final {
public:
    static void Describe(Description<DefineAsset>& fields);

    // The preference in which an editor stores the symbols that are set, joined by the separator.
    static constexpr const char* PrefsKey = "__APPMODULES_DEFINES";
    static constexpr char Separator = ';';

    std::vector<DefineWrapper> Defines;
};

}  // namespace Corvane::AppModules
