#pragma once

#include "engine/base/Color.h"
#include "engine/graphics/SortingScope.h"

namespace Engine {

// Groups everything drawn by its object and the object's descendants: the group is sorted, tinted and faded
// as one drawing.
class SortingGroup : public ComponentOf<SortingGroup, Sortable> {
public:
    static void Describe(Description<SortingGroup>& fields);

    // Tints everything in the group. When the group fades, covered parts don't show through.
    Engine::Color Color;

    SortingScope& InnerScope() { return _innerScope; }

    void Draw(const DrawPass& pass) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void UpdateMemberScopes();

    SortingScope _innerScope;
};

}  // namespace Engine
