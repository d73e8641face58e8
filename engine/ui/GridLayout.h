#pragma once

#include "engine/base/Vector4.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

// Puts its object's children into cells of one size, row by row from the top left.
class GridLayout : public ComponentOf<GridLayout, LayoutGroup> {
public:
    static void Describe(Description<GridLayout>& fields);

    UiLengths WantedLengths(UiAxis axis) override;
    void ArrangeChildren(UiAxis axis) override;

private:
    struct Table {
        int Columns, Rows;
    };
    Table TableNow() const;
    int Count() const;

    Vector2 _cellSize{100, 100};
    Vector2 _spacing;
    // Left, bottom, right, top.
    Vector4 _padding;
    // How many columns it has, or how many rows: then it fills column by column. Both 0: as many columns as
    // its width has room for.
    int _columns = 0;
    int _rows = 0;
    // Where all cells together lie in the room that they leave, from (0, 0) lower left to (1, 1) upper right.
    Vector2 _align{0, 1};
};

}  // namespace Engine
