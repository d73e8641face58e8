#pragma once

#include "engine/base/Color.h"
#include "game/app/databases/DatabaseSingleton.h"
#include "game/app/values/FogTypeEnum.h"

#include <vector>

namespace Quarro {

class WorldItem;

// How dark the fog is in each world, and in what colour.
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

    // Types that a world doesn't have look like its default. A world without any is black, which is logged.
    Color Pick(const WorldItem& world, FogTypeEnum type) const;
};

}  // namespace Quarro
