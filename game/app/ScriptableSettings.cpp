/*
 * Turns qualified type names into dotted asset names in one pass.
 */
#include "game/app/ScriptableSettings.h"

namespace Corvane::SDK::Core {

std::string SettingsAssetName(std::string_view typeName) {
    std::string name;
    for (std::size_t i = 0; i < typeName.size(); ++i) {
        // Skips the first colon of a pair; the second becomes the dot, so "A::B" gives "A.B".
        if (typeName.substr(i, 2) == "::") ++i;
        name += typeName[i] == ':' ? '.' : typeName[i];
    }
    return name;
}

}  // namespace Corvane::SDK::Core
