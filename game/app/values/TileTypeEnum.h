#pragma once

#include "engine/base/EnumNames.h"
#include "game/Namespaces.h"

namespace Quarro {

// What a cell of a level is made of. Levels store the numbers. `UnmaskedIndestructible` cells aren't darkened
// like the inside of thick rock (see `IMask`).
NAMED_ENUM(TileTypeEnum, Empty = 0, DefaultDiggable = 1, DefaultDestructible = 2, DefaultIndestructible = 3,
           UnmaskedIndestructible = 4, CustomDestructible = 51)

// Whether Pelko can dig it.
constexpr bool CanDig(TileTypeEnum type) { return type == TileTypeEnum::DefaultDiggable; }

// The three kinds of solid tiles. A type without its own art uses that of its kind's `Default` type. To ask
// what Pelko or an explosion can do, use `CanDig` and `CanDestroy`.
constexpr bool Diggable(TileTypeEnum type) { return type == TileTypeEnum::DefaultDiggable; }
constexpr bool Destructible(TileTypeEnum type) {
    return type == TileTypeEnum::DefaultDestructible || type == TileTypeEnum::CustomDestructible;
}
constexpr bool Frame(TileTypeEnum type) {
    return type == TileTypeEnum::DefaultIndestructible || type == TileTypeEnum::UnmaskedIndestructible;
}

// Whether an explosion can destroy it.
constexpr bool CanDestroy(TileTypeEnum type) { return Diggable(type) || Destructible(type); }

}  // namespace Quarro
