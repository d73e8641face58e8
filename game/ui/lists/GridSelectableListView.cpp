/*
 * Moves the selection through a grid of the enabled entries. For a key, the selected list index is
 * converted to an index among the enabled entries and then to a cell; the cell is moved, and the
 * result is converted back the same way. The grid is computed anew for each command, so nothing
 * has to be updated when entries change. Separately, a subscription made in `OnStarted` moves the
 * selection off an entry that gets disabled.
 */
#include "game/ui/lists/GridSelectableListView.h"

#include "engine/data/DataError.h"
#include "engine/scene/RegisterComponent.h"
#include "game/input/SystemInputEnum.h"

#include <algorithm>

namespace Quarro {

REGISTER_COMPONENT(GridSelectableListView);

void GridSelectableListView::Describe(Description<GridSelectableListView>& fields) {
    fields.Include<SelectableListView>()
        .Add("Constraint", &GridSelectableListView::_constraint)
        .Add("Count", &GridSelectableListView::_fixedCount);
}

void GridSelectableListView::AfterRead(const Json&) {
    // `CurrentGrid` divides by this count, so zero must not get through.
    if (_fixedCount < 1) throw DataError("a grid needs at least one row or column");
}

GridSelectableListView::Grid GridSelectableListView::CurrentGrid() {
    int activeCount = ListIndexToActiveIndex(Entries().Count());
    int fixed = std::min(_fixedCount, activeCount);
    // Rounds up: 7 entries with a fixed count of 3 give (7 + 2) / 3 = 3 lines, the last with one
    // entry.
    int lineCount = (activeCount + _fixedCount - 1) / _fixedCount;
    return FillsRowByRow() ? Grid{activeCount, fixed, lineCount} : Grid{activeCount, lineCount, fixed};
}

Vector2Int GridSelectableListView::CellOf(const Grid& grid, int activeIndex) const {
    return FillsRowByRow() ? Vector2Int{activeIndex % grid.Columns, activeIndex / grid.Columns}
                           : Vector2Int{activeIndex / grid.Rows, activeIndex % grid.Rows};
}

int GridSelectableListView::ActiveIndexAt(const Grid& grid, Vector2Int cell) const {
    return FillsRowByRow() ? cell.Y * grid.Columns + cell.X : cell.X * grid.Rows + cell.Y;
}

int GridSelectableListView::LastColumnOfRow(const Grid& grid, int row) const {
    Vector2Int lastCell = CellOf(grid, grid.Count - 1);
    if (FillsRowByRow()) return row < lastCell.Y ? grid.Columns - 1 : lastCell.X;
    // When filling by columns, only the last column can be short, so rows below its last entry end
    // one column earlier. With 7 entries in 3 rows, the last entry is at column 2, row 0, so rows
    // 1 and 2 end at column 1.
    return row > lastCell.Y ? grid.Columns - 2 : grid.Columns - 1;
}

int GridSelectableListView::LastRowOfColumn(const Grid& grid, int column) const {
    Vector2Int lastCell = CellOf(grid, grid.Count - 1);
    if (!FillsRowByRow()) return column < lastCell.X ? grid.Rows - 1 : lastCell.Y;
    return column > lastCell.X ? grid.Rows - 2 : grid.Rows - 1;
}

int GridSelectableListView::ListIndexToActiveIndex(int index) {
    int activeIndex = 0;
    // Counts the enabled entries before `index`, so a disabled entry gets the index of the next
    // enabled one. Passing the list's length gives the total.
    for (int i = 0; i < index; ++i) activeIndex += IsEnabled(i) ? 1 : 0;
    return activeIndex;
}

int GridSelectableListView::ActiveIndexToListIndex(int activeIndex) {
    int lastEnabled = 0;
    for (int i = 0; i < Entries().Count(); ++i) {
        if (!IsEnabled(i)) continue;
        lastEnabled = i;
        // If the index is too high, the loop runs out and the last enabled entry is returned, or 0
        // if none is enabled.
        if (activeIndex-- == 0) break;
    }
    return lastEnabled;
}

void GridSelectableListView::ProcessNavigationInput(SystemInputEnum command) {
    Grid grid = CurrentGrid();
    if (grid.Count == 0) return;
    // A disabled selected entry with no enabled one after it converts to `grid.Count`, which is
    // one too high.
    int selected = std::min(ListIndexToActiveIndex(Selection.Value().Index), grid.Count - 1);
    Vector2Int cell = CellOf(grid, selected);
    int right = LastColumnOfRow(grid, cell.Y), bottom = LastRowOfColumn(grid, cell.X);
    switch (command) {
        case SystemInputEnum::NavigationLeft:
            cell.X = cell.X > 0 ? cell.X - 1 : right;
            break;
        case SystemInputEnum::NavigationRight:
            cell.X = cell.X < right ? cell.X + 1 : 0;
            break;
        case SystemInputEnum::NavigationUp:
            cell.Y = cell.Y > 0 ? cell.Y - 1 : bottom;
            break;
        case SystemInputEnum::NavigationDown:
            cell.Y = cell.Y < bottom ? cell.Y + 1 : 0;
            break;
        default:
            return;
    }
    Selection.Set(SelectionInfo::FromNavigation(ActiveIndexToListIndex(ActiveIndexAt(grid, cell))));
}

void GridSelectableListView::OnStarted() {
    // If the selected entry has been disabled, select the next enabled entry. If none follows, select the
    // last enabled entry.
    EnabledCount()
        .Subscribe([this](int count) {
            int index = Selection.Value().Index;
            // With entries 0 and 3 enabled and the selected entry 1 just disabled, one enabled
            // entry precedes it, and index 1 among the enabled entries is entry 3. If nothing is
            // enabled, the selection stays.
            if (count > 0 && !IsEnabled(index))
                Selection.Set(SelectionInfo::NoSource(ActiveIndexToListIndex(ListIndexToActiveIndex(index))));
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
