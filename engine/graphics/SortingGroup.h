#pragma once

#include "engine/base/Color.h"
#include "engine/graphics/SortingScope.h"

namespace Engine {

// Makes everything drawn by its object and those below it count as one: it is in front of or behind others,
// tinted and faded as a whole.
class SortingGroup : public ComponentOf<SortingGroup, Sortable> {
public:
    static void Describe(Description<SortingGroup>& fields);

    // Tints everything in it. When it fades, covered parts don't show through.
    Engine::Color Color;

    SortingScope& Inside() { return _inside; }

    void Draw(const DrawPass& pass) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void RegroupBelow();

    SortingScope _inside;
};

}  // namespace Engine
