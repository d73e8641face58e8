#pragma once

#include "engine/graphics/Sortable.h"

#include <vector>

namespace Engine {

// Everything that is sorted together: the members of one sorting group, or all that are in none.
class SortingScope {
public:
    ~SortingScope();

    void Add(Sortable& member);
    void Remove(Sortable& member);
    // Draws the members in the order in which they were added.
    void Draw(const DrawPass& pass);

private:
    // Removed members are null until the next `Draw`, so that the others keep their order.
    struct List {
        std::vector<Sortable*> Members;
        bool HasGaps = false;
        void CloseGaps();
    };
    void DrawMasks(const DrawPass& pass);

    List _drawings;
    List _masks;
    // The scope around this one, while it is being drawn.
    SortingScope* _outer = nullptr;
    // The innermost scope that is being drawn.
    static SortingScope* innermost;
};

}  // namespace Engine
