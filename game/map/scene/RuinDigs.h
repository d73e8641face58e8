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

// Sells digs: the player pays to have a ruin dug out. He can then finish the dig at once for crystals, or
// shorten it by watching a video.
class RuinDigs {
public:
    void Construct(MapUiModel& ui, MapNavigationModel& navigation, ProgressModel& progress,
                   IWalletToolsetProvider& wallet, IShop& shop, MapDeals& deals);

private:
    using Selection = std::shared_ptr<const RuinSelectionData>;
    using RuinPointer = std::shared_ptr<const RuinItem>;

    Task<> SellDigs(Stream<RuinPointer> requests);
    Task<> FinishForCrystals(Selection ruin);
    Task<> ShortenForVideo(Selection ruin);
    // Selects the ruin again with its current record, so that its window is up to date.
    void SelectAgain(const Selection& ruin);

    MapNavigationModel* _navigation = nullptr;
    ProgressModel* _progress = nullptr;
    Promise<IWalletToolset*> _walletPromise;
    IShop* _shop = nullptr;
    MapDeals* _deals = nullptr;
    Disposables _disposables;
};

}  // namespace Quarro
