#pragma once

#include "engine/flow/Disposables.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/map/navigation/SelectionData.h"

namespace Quarro {

class IShop;
class MapNavigationModel;
class MapUiModel;
class ProgressModel;

// Has ruins dug out, and sooner for crystals or a video.
class RuinDigs {
public:
    // There may be no shop yet.
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, ProgressModel& progress,
                   IWalletToolsetProvider& wallet, IShop* shop);

private:
    using Selection = std::shared_ptr<const RuinSelectionData>;

    Task<> Start(std::shared_ptr<const RuinItem> item);
    Task<> SpeedupByCrystals(Selection ruin);
    Task<> SpeedupByVideo(Selection ruin);
    // The record changes, and whoever shows the ruin sees it.
    void Change(const Selection& ruin, const RuinProgressData& progress);

    MapNavigationModel* _navigation = nullptr;
    ProgressModel* _progress = nullptr;
    Promise<IWalletToolset*> _wallet;
    IShop* _shop = nullptr;
    // A newer request refuses the one that still waits for the player's payment.
    Disposables _starting;
    Disposables _disposables;
};

}  // namespace Quarro
