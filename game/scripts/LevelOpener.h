#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/content/records/LevelData.h"

#include <memory>
#include <string>

namespace Engine {
class World;
}
namespace Quarro::Scenes::Model {
class CrossSceneDataHolder;
}

namespace Quarro {

class GameManager;
class IReadonlyCatalogProvider;
class LevelResultModel;

// Goes straight to a level, from wherever the player is. For scripts: "ask level ID". App-wide.
class LevelOpener {
public:
    void Construct(World& world, GameManager& scenes, Scenes::Model::CrossSceneDataHolder& dataHolder,
                   const IReadonlyCatalogProvider& catalogs, LevelResultModel& results);

    void StartOpening(std::string id) { _disposables.Run(Open(std::move(id)), "opening a level"); }

private:
    Task<> Open(std::string id);
    // Looks in assets/levels, among the player's own levels, and in every catalog that comes with the game.
    // Null if no level has this id.
    Task<std::shared_ptr<const LevelData>> LoadLevel(std::string id) const;

    GameManager* _scenes = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    const IReadonlyCatalogProvider* _catalogs = nullptr;
    LevelResultModel* _results = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
