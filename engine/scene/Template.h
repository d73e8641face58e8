#pragma once

#include "engine/data/Assets.h"
#include "engine/scene/Copies.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

// A tree of objects with components and their values, from which copies are made. In JSON:
//
//     {
//         "Base": "objects/switches/Mechanic",           built on this one; what follows changes it
//         "Name": "Door", "Layer": "World", "Active": true,
//         "Position": [0, 1, 0], "Rotation": 90, "Scale": [1, 1],
//         "Components": [{"Type": "Door", "Speed": 1.5}],
//         "Children": [{"Name": "Leaf"}, {"Name": "Lamp", "Base": "objects/decor/Lamp"}]
//     }
//
// All members may be left out. A component changes the one of the same type that the base has; if an object
// has several of a type, "Id" tells them apart. A child changes the base's child of the same name; where
// there are any, a further one says "New": true, which puts it after them, or "New": "Leaf", before that one.
// "Remove" true takes either away.
class Template {
public:
    // Throws a `DataError` that names field and reason.
    explicit Template(const Json& json);
    ~Template();

    const SceneObject& Pattern() const { return *_pattern; }

    // Makes a copy below `parent`. The container wires its components first; then, if it is active there, it
    // begins to live.
    SceneObject& Instantiate(SceneObject& parent, Container& container) const;

private:
    std::unique_ptr<SceneObject> _pattern;
};

// Templates as assets: "Base" members are replaced by what they name, at every depth.
template <>
struct AssetKind<Template> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<Template> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
