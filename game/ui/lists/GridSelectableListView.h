#pragma once

#include "engine/base/Vector2Int.h"
#include "game/ui/lists/SelectableListView.h"

namespace Quarro {

// Whether the number of columns or the number of rows is fixed.
NAMED_ENUM(GridConstraintEnum, FixedColumnCount = 0, FixedRowCount = 1)

// A list whose enabled entries form a grid. Disabled entries take up no cell. The grid fills row by row, or
// column by column if the number of rows is fixed. Keys wrap around at the ends of a row or a column.
class GridSelectableListView : public ComponentOf<GridSelectableListView, SelectableListView> {
public:
    static void Describe(Description<GridSelectableListView>& fields);

    void AfterRead(const Json& json);
    void OnStarted() override;

protected:
    void ProcessNavigationInput(SystemInputEnum command) override;

private:
    // The number of enabled entries, and the size of the grid that they fill.
    struct Grid {
        int Count;
        int Columns;
        int Rows;
    };
    Grid CurrentGrid();
    // Return the last column that has an entry in this row, and the last row that has one in this column. The
    // grid's last row or column may be only partly filled.
    int LastColumnOfRow(const Grid& grid, int row) const;
    int LastRowOfColumn(const Grid& grid, int column) const;
    // Convert an index among the enabled entries to a cell in the grid, and back. X counts columns from the
    // left, Y rows from the top.
    Vector2Int CellOf(const Grid& grid, int activeIndex) const;
    int ActiveIndexAt(const Grid& grid, Vector2Int cell) const;
    // Convert an entry's index in the list to its index among the enabled entries, and back.
    int ListIndexToActiveIndex(int index);
    int ActiveIndexToListIndex(int activeIndex);
    bool FillsRowByRow() const { return _constraint == GridConstraintEnum::FixedColumnCount; }

    GridConstraintEnum _constraint = GridConstraintEnum::FixedColumnCount;
    // The fixed number of columns or rows.
    int _fixedCount = 1;
};

}  // namespace Quarro
