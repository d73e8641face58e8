#pragma once

#include "engine/base/Color.h"
#include "engine/graphics/SortingScope.h"

namespace Engine {

// Lets all that is drawn by its object and below count as one: it lies as a whole before or behind others,
// and has a colour and an opacity as a whole.
class SortingGroup : public ComponentOf<SortingGroup, Sortable> {
public:
    static void Describe(Description<SortingGroup>& fields);

    // Laid over the colours of all in it. As it fades, what its parts cover does not shine through.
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
