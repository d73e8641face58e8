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

// The air of some levels of a world: what makes them another place. An asset.
struct LevelAir {
    static void Describe(Description<LevelAir>& fields);

    // By their names in the palette, whose own they are seen in place of.
    ColorPalette Colors;
    // Far behind levels that are closed above, in place of the world's.
    AssetRef<Template> Scenery;
};

// Which air levels have. An asset; the first row of a level counts, and one without any has its world's.
struct AirsPerLevelsTable {
    struct Row {
        static void Describe(Description<Row>& fields);

        std::string LevelId;
        std::shared_ptr<const LevelAir> Air;

    private:
        // The level's name, for people.
        std::string _description;
    };
    static void Describe(Description<AirsPerLevelsTable>& fields);

    std::vector<Row> Table;

    // Null if it has none.
    static std::shared_ptr<const LevelAir> Find(std::string_view levelId);
};

}  // namespace Quarro
