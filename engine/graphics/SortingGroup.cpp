#include "engine/graphics/SortingGroup.h"

#include "engine/scene/RegisterComponent.h"

namespace Engine {

REGISTER_COMPONENT(SortingGroup);

void SortingGroup::Draw(const DrawPass& pass) {
    pass.Queue.BeginGroup(SortingOrder, Object().Position().Z);
    _inside.Draw(pass);
    pass.Queue.EndGroup();
}

void SortingGroup::OnEnabled() { RegroupBelow(); }

void SortingGroup::OnDisabled() { RegroupBelow(); }

void SortingGroup::RegroupBelow() {
    Object().ForEach<Sortable>(false, [this](Sortable& member) {
        if (&member != this && member.IsActive()) member.FindScope();
    });
}

}  // namespace Engine
