#include "engine/ui/GridLayout.h"

#include "engine/scene/RegisterComponent.h"

#include <algorithm>

namespace Engine {

REGISTER_COMPONENT(GridLayout);

namespace {

float Length(int cells, float size, float spacing) {
    return cells > 0 ? static_cast<float>(cells) * (size + spacing) - spacing : 0;
}

}  // namespace

void GridLayout::Describe(Description<GridLayout>& fields) {
    fields.Add("CellSize", &GridLayout::_cellSize)
        .Add("Spacing", &GridLayout::_spacing)
        .Add("Padding", &GridLayout::_padding)
        .Add("Columns", &GridLayout::_columns)
        .Add("Rows", &GridLayout::_rows)
        .Add("Align", &GridLayout::_align);
}

int GridLayout::CountChildren() const {
    int count = 0;
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) count += !IsIgnored(Object().Child(i));
    return count;
}

GridLayout::CellCounts GridLayout::CountCells() const {
    int count = CountChildren();
    if (_columns <= 0 && _rows > 0) return {(count + _rows - 1) / _rows, std::min(_rows, count)};
    int columns = _columns;
    if (columns <= 0) {
        float availableWidth = Area().Size().X - _padding.X - _padding.Z;
        columns = static_cast<int>((availableWidth + _spacing.X + 0.01f) /
                                   std::max(1.0f, _cellSize.X + _spacing.X));
    }
    columns = std::max(1, columns);
    return {std::min(columns, count), (count + columns - 1) / columns};
}

UiLengths GridLayout::WantedLengths(UiAxis axis) {
    CellCounts counts = CountCells();
    float length = axis == UiAxis::X
                       ? Length(counts.Columns, _cellSize.X, _spacing.X) + _padding.X + _padding.Z
                       : Length(counts.Rows, _cellSize.Y, _spacing.Y) + _padding.Y + _padding.W;
    // If neither columns nor rows are fixed, the grid fits any width from one column up.
    if (axis == UiAxis::X && _columns <= 0 && _rows <= 0)
        return {_cellSize.X + _padding.X + _padding.Z, -1, -1};
    return {length, length, -1};
}

void GridLayout::ArrangeChildren(UiAxis axis) {
    CellCounts counts = CountCells();
    bool fillsColumns = _columns <= 0 && _rows > 0;
    int cells = axis == UiAxis::X ? counts.Columns : counts.Rows;
    float size = ValueAlong(_cellSize, axis), spacing = ValueAlong(_spacing, axis);
    float startPadding = axis == UiAxis::X ? _padding.X : _padding.Y,
          endPadding = axis == UiAxis::X ? _padding.Z : _padding.W;
    float totalLength = Length(cells, size, spacing);
    float start = startPadding + (ValueAlong(Area().Size(), axis) - startPadding - endPadding - totalLength) *
                                     ValueAlong(_align, axis);
    int index = 0;
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        SceneObject& child = Object().Child(i);
        if (IsIgnored(child)) continue;
        int column = fillsColumns ? index / counts.Rows : index % counts.Columns;
        int row = fillsColumns ? index % counts.Rows : index / counts.Columns;
        int cell = axis == UiAxis::X ? column : counts.Rows - 1 - row;
        Place(*UiRect::Of(child), axis, start + static_cast<float>(cell) * (size + spacing), size);
        ++index;
    }
}

}  // namespace Engine
