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
    fields.Add("CellSize", &GridLayout::CellSize)
        .Add("Spacing", &GridLayout::Spacing)
        .Add("Padding", &GridLayout::Padding)
        .Add("Columns", &GridLayout::Columns)
        .Add("Rows", &GridLayout::Rows)
        .Add("Align", &GridLayout::Align);
}

int GridLayout::Count() const {
    int count = 0;
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) count += !IsIgnored(Object().Child(i));
    return count;
}

GridLayout::Table GridLayout::TableNow() const {
    int count = Count();
    if (Columns <= 0 && Rows > 0) return {(count + Rows - 1) / Rows, std::min(Rows, count)};
    int columns = Columns;
    if (columns <= 0) {
        float room = Area().Size().X - Padding.X - Padding.Z;
        columns = static_cast<int>((room + Spacing.X + 0.01f) / std::max(1.0f, CellSize.X + Spacing.X));
    }
    columns = std::max(1, columns);
    return {std::min(columns, count), (count + columns - 1) / columns};
}

UiLengths GridLayout::WantedLengths(UiAxis axis) {
    Table table = TableNow();
    float length = axis == UiAxis::X ? Length(table.Columns, CellSize.X, Spacing.X) + Padding.X + Padding.Z
                                     : Length(table.Rows, CellSize.Y, Spacing.Y) + Padding.Y + Padding.W;
    // Without a fixed number of columns it takes any width.
    if (axis == UiAxis::X && Columns <= 0 && Rows <= 0) return {CellSize.X + Padding.X + Padding.Z, -1, -1};
    return {length, length, -1};
}

void GridLayout::ArrangeChildren(UiAxis axis) {
    Table table = TableNow();
    bool byColumns = Columns <= 0 && Rows > 0;
    int cells = axis == UiAxis::X ? table.Columns : table.Rows;
    float size = Along(CellSize, axis), spacing = Along(Spacing, axis);
    float before = axis == UiAxis::X ? Padding.X : Padding.Y,
          after = axis == UiAxis::X ? Padding.Z : Padding.W;
    float all = Length(cells, size, spacing);
    float start = before + (Along(Area().Size(), axis) - before - after - all) * Along(Align, axis);
    int number = 0;
    for (std::size_t i = 0; i < Object().ChildCount(); ++i) {
        SceneObject& child = Object().Child(i);
        if (IsIgnored(child)) continue;
        int column = byColumns ? number / table.Rows : number % table.Columns;
        int row = byColumns ? number % table.Rows : number / table.Columns;
        int cell = axis == UiAxis::X ? column : table.Rows - 1 - row;
        Place(*UiRect::Of(child), axis, start + static_cast<float>(cell) * (size + spacing), size);
        ++number;
    }
}

}  // namespace Engine
