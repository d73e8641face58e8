#pragma once

#include "engine/base/DateTime.h"
#include "engine/base/Vector2Int.h"
#include "engine/data/Description.h"
#include "game/content/records/ItemById.h"

#include <memory>
#include <optional>
#include <string>

namespace Quarro {

class ILevelCatalog;
class WorldsDatabase;
class WorldItem;

struct AuthorData {
    static void Describe(Description<AuthorData>& fields);

    std::string Id;
    std::string Name;
};

// The header of a level's record: what a list of levels needs to know about it.
struct LevelMeta {
    // Width and height, in cells.
    static constexpr int MinSize = 5;
    static constexpr int MaxSize = 40;

    static void Describe(Description<LevelMeta>& fields);
    void AfterRead(const Json& json);

    LevelMeta() = default;
    // Sets `Updated` to the current time. The header has no catalog and no author.
    LevelMeta(std::string id, Vector2Int size, std::shared_ptr<const WorldItem> world,
              std::string label = {});
    // The header to use where there is no level.
    static const LevelMeta& Empty();

    // Sets the catalog that the level belongs to. If the level has no world, or an unknown one, it gets the
    // game's first world.
    void Validate(ILevelCatalog* catalog);
    // The copy has no author, and `Updated` is the current time. `Copy` also leaves out the catalog and
    // `IsNew`.
    LevelMeta WithSize(Vector2Int newSize) const;
    LevelMeta Copy() const { return {Id, Size, World, Label}; }

    // The translation key of the level's name.
    std::string TranslationKey() const { return "level." + Id.substr(0, 8); }
    // Returns `Label` for use in formatted texts, escaped so that any markup in it has no effect.
    std::string EscapedLabel() const;
    // For the log.
    std::string ToString() const { return Label + ", [" + Id + "]"; }

    std::weak_ptr<ILevelCatalog> Catalog;
    // Whether the level was made in an editor and never saved.
    bool IsNew = false;
    // The text of a `Guid`.
    std::string Id;
    Vector2Int Size;
    // The level's name, as its maker typed it.
    std::string Label;
    DateTime Updated;
    std::optional<AuthorData> Author;
    ItemById<WorldItem, WorldsDatabase> World;
};

}  // namespace Quarro
