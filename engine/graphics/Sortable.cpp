/*
 * Lists a drawing in the nearest sorting scope around it. Enabling it or changing its parent
 * searches for the scope anew, and disabling it ends the listing.
 */
#include "engine/graphics/Sortable.h"

#include "engine/data/Describe.h"
#include "engine/graphics/RenderSystem.h"
#include "engine/graphics/SortingGroup.h"
#include "engine/graphics/SortingRoot.h"

namespace Engine {

void Sortable::Describe(Description<Sortable>& fields) {
    fields.Add("SortingOrder", &Sortable::SortingOrder);
}

void Sortable::OnEnabled() { UpdateScope(); }

void Sortable::OnDisabled() {
    if (_scope) _scope->Remove(*this);
}

void Sortable::OnParentChanged() {
    if (IsActive()) UpdateScope();
}

void Sortable::UpdateScope() {
    SortingScope* scope = nullptr;
    // Starts at the object itself, so a group also takes in drawings beside it. On one object, an
    // active group takes precedence over a root.
    for (SceneObject* object = &Object(); object && !scope; object = object->Parent()) {
        SortingGroup* group = object->Get<SortingGroup>();
        // A group is itself a member of the group around it.
        if (group && group->IsActive() && group != this) {
            scope = &group->InnerScope();
        } else if (auto* root = object->Get<SortingRoot>()) {
            scope = &root->InnerScope;
        }
    }
    if (!scope) scope = &GetWorld().System<RenderSystem>().UngroupedScope();
    // Without a change, the drawing keeps its place in the list.
    if (scope == _scope) return;
    if (_scope) _scope->Remove(*this);
    scope->Add(*this);
}

}  // namespace Engine
