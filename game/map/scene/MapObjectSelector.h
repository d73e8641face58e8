#pragma once

#include "engine/flow/Disposables.h"
#include "engine/scene/Ref.h"
#include "game/economy/collections/ICollectionsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"

namespace Quarro {

class EnergySettings;
class IRewardFlowView;
class LevelTranslationModel;
class MapDeals;
class MapGateObject;
class MapLevelObject;
class MapNavigationModel;
class MapObject;
class MapPortalObject;
class MapRuinObject;
class MapUiModel;
class ProgressModel;
class ScreenMessageLogModel;

namespace Scenes::Model {
class CrossSceneDataHolder;
}

// Reacts when the player chooses an object on the map: gathers what its window shows, opens gates, and
// collects the rewards of ruins.
class MapObjectSelector {
public:
    void Construct(MapNavigationModel& navigation, MapUiModel& ui, ProgressModel& progress,
                   Scenes::Model::CrossSceneDataHolder& dataHolder, IWalletToolsetProvider& wallet,
                   ICollectionsToolsetProvider& collections, EnergySettings& energy,
                   LevelTranslationModel& levelTranslation, ScreenMessageLogModel& messages,
                   IRewardFlowView& rewards, MapDeals& deals);

    // Returns the text key of what the player can do with the object, such as opening a gate. Null if there
    // is nothing he can do.
    const char* ActionTextKeyFor(const MapObject& object) const;

private:
    bool CanOpen(const MapGateObject& gate) const;
    void Select(MapObject& object);
    Task<> SelectLevel(Ref<MapLevelObject> level);
    Task<> SelectGate(Ref<MapGateObject> gate);
    Task<> SelectRuin(Ref<MapRuinObject> ruin);
    void SelectPortal(MapPortalObject& portal);

    MapNavigationModel* _navigation = nullptr;
    MapUiModel* _ui = nullptr;
    ProgressModel* _progress = nullptr;
    Scenes::Model::CrossSceneDataHolder* _dataHolder = nullptr;
    Promise<IWalletToolset*> _walletPromise;
    Promise<ICollectionsToolset*> _collectionsPromise;
    const EnergySettings* _energySettings = nullptr;
    LevelTranslationModel* _levelTranslation = nullptr;
    ScreenMessageLogModel* _messages = nullptr;
    IRewardFlowView* _rewardView = nullptr;
    MapDeals* _deals = nullptr;
    // Loads the level that the player chose last. Choosing another one cancels this.
    Disposables _levelSelection;
    Disposables _disposables;
};

}  // namespace Quarro
