/*
 * Describes the fields that all placeable items have in common, and loads or instantiates an
 * item's template. More specific item types include this description in theirs, so a field added
 * here concerns them too. No asset type is registered here.
 */
#include "game/content/items/PlaceableItem.h"

#include "engine/scene/Template.h"
#include "game/content/items/InstantiateTemplate.h"

namespace Quarro {

void Snapping::Describe(Description<Snapping>& fields) {
    fields.Add("X", &Snapping::X).Add("Y", &Snapping::Y);
}

void PlaceableFeatures::Describe(Description<PlaceableFeatures>& fields) {
    fields.Add("FlippableX", &PlaceableFeatures::FlippableX)
        .Add("FlippableY", &PlaceableFeatures::FlippableY)
        .Add("EnableScale", &PlaceableFeatures::EnableScale)
        .Add("EnableRotate", &PlaceableFeatures::EnableRotate)
        .Add("RotateType", &PlaceableFeatures::RotateType);
}

void PlaceableItem::Describe(Description<PlaceableItem>& fields) {
    fields.Include<IdentifiableScriptable>()
        .Add("ExcludeFromCatalog", &PlaceableItem::ExcludeFromCatalog)
        .Add("Category", &PlaceableItem::Category)
        .Add("TemplateRef", &PlaceableItem::TemplateRef)
        .Add("Snapping", &PlaceableItem::Snapping)
        .Add("Features", &PlaceableItem::Features);
}

// The coroutine reads `TemplateRef` from this item, so the item must live until the task has
// finished.
Task<std::shared_ptr<Template>> PlaceableItem::LoadTemplate() const { co_return TemplateRef.TryLoad(); }

Task<SceneObject*> PlaceableItem::InstantiateTemplate(SceneObject& parent, Container& container) const {
    // The namespace must be spelled out: the plain name would find this method itself and hide the
    // free function.
    co_return Quarro::InstantiateTemplate(TemplateRef, parent, container);
}

}  // namespace Quarro
