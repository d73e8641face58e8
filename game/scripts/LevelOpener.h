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

// Lets scripts go straight to a level, from wherever the player is: "ask level ID". App-wide.
class LevelOpener {
public:
    void Construct(World& world, GameManager& scenes, Scenes::Model::CrossSceneDataHolder& dataHolder,
                   const IReadonlyCatalogProvider& catalogs, LevelResultModel& results);

    void StartOpening(std::string id) { _disposables.Run(OpenLevel(std::move(id)), "opening a level"); }

private:
    Task<> OpenLevel(std::string id);
    // `id` is the name of a file in assets/levels, or the id of a level that the player has made or that is
    // in one of the game's catalogs. Returns null if there is no such level.
    Task<std::shared_ptr<const LevelData>> LoadLevel(std::string id) const;

    GameManager* _scenes = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    const IReadonlyCatalogProvider* _catalogs = nullptr;
    LevelResultModel* _results = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
