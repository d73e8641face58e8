#pragma once

#include "engine/base/EnumNames.h"
#include "engine/data/Description.h"
#include "game/Namespaces.h"

namespace Quarro {

// Steps per cell.
NAMED_ENUM(GridSizeEnum, OneCell = 1, Half = 2, Quarter = 4, OneEighth = 8)

// How finely something can be placed, on each axis.
struct Snapping {
    static void Describe(Description<Snapping>& fields);

    GridSizeEnum X = GridSizeEnum::OneCell;
    GridSizeEnum Y = GridSizeEnum::OneCell;

    constexpr float XStep() const { return Step(X); }
    constexpr float YStep() const { return Step(Y); }

private:
    static constexpr float Step(GridSizeEnum size) {
        return size == GridSizeEnum{} ? 1 : 1 / static_cast<float>(size);
    }
};

}  // namespace Quarro
