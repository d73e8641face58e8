#pragma once

#include "engine/data/AssetField.h"
#include "engine/flow/Task.h"
#include "game/app/databases/IdentifiableScriptable.h"
#include "game/app/values/Snapping.h"

#include <string_view>

namespace Engine {
class Container;
class SceneObject;
class Template;
}  // namespace Engine

namespace Quarro {

NAMED_ENUM(RotateTypeEnum, Free = 0, Orthogonal = 1)

// How the editors may change an object. If an object's record contains changes that aren't allowed, they are
// ignored.
struct PlaceableFeatures {
    static void Describe(Description<PlaceableFeatures>& fields);

    bool FlippableX = false;
    bool FlippableY = false;
    bool EnableScale = false;
    bool EnableRotate = false;
    RotateTypeEnum RotateType = RotateTypeEnum::Free;
};

// Something that can be placed in a level or on a map.
struct PlaceableItem : IdentifiableScriptable {
    static constexpr std::string_view DefaultCategory = "Default";
    static void Describe(Description<PlaceableItem>& fields);

    // Whether the editors leave the item out.
    bool ExcludeFromCatalog = false;
    // The category in which the editors show the item.
    std::string Category;
    // The template for objects of this item. If empty, the item can't be placed.
    AssetRef<Template> TemplateRef;
    Quarro::Snapping Snapping;
    PlaceableFeatures Features;

    const std::string& ItemId() const { return ResourceId; }
    std::string_view GetCategory() const {
        return Category.empty() ? DefaultCategory : std::string_view(Category);
    }

    // Null if the item has no template, or if loading it fails, which is logged. The template stays loaded
    // for as long as somebody holds it.
    Task<std::shared_ptr<Template>> LoadTemplate() const;
    // Creates an object from the template, as a child of `parent`. Null if `LoadTemplate` would return null.
    Task<SceneObject*> InstantiateTemplate(SceneObject& parent, Container& container) const;
};

}  // namespace Quarro
