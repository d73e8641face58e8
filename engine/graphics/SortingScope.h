#pragma once

#include "engine/graphics/Sortable.h"

#include <vector>

namespace Engine {

// What is sorted together: all that is in one sorting group, or in none.
class SortingScope {
public:
    ~SortingScope();

    void Add(Sortable& member);
    void Remove(Sortable& member);
    // In the order in which they came.
    void Draw(const DrawPass& pass);

private:
    // Those that left are null until the next drawing, so that the others keep their order.
    struct List {
        std::vector<Sortable*> Members;
        bool HasGaps = false;
        void Close();
    };
    void DrawMasks(const DrawPass& pass);

    List _drawings;
    List _masks;
    // The scope around, while it is being drawn.
    SortingScope* _outer = nullptr;
    static SortingScope* drawn;
};

}  // namespace Engine
