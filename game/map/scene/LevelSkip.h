#pragma once

#include "engine/flow/Disposables.h"
#include "game/app/values/SkipLevelOptionEnum.h"
#include "game/economy/inventory/IWalletToolset.h"

#include <memory>
#include <string>

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

class MapDeals;
class MapUiModel;
class MapNavigationModel;
class ProgressModel;
struct LevelMeta;
struct LevelSelectionData;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Lets the player skip a level by paying crystals or watching a video. The level then counts as completed,
// without stars.
class LevelSkip {
public:
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, MapDeals& deals, ProgressModel& progress,
                   Scenes::Model::CrossSceneDataHolder& dataHolder, IWalletToolsetProvider& wallet,
                   RemoteVariables::Variables::RemoteVariablesCatalog& variables);

private:
    Task<> Begin(RemoteVariables::Variables::RemoteVariablesCatalog& variables);
    bool CanBeSkipped(const std::shared_ptr<const LevelSelectionData>& level) const;
    bool IsCompleted(const std::string& levelId) const;
    void BindSkipAvailability(SkipLevelOptionEnum option, IWalletToolset& wallet);
    // Returns whether the level has been skipped.
    Task<bool> Skip(LevelMeta meta);
    Task<bool> Pay();

    MapUiModel* _ui = nullptr;
    MapNavigationModel* _navigation = nullptr;
    MapDeals* _deals = nullptr;
    ProgressModel* _progress = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    Promise<IWalletToolset*> _walletPromise;
    Disposables _disposables;
};

}  // namespace Quarro
