#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What a cell of a level is made of. Levels store the numbers. The inside of thick rock is darkened (see
// `IMask`), but `UnmaskedIndestructible` cells never are.
NAMED_ENUM(TileTypeEnum, Empty = 0, DefaultDiggable = 1, DefaultDestructible = 2, DefaultIndestructible = 3,
           UnmaskedIndestructible = 4, CustomDestructible = 51)

// Whether Pelko can dig tiles of this type.
constexpr bool CanDig(TileTypeEnum type) { return type == TileTypeEnum::DefaultDiggable; }

// The three kinds of solid tiles: earth (`Diggable`), brittle stone (`Destructible`) and rock (`Frame`). A
// type without its own art uses that of its kind's `Default` type. To ask what Pelko or an explosion can do,
// use `CanDig` and `CanDestroy`.
constexpr bool Diggable(TileTypeEnum type) { return type == TileTypeEnum::DefaultDiggable; }
constexpr bool Destructible(TileTypeEnum type) {
    return type == TileTypeEnum::DefaultDestructible || type == TileTypeEnum::CustomDestructible;
}
constexpr bool Frame(TileTypeEnum type) {
    return type == TileTypeEnum::DefaultIndestructible || type == TileTypeEnum::UnmaskedIndestructible;
}

// Whether an explosion can destroy tiles of this type.
constexpr bool CanDestroy(TileTypeEnum type) { return Diggable(type) || Destructible(type); }

}  // namespace Quarro
