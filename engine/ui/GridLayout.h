#pragma once

#include "engine/base/Vector4.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

// Puts its object's children into cells of one size, row by row from the top left.
class GridLayout : public ComponentOf<GridLayout, LayoutGroup> {
public:
    static void Describe(Description<GridLayout>& fields);

    Vector2 CellSize{100, 100};
    Vector2 Spacing;
    // Left, bottom, right, top.
    Vector4 Padding;
    // How many columns it has, or how many rows: then it fills column by column. Both 0: as many columns as
    // its width has room for.
    int Columns = 0;
    int Rows = 0;
    // Where all cells together lie in the room that they leave, from (0, 0) lower left to (1, 1) upper right.
    Vector2 Align{0, 1};

    UiLengths WantedLengths(UiAxis axis) override;
    void ArrangeChildren(UiAxis axis) override;

private:
    struct Table {
        int Columns, Rows;
    };
    Table TableNow() const;
    int Count() const;
};

}  // namespace Engine
