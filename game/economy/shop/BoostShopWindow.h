#pragma once

#include "engine/animation/Tween.h"
#include "game/economy/inventory/IBoostsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/ui/windows/UiCanvas.h"

namespace Engine {
class UiImage;
class UiLabel;
}  // namespace Engine
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class AdvancedButtonWrapper;
class BoostShopButton;
class GridSelectableListView;
class IBoostShopManager;

// The window of the boost shop. Shows all boosts, how many the player has in his bag, and the details of the
// selected one.
class BoostShopWindow : public ComponentOf<BoostShopWindow, UiCanvas> {
public:
    static void Describe(Description<BoostShopWindow>& fields);
    void Construct(IBoostShopManager& shop, IBoostsToolsetProvider& boosts, IWalletToolsetProvider& wallet);

    void ProcessSystemInput(SystemInputEnum command) override;

private:
    struct Entry {
        Ref<BoostShopButton> Button;
        BoostTypeEnum Type;
        Tween Wiggling;
    };

    Task<> Bind(Promise<IBoostsToolset*> boostsPromise, Promise<IWalletToolset*> walletPromise);
    // Shows a button for each boost, and empty slots in the rest of the shelf.
    void FillShelf(const IBoostsToolset& boosts);
    void BindSelection();
    void ShowBoost(const BoostData& boost);
    // Shows the price, and marks amounts that the player can't pay. For the other amounts, also shows his
    // balance before and after the purchase, unless his bag can't hold another boost of this type.
    void ShowPrice(const BoostData& boost, const IWalletToolset& wallet);

    Ref<AdvancedButtonWrapper> _closeButton;
    Ref<BoostShopButton> _boostTemplate;
    Ref<SceneObject> _emptySlotTemplate;
    Ref<GridSelectableListView> _listView;
    Ref<Corvane::SDK::Localization::FontLocalization> _boostTitle;
    Ref<Corvane::SDK::Localization::FontLocalization> _description;
    // The boost's properties at its upgrade level, such as how many fit into the bag or how long a jetpack
    // lasts.
    Ref<Corvane::SDK::Localization::FontLocalization> _properties;
    Ref<UiImage> _icon;
    Ref<UiLabel> _priceText;
    Ref<UiLabel> _balanceText;
    Ref<AdvancedButtonWrapper> _buyButton;

    IBoostShopManager* _shop = nullptr;
    std::vector<Entry> _entries;
    Command<> _closeCommand{Contract->CloseCommand.CanExecute()};
    Property<bool> _canBuy;
    Command<> _buyCommand{_canBuy.AsReadOnly()};
};

}  // namespace Quarro
