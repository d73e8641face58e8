#pragma once

#include "engine/data/Assets.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

// A template's JSON merged with its bases: each "Base" in it, at any depth, is replaced by the template that
// it names, with the other members applied as changes.
struct TemplateJson {
    Json Merged;
};

template <>
struct AssetLoader<TemplateJson> {
    static constexpr std::string_view Extension = ".json";
    // Throws a `DataError`, for instance if the template is based on itself.
    static std::shared_ptr<TemplateJson> Load(Assets& assets, const std::string& address);
};

// Returns a JSON object's list of this name, or an empty one if it has none.
const Json& ListIn(const Json& json, std::string_view name);
// Returns a JSON object's "Name"; empty if it has none.
std::string NameIn(const Json& json);

}  // namespace Engine
