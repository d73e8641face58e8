#pragma once

#include "engine/graphics/Sortable.h"

#include <vector>

namespace Engine {

// Everything that is sorted together: the members of a `SortingGroup` or `SortingRoot`, or everything outside
// them.
class SortingScope {
public:
    ~SortingScope();

    void Add(Sortable& member);
    void Remove(Sortable& member);
    // Passes the masks to the queue, then the drawings in the order in which they were added.
    void Draw(const DrawPass& pass);

private:
    // Removing a member leaves a null until the next `Draw`, so that the others keep their indices.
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
