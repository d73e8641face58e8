#pragma once

#include "engine/flow/Disposables.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/map/navigation/SelectionData.h"

namespace Quarro {

class IShop;
class MapDeals;
class MapNavigationModel;
class MapUiModel;
class ProgressModel;

// Sells digs: starts digging out a ruin for its price, and shortens the dig for crystals or a video.
class RuinDigs {
public:
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, ProgressModel& progress,
                   IWalletToolsetProvider& wallet, IShop& shop, MapDeals& deals);

private:
    using Selection = std::shared_ptr<const RuinSelectionData>;
    using RuinPointer = std::shared_ptr<const RuinItem>;

    Task<> SellDigs(Stream<RuinPointer> requests);
    Task<> SpeedupByCrystals(Selection ruin);
    Task<> SpeedupByVideo(Selection ruin);
    // Selects the ruin again with its current record, so that its window is up to date.
    void SelectAgain(const Selection& ruin);

    MapNavigationModel* _navigation = nullptr;
    ProgressModel* _progress = nullptr;
    Promise<IWalletToolset*> _wallet;
    IShop* _shop = nullptr;
    MapDeals* _deals = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
