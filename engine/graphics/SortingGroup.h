#pragma once

#include "engine/graphics/SortingScope.h"

namespace Engine {

// Lets all that is drawn by its object and below count as one: it lies as a whole before or behind others.
class SortingGroup : public ComponentOf<SortingGroup, Sortable> {
public:
    SortingScope& Inside() { return _inside; }

    void Draw(const DrawPass& pass) override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void RegroupBelow();

    SortingScope _inside;
};

}  // namespace Engine
