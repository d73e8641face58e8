#pragma once

#include "engine/flow/Disposables.h"
#include "game/Namespaces.h"

#include <string>

namespace Engine {
class World;
}

namespace Quarro {

class DropModel;
class LevelManager;
class LevelUiModel;

// What scripts can read of a level that is played, beside what Pelko says himself.
class LevelReport {
public:
    void Construct(World& world, const LevelManager& manager, const LevelUiModel& uiModel,
                   const DropModel& dropModel);

private:
    std::string Describe() const;
    // What moves about, with its cell: "Walker 7 1".
    std::string DescribeBodies() const;

    World* _world = nullptr;
    const LevelManager* _manager = nullptr;
    const LevelUiModel* _uiModel = nullptr;
    const DropModel* _dropModel = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
