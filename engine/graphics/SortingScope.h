#pragma once

#include "engine/graphics/Sortable.h"

#include <vector>

namespace Engine {

// Everything that is sorted together: the members of a `SortingGroup` or `SortingRoot`, or everything that is
// in neither.
class SortingScope {
public:
    ~SortingScope();

    void Add(Sortable& member);
    void Remove(Sortable& member);
    // Adds the masks to the queue, then the drawings, which the queue sorts.
    void Draw(const DrawPass& pass);

private:
    // Removing a member leaves a null until the next `Draw`, so that other members keep their indices.
    struct List {
        std::vector<Sortable*> Members;
        bool HasGaps = false;
        void CloseGaps();
    };
    void DrawMasks(const DrawPass& pass);

    List _drawings;
    List _masks;
    // The scope around this one. Null unless this one is being drawn.
    SortingScope* _outer = nullptr;
    // The innermost scope that is being drawn.
    static SortingScope* innermost;
};

}  // namespace Engine
