/*
 * Pins down the grid arithmetic with worked values: conversion between points, cells and indices,
 * clamping, collecting covered cells, snapping and rotating, and the corners of an isometric
 * frame. Cells are centred on whole numbers, so their borders lie at halves, and many of the
 * values sit on or just beside a border.
 */
#include "game/app/tools/CameraUtils.h"
#include "game/app/tools/CellUtils.h"
#include "game/app/tools/VectorExtensions.h"

#include <string>

#include <gtest/gtest.h>

using namespace Quarro;
using namespace Quarro::Utils;

namespace {

// Writes cells in list order as the first letter of the type and the position, such as "L0,3 ", so
// that order and duplicates show up in a comparison.
std::string Text(const std::vector<ObjectCell>& cells) {
    std::string text;
    for (const ObjectCell& cell : cells)
        text += EnumText(cell.Type)[0] + std::to_string(cell.X) + "," + std::to_string(cell.Y) + " ";
    return text;
}

}  // namespace

TEST(CellUtils, ConvertsBetweenPointsCellsAndIndices) {
    // Halves are rounded to the nearest even number.
    for (auto [point, cell] : {std::pair<Vector3, Vector2Int>{{0.5f, 1.5f, 7}, {0, 2}},
                               {{-0.5f, 2.5f, 0}, {0, 2}},
                               {{-1.5f, 0.49f, 0}, {-2, 0}}}) {
        EXPECT_EQ(CellUtils::WorldToSquareCell(point), cell) << point.X;
    }
    // The values fit x = (X - Y) / 2, while y grows equally with X and Y.
    EXPECT_EQ(CellUtils::IsometricSpaceToWorld(Vector2Int{2, 0}), Vector3(1, 0.5305555f));
    EXPECT_EQ(CellUtils::IsometricSpaceToWorld(Vector2Int{1, 1}), Vector3(0, 0.5305555f));
    for (Vector2Int cell : {Vector2Int{2, 0}, {1, 1}, {-40, 73}, {999, -1}})
        EXPECT_EQ(CellUtils::WorldToIsometricCell(CellUtils::IsometricSpaceToWorld(cell)), cell);
    // Cells are numbered row by row: 2 * 10 + 3 = 23.
    EXPECT_EQ(CellUtils::CellToIndex({10, 5}, {3, 2}), 23);
    EXPECT_EQ(CellUtils::IndexToCell({10, 5}, 23), Vector2Int(3, 2));
}

TEST(CellUtils, ClampsToTheGrid) {
    EXPECT_EQ(CellUtils::ClampToGrid(Vector2Int{-3, 12}, {10, 10}), Vector2Int(0, 9));
    // Points stay 0.1 inside the outer borders at -0.5 and 9.5, so they still round to cells 0 and
    // 9.
    EXPECT_EQ(CellUtils::ClampToGrid(Vector2{-1, 9.7f}, {10, 10}), Vector2(-0.4f, 9.4f));
    EXPECT_EQ(CellUtils::ClampToInfiniteGrid(Vector2Int{INT_MAX, -1}), Vector2Int(INT_MAX - 1, 0));
    EXPECT_EQ(CellUtils::ClampToInfiniteGrid(Vector2{5000, -1}), Vector2(5000, -0.4f));
}

TEST(CellUtils, CollectsCoveredCellsAndFillsHoles) {
    std::vector<ObjectCell> cells;
    CellUtils::AddCellsInRect(ObjectCellEnum::Linked, cells, {0, 0},
                              Rect::MinMax({-0.5f, -0.5f}, {0.5f, 0.5f}));
    EXPECT_EQ(Text(cells), "L0,0 ");
    // Reaching 0.02 past the border is enough to add cell 1,0, whereas ending exactly on it was
    // not. Cell 0,0 is already listed and keeps its type.
    CellUtils::AddCellsInRect(ObjectCellEnum::Base, cells, {0, 0},
                              Rect::MinMax({-0.5f, -0.5f}, {0.52f, 0.5f}));
    EXPECT_EQ(Text(cells), "L0,0 B1,0 ");

    cells.clear();
    // The point is 0.05 from the border, so the neighbour is added too. The second pass must add
    // nothing.
    for (int time = 0; time < 2; ++time)
        CellUtils::AddCellsAroundPoint(ObjectCellEnum::Linked, cells, {0, 0}, {0.45f, 0});
    EXPECT_EQ(Text(cells), "L0,0 L1,0 ");

    // Gaps are filled along a shared column or row, not diagonally, and new cells go to the end.
    // Between the Base and the Linked cell, the filling is Base.
    cells = {{ObjectCellEnum::Base, 0, 0}, {ObjectCellEnum::Linked, 0, 3}, {ObjectCellEnum::Linked, 3, 3}};
    CellUtils::FillHoles(cells);
    EXPECT_EQ(Text(cells), "B0,0 L0,3 L3,3 B0,1 B0,2 L1,3 L2,3 ");
}

TEST(VectorExtensions, SnapsAndRotatesExactly) {
    Snapping half{GridSizeEnum::Half, GridSizeEnum::Half};
    // In steps of a half, these are 0.5 and 1.5, which round to the even numbers 0 and 2.
    EXPECT_EQ(Extensions::Snap({0.25f, 0.75f}, half), Vector2(0, 1));
    EXPECT_EQ(Extensions::Snap({0.3f, 0.74f}, half), Vector2(0.5f, 0.5f));

    TransformationSettings settings{.FlipX = true, .Rotation = -270, .Scale = 2};
    // Flipping gives (-1, 3), scaling (-2, 6), and -270 degrees, the same as +90, gives (-6, -2).
    // Flipping after the turn would give (6, 2).
    EXPECT_EQ(settings.TransformPoint({1, 3}), Vector2(-6, -2));
    settings.Rotation = 30;
    // Rotate uses just the angle; the flip and the scale in the settings have no effect here.
    Vector2 rotated = Extensions::Rotate(Vector2{2, 0}, settings);
    EXPECT_FLOAT_EQ(rotated.X, 1.7320508f);
    EXPECT_FLOAT_EQ(rotated.Y, 1);
}

TEST(CameraUtils, ReturnsTheCornersInOrder) {
    auto corners = CameraUtils::GenerateFramePointsIsometric({0, 0, 2, 4});
    // Corner 1 comes from (0, 4) and corner 3 from (2, 0), so the unequal sides reveal a reversed
    // order.
    EXPECT_EQ(corners[1], Vector2(-2, 2 * CellUtils::AspectRatio));
    EXPECT_EQ(corners[3], Vector2(1, CellUtils::AspectRatio));
}
