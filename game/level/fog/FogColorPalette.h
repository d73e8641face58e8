#pragma once

#include "engine/base/Color.h"
#include "game/app/databases/DatabaseSingleton.h"
#include "game/app/values/FogTypeEnum.h"

#include <vector>

namespace Quarro {

class WorldItem;

// The colour and opacity of the fog in each world.
class FogColorPalette : public Core::Databases::DatabaseSingleton<FogColorPalette> {
public:
    struct FogColor {
        static void Describe(Description<FogColor>& fields);

        FogTypeEnum FogType = FogTypeEnum::Default;
        Engine::Color Color;
    };
    struct WorldFogSettings {
        static void Describe(Description<WorldFogSettings>& fields);

        std::shared_ptr<const WorldItem> World;
        std::vector<FogColor> Table;
    };
    static void Describe(Description<FogColorPalette>& fields);

    std::vector<WorldFogSettings> Worlds;

    // Returns the colour of this type of fog, or the world's default colour if it has none for the type. For
    // a world without either, logs an error and returns black. `AB_FogBlack` and `AB_FogDisabled` are black
    // and transparent in every world.
    Color Pick(const WorldItem& world, FogTypeEnum type) const;
};

}  // namespace Quarro
