#pragma once

#include "engine/data/Assets.h"
#include "game/content/records/LevelMeta.h"
#include "game/content/records/StaticData.h"

namespace Quarro {

// The record of a level: {"l":{...},"st":{...}}. Reading a record that the game has written, and writing it
// again, gives the same text. Reading rejects records with missing parts, or with an invalid size, tile or
// position. If the game doesn't have the level's world, `World()` is null until `Validate` is called.
struct LevelData {
    static void Describe(Description<LevelData>& fields);
    void AfterRead(const Json& json);

    // The copy has no author, its flags are false, and `Meta.Updated` is the current time.
    LevelData Copy() const { return Copy(Id(), Meta.Label); }
    LevelData Copy(std::string newId, std::string label) const;
    void Validate(ILevelCatalog* catalog) { Meta.Validate(catalog); }

    const std::string& Id() const { return Meta.Id; }
    Vector2Int Size() const { return Meta.Size; }
    const std::shared_ptr<const WorldItem>& World() const { return Meta.World; }
    std::string ToString() const { return Meta.ToString(); }

    // The level's file name in exports, such as "Cave 12_3f2a9c1e.json".
    std::string JsonFileName() const;
    // The path of that file: a folder for the level's world, then the file name.
    std::string JsonRelativePath() const;

    // Whether the editor made this copy for a test run.
    bool TempDump = false;
    // Whether the level is played from an editor: retries are free, and results aren't saved.
    bool EditorMode = false;
    LevelMeta Meta;
    StaticData Static;
};

}  // namespace Quarro

// The levels that come with the game are drawn as text: see game/content/drawings/LevelDrawing.h.
template <>
struct Engine::AssetLoader<Quarro::LevelData> {
    static constexpr std::string_view Extension = ".txt";
    static std::shared_ptr<Quarro::LevelData> Load(Assets& assets, const std::string& address);
};
