#pragma once

#include "engine/base/ColorText.h"
#include "engine/data/AssetField.h"
#include "engine/scene/Template.h"
#include "game/Namespaces.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Quarro {

// An asset: an atmosphere that makes some levels look different from the rest of their world.
struct LevelAir {
    static void Describe(Description<LevelAir>& fields);

    // These replace the colours of the same names in the palette of the game's art.
    ColorPalette Colors;
    // The distant background for levels without a sky. If empty, the world's own is used.
    AssetRef<Template> Scenery;
};

// An asset that lists the levels with their own atmosphere. If a level has several rows, the first applies.
struct AirsPerLevelsTable {
    struct Row {
        static void Describe(Description<Row>& fields);

        std::string LevelId;
        std::shared_ptr<const LevelAir> Air;

    private:
        // The level's name, for human readers.
        std::string _description;
    };
    static void Describe(Description<AirsPerLevelsTable>& fields);

    std::vector<Row> Table;

    // Returns null if the level has the atmosphere of its world.
    static std::shared_ptr<const LevelAir> Find(std::string_view levelId);
};

}  // namespace Quarro
