/*
 * Draws the members of its own scope between the beginning and end of a group in the render queue.
 * When switched on or off, it makes the active members below it search for their scope again.
 */
#include "engine/graphics/SortingGroup.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(SortingGroup);

void SortingGroup::Describe(Description<SortingGroup>& fields) {
    fields.Include<Sortable>().Add("Color", &SortingGroup::Color);
}

void SortingGroup::Draw(const DrawPass& pass) {
    // A fully transparent group skips its members altogether.
    if (Color.A <= 0) return;
    pass.Queue.BeginGroup(SortingOrder, Object().Position().Z, Color);
    _innerScope.Draw(pass);
    pass.Queue.EndGroup();
}

void SortingGroup::OnEnabled() { UpdateMemberScopes(); }

void SortingGroup::OnDisabled() { UpdateMemberScopes(); }

void SortingGroup::UpdateMemberScopes() {
    Object().ForEachBelow<Sortable>(false, [this](Sortable& member) {
        if (&member != this && member.IsActive()) member.UpdateScope();
    });
}

}  // namespace Engine
