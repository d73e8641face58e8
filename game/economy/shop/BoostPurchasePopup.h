#pragma once

#include "game/economy/inventory/IWalletToolset.h"
#include "game/economy/shop/IBoostShopManager.h"
#include "game/ui/windows/UiCanvas.h"

#include <optional>

namespace Engine {
class UiImage;
class UiLabel;
}  // namespace Engine
namespace Corvane::SDK::Localization {
class FontLocalization;
}

namespace Quarro {

class AdvancedButtonWrapper;

// Asks the player to confirm buying a boost for crystals.
class BoostPurchasePopup : public ComponentOf<BoostPurchasePopup, UiCanvas> {
public:
    static void Describe(Description<BoostPurchasePopup>& fields);
    void Construct(IBoostShopManager& shop, IWalletToolsetProvider& wallet);

    void ProcessSystemInput(SystemInputEnum command) override;
    void OnDestroyed() override;

private:
    using Request = OperationContext<CurrencyAmount, bool>;

    Task<> Bind(Promise<IWalletToolset*> wallet);
    void Ask(const Request& request);
    void Show();
    void UpdateCanBuy();
    // Answers the waiting request, if there is one.
    void Answer(bool isConfirmed);

    Ref<Corvane::SDK::Localization::FontLocalization> _title;
    Ref<UiLabel> _price;
    Ref<AdvancedButtonWrapper> _buyButton;
    Ref<UiImage> _icon;
    // Says that boosts can be bought for gold. Only shown if that is true of this boost and the player has
    // enough gold.
    Ref<SceneObject> _goldHint;

    IBoostShopManager* _shop = nullptr;
    IWalletToolset* _wallet = nullptr;
    std::optional<Request> _request;
    Property<bool> _canBuy;
    Command<> _buyCommand{_canBuy.AsReadOnly()};
};

}  // namespace Quarro
