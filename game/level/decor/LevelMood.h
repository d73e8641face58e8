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

// Makes some levels look different from the rest of their world. An asset.
struct LevelMood {
    static void Describe(Description<LevelMood>& fields);

    // These replace the colours of the same names in the palette of the game's art.
    ColorPalette Colors;
    // The distant background for levels without a sky. If empty, the world's own is used.
    AssetRef<Template> Scenery;
};

// Lists the levels that have a mood of their own. If a level has several rows, the first applies. An asset.
struct MoodsPerLevelsTable {
    struct Row {
        static void Describe(Description<Row>& fields);

        std::string LevelId;
        std::shared_ptr<const LevelMood> Mood;

    private:
        // The level's name, for human readers.
        std::string _description;
    };
    static void Describe(Description<MoodsPerLevelsTable>& fields);

    std::vector<Row> Table;

    // Returns null if the level looks like the rest of its world.
    static std::shared_ptr<const LevelMood> Find(std::string_view levelId);
};

}  // namespace Quarro
