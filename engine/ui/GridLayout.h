#pragma once

#include "engine/base/Vector4.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

// Arranges its object's children in cells of equal size, from the top left: row by row, or column by column
// if only the number of rows is set.
class GridLayout : public ComponentOf<GridLayout, LayoutGroup> {
public:
    static void Describe(Description<GridLayout>& fields);

    UiLengths WantedLengths(UiAxis axis) override;
    void ArrangeChildren(UiAxis axis) override;

private:
    struct CellCounts {
        int Columns, Rows;
    };
    CellCounts CountCells() const;
    int CountChildren() const;

    Vector2 _cellSize{100, 100};
    Vector2 _spacing;
    // Left, bottom, right, top.
    Vector4 _padding;
    // 0 means as many as fit the width, unless `_rows` is set.
    int _columns = 0;
    // 0 means as many as needed. Ignored if `_columns` is set.
    int _rows = 0;
    // Where the cells as a whole are placed in the free space, from (0, 0) lower left to (1, 1) upper right.
    Vector2 _align{0, 1};
};

}  // namespace Engine
