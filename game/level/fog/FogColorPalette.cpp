/*
 * Finds the colour of the fog in a table per world. `Pick` settles the two fixed types first, then
 * tries the world's table, and falls back to black with an error in the log.
 */
#include "game/level/fog/FogColorPalette.h"

#include "engine/base/Format.h"
#include "engine/data/AssetType.h"
#include "game/content/items/WorldItem.h"

#include <algorithm>

namespace Quarro {

REGISTER_ASSET(FogColorPalette, "Databases/FogColorPalette");

void FogColorPalette::FogColor::Describe(Description<FogColor>& fields) {
    fields.Add("FogType", &FogColor::FogType).Add("Color", &FogColor::Color);
}

void FogColorPalette::WorldFogSettings::Describe(Description<WorldFogSettings>& fields) {
    fields.Require("World", &WorldFogSettings::World).Add("Table", &WorldFogSettings::Table);
}

void FogColorPalette::Describe(Description<FogColorPalette>& fields) {
    fields.Add("Worlds", &FogColorPalette::Worlds);
}

Color FogColorPalette::Pick(const WorldItem& world, FogTypeEnum type) const {
    if (type == FogTypeEnum::AB_FogDisabled) return {0, 0, 0, 0};
    if (type == FogTypeEnum::AB_FogBlack) return Color::Black();
    // Worlds are matched by id, not by pointer, and the first match wins if a world is listed
    // twice.
    auto settings = std::ranges::find_if(
        Worlds, [&](const WorldFogSettings& each) { return each.World->ResourceId == world.ResourceId; });
    if (settings != Worlds.end()) {
        // The order matters: the exact type comes before the default. If `type` is itself
        // `Default`, the second search merely repeats the first.
        for (FogTypeEnum wantedType : {type, FogTypeEnum::Default}) {
            auto color = std::ranges::find(settings->Table, wantedType, &FogColor::FogType);
            if (color != settings->Table.end()) return color->Color;
        }
    }
    Log::Error(Format("Unable to pick fog color. World {0}, type: {1}", world.ResourceId, EnumText(type)));
    return Color::Black();
}

}  // namespace Quarro
