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
//         "Base": "objects/switches/Door",               the template to start from
//         "Name": "Gate", "Layer": "World", "Active": true,
//         "Position": [0, 1, 0], "Rotation": 90, "Scale": [1, 1],
//         "Components": [{"Type": "Door", "Enabled": true, "Speed": 1.5}],
//         "Children": [{"Name": "Leaf"}, {"Name": "Lamp", "New": true, "Base": "objects/decor/Lamp"}]
//     }
//
// All members are optional, except for a component's "Type". If there is a "Base", the other members change
// it:
// - A component changes the base's component of the same type, or is added if the base has none. If an object
//   has several components of a type, "Id" tells them apart.
// - A child changes the base's child of the same name. To add a child instead, set "New": true, which puts it
//   last, or "New": "Leaf", which puts it before "Leaf".
// - A component or child with "Remove": true is removed from the base.
class Template {
public:
    // Throws a `DataError` that names the field and the reason.
    explicit Template(const Json& json);
    ~Template();

    // The root of the tree. Templates aren't in a world, so none of their objects is active.
    const SceneObject& Root() const { return *_root; }

    // Creates a copy as the last child of `parent`. The container wires all of the copy's components before
    // they become active.
    SceneObject& Instantiate(SceneObject& parent, Container& container) const;

private:
    std::unique_ptr<SceneObject> _root;
};

// Loads templates as assets, merged with their bases (see `TemplateJson`).
template <>
struct AssetLoader<Template> {
    static constexpr std::string_view Extension = ".json";
    static std::shared_ptr<Template> Load(Assets& assets, const std::string& address);
};

}  // namespace Engine
