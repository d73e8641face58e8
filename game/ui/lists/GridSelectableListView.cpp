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
    if (_fixedCount < 1) throw DataError("a grid needs at least one row or column");
}

GridSelectableListView::Table GridSelectableListView::CurrentTable() {
    int activeCount = ListIndexToActiveIndex(Entries().Count());
    int fixed = std::min(_fixedCount, activeCount);
    int lineCount = (activeCount + _fixedCount - 1) / _fixedCount;
    return FillsRowByRow() ? Table{activeCount, fixed, lineCount} : Table{activeCount, lineCount, fixed};
}

Vector2Int GridSelectableListView::CellOf(const Table& table, int activeIndex) const {
    return FillsRowByRow() ? Vector2Int{activeIndex % table.Columns, activeIndex / table.Columns}
                           : Vector2Int{activeIndex / table.Rows, activeIndex % table.Rows};
}

int GridSelectableListView::ActiveIndexAt(const Table& table, Vector2Int cell) const {
    return FillsRowByRow() ? cell.Y * table.Columns + cell.X : cell.X * table.Rows + cell.Y;
}

int GridSelectableListView::LastColumnOfRow(const Table& table, int row) const {
    Vector2Int last = CellOf(table, table.Count - 1);
    if (FillsRowByRow()) return row < last.Y ? table.Columns - 1 : last.X;
    return row > last.Y ? table.Columns - 2 : table.Columns - 1;
}

int GridSelectableListView::LastRowOfColumn(const Table& table, int column) const {
    Vector2Int last = CellOf(table, table.Count - 1);
    if (!FillsRowByRow()) return column < last.X ? table.Rows - 1 : last.Y;
    return column > last.X ? table.Rows - 2 : table.Rows - 1;
}

int GridSelectableListView::ListIndexToActiveIndex(int index) {
    int activeIndex = 0;
    for (int i = 0; i < index; ++i) activeIndex += IsEnabled(i) ? 1 : 0;
    return activeIndex;
}

int GridSelectableListView::ActiveIndexToListIndex(int activeIndex) {
    int last = 0;
    for (int i = 0; i < Entries().Count(); ++i) {
        if (!IsEnabled(i)) continue;
        last = i;
        if (activeIndex-- == 0) break;
    }
    return last;
}

void GridSelectableListView::ProcessNavigationInput(SystemInputEnum command) {
    Table table = CurrentTable();
    if (table.Count == 0) return;
    int selected = std::min(ListIndexToActiveIndex(Selection.Value().Index), table.Count - 1);
    Vector2Int cell = CellOf(table, selected);
    int right = LastColumnOfRow(table, cell.Y), bottom = LastRowOfColumn(table, cell.X);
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
    Selection.Set(SelectionInfo::FromNavigation(ActiveIndexToListIndex(ActiveIndexAt(table, cell))));
}

void GridSelectableListView::OnStarted() {
    // If the selected entry has been disabled, select the next enabled entry. If none follows, select the
    // last enabled entry.
    EnabledCount()
        .Subscribe([this](int count) {
            int index = Selection.Value().Index;
            if (count > 0 && !IsEnabled(index))
                Selection.Set(SelectionInfo::NoSource(ActiveIndexToListIndex(ListIndexToActiveIndex(index))));
        })
        .AddTo(UntilDestroyed);
}

}  // namespace Quarro
