#pragma once

#include "engine/data/Assets.h"

#include <string>
#include <string_view>

namespace Engine {

// A template's JSON with what it builds on: each "Base" in it, at every depth, is replaced by the template
// that it names, as the rest changes it. Throws a `DataError` if one builds on itself.
Json ReadTemplate(const Assets& assets, const std::string& address);

// Takes `changes` over `base`, as a template does with the one that it builds on.
Json MergeTemplates(const Json& base, const Json& changes);

// The object's list of that name; an empty one if it has none.
const Json& ListIn(const Json& json, std::string_view name);

}  // namespace Engine
