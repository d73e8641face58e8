#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/storage/DelayedSave.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/economy/shop/IShop.h"

#include <optional>
#include <set>

namespace Quarro {

class IEncryptedObjectStorage;
class InventoryManager;
class IPurchaseManager;
class ProductTemplateBase;
struct ShopGroupSettings;

// The shop's saved offers, and when it was last restocked and visited.
struct ShopModel {
    static void Describe(Description<ShopModel>& fields);

    ObservableList<ShopSegmentData> Segments;
    Property<DateTime> LastRefreshTime;
    Property<DateTime> LastVisitTime;
};

// Replaces the shop's offers every `ShopSettings::RefreshTime` seconds, and sells them. App-wide.
class ShopManager : public IShop {
public:
    static constexpr const char* SlotName = "data2c";

    void Construct(IWalletToolsetProvider& wallet, IPurchaseManager& purchaseManager,
                   InventoryManager& inventory, IEncryptedObjectStorage& storage, Device& device);

    ReadOnlyProperty<DateTime> NextRefreshTime() const override { return _nextRefreshTime; }
    Command<>& Open() override { return _open; }
    const ObservableList<ShopSegmentData>& Segments() const override { return _model->Segments; }
    ReactiveOperation<ShopProductData, bool>& BuyProduct() override { return _buyProduct; }
    ReadOnlyProperty<bool> CanPurchase() const override { return _canPurchase; }
    ReadOnlyProperty<int> ReminderCount() const override { return _reminderCount; }

private:
    Task<> Begin(IEncryptedObjectStorage& storage, Device& device);
    // Drops saved offers whose segment, template or price no longer exists, and recalculates the prices of
    // the rest.
    void ReconcileOffers();
    // Marks offers as sold out if the player got their reward, but the game ended before the shop was saved.
    // See `InventoryManager::OpenDeal`.
    void FinishInterruptedSales();
    void BindTimes();
    // Corrects times saved while the device's clock was ahead: otherwise the shop might not be restocked for
    // years.
    void CorrectTimes();

    // --- The offers ---
    // Creates new offers if the shop is empty or the current ones have expired.
    void RefreshList();
    ShopSegmentData GenerateSegment(const class ShopSegmentSettings& settings);
    const ProductTemplateBase* GetRandomTemplate(const ShopGroupSettings& group) const;
    // Sets how many times an offer can still be bought, if the shop still has it. Saves the shop either way,
    // and returns whether that worked.
    Promise<bool> SetCountAndSave(const std::string& templateId, int count);

    // --- Buying ---
    Task<> HandleRequest(OperationContext<ShopProductData, bool> request);
    // Lets the player buy again after the purchase with this number, unless a newer one has begun.
    void AllowNextPurchase(int purchaseNumber);
    // Lets the player buy again after a few seconds, even if the latest purchase hasn't ended: the store or
    // the video may take long, or never answer.
    void AllowNextPurchaseAfterTimeout();
    Task<bool> Buy(ShopProductData product);
    Task<bool> BuyForRealMoney(ShopProductData product);
    // Gives the reward, and counts the offer as bought unless the shop has been restocked since `stockedAt`.
    void CompleteSale(const ShopProductData& product, const DateTime& stockedAt);
    // Gives the player what he has bought for real money. Returns false if the product is unknown.
    bool Deliver(const struct InAppProduct& product);

    Promise<IWalletToolset*> _walletPromise;
    IPurchaseManager* _purchaseManager = nullptr;
    InventoryManager* _inventory = nullptr;

    std::unique_ptr<ShopModel> _model = std::make_unique<ShopModel>();
    std::optional<DelayedSave> _delayedSave;
    // The ids of the templates that current offers were made from. Each template is offered only once at a
    // time.
    std::set<std::string> _usedTemplateIds;
    Property<DateTime> _nextRefreshTime;
    Property<int> _reminderCount;
    Property<bool> _canPurchase{true};
    // The number of the latest purchase, by which `AllowNextPurchase` recognises an older one that ends late.
    int _latestPurchaseNumber = 0;
    Command<> _open;
    ReactiveOperation<ShopProductData, bool> _buyProduct;
    Disposables _disposables;
};

}  // namespace Quarro
