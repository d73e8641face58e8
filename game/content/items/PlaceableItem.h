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

// How those who build levels may change an object. What a level says beyond that is not heeded.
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

    // Not offered by the editors.
    bool ExcludeFromCatalog = false;
    // Where the editors show it.
    std::string Category;
    // What is made of it. Empty for what can't be made yet.
    AssetRef<Template> TemplateRef;
    Quarro::Snapping Snapping;
    PlaceableFeatures Features;

    const std::string& ItemId() const { return ResourceId; }
    std::string_view GetCategory() const {
        return Category.empty() ? DefaultCategory : std::string_view(Category);
    }

    // None if it has no template or that can't be loaded, which the log tells. It stays loaded as long as
    // somebody holds it.
    Task<std::shared_ptr<Template>> LoadTemplate() const;
    // A new object below the parent, or null, likewise.
    Task<SceneObject*> InstantiateTemplate(SceneObject& parent, Container& container) const;
};

}  // namespace Quarro
