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

// The shop's offers as they are saved, and when it was last filled and visited.
struct ShopModel {
    static void Describe(Description<ShopModel>& fields);

    ObservableList<ShopSegmentData> Segments;
    Property<DateTime> LastRefreshTime;
    Property<DateTime> LastVisitTime;
};

// Fills the shop anew each day, and sells what is in it. App-wide.
class ShopManager : public IShop {
public:
    static constexpr const char* SlotName = "data2c";

    void Construct(IWalletToolsetProvider& wallet, IPurchaseManager& purchases, InventoryManager& inventory,
                   IEncryptedObjectStorage& storage, Device& device);

    ReadOnlyProperty<DateTime> NextRefreshTime() const override { return _nextRefreshTime; }
    Command<>& Open() override { return _open; }
    const ObservableList<ShopSegmentData>& Segments() const override { return _model->Segments; }
    ReactiveOperation<ShopProductData, bool>& BuyProduct() override { return _buyProduct; }
    ReadOnlyProperty<bool> CanPurchase() const override { return _canPurchase; }
    ReadOnlyProperty<int> ReminderCount() const override { return _reminderCount; }

private:
    Task<> Begin(IEncryptedObjectStorage& storage, Device& device);
    // Drops what the game no longer offers, and works out all prices.
    void Validate();
    void FinishOldDeals();
    void BindTimes();
    // From a calendar that was ahead: nothing new would come for years.
    void MendTimes();

    // --- The offers ---
    void RefreshList();
    ShopSegmentData DrawSegment(const class ShopSegmentSettings& settings);
    const ProductTemplateBase* GetRandomTemplate(const ShopGroupSettings& group) const;
    // Finds the offer in its segment; nothing if it is gone. Answers whether the disk has it.
    Promise<bool> SetCount(const std::string& templateId, int count);

    // --- Buying ---
    Task<> Answer(OperationContext<ShopProductData, bool> request);
    // Lets the next one begin, unless it has already.
    void Release(int purchase);
    // Stores and videos may ask the player for anything, or never answer: he can go on meanwhile.
    void ReleaseSoon();
    Task<bool> Buy(ShopProductData product);
    Task<bool> BuyForReal(ShopProductData product);
    // Gives the reward, and takes the offer from the shelf if that is still the one of then.
    void Close(const ShopProductData& product, const DateTime& shelf);
    bool Deliver(const struct InAppProduct& product);

    Promise<IWalletToolset*> _wallet;
    IPurchaseManager* _purchases = nullptr;
    InventoryManager* _inventory = nullptr;

    std::unique_ptr<ShopModel> _model = std::make_unique<ShopModel>();
    std::optional<DelayedSave> _save;
    // Each is offered once at a time.
    std::set<std::string> _usedTemplates;
    Property<DateTime> _nextRefreshTime;
    Property<int> _reminderCount;
    Property<bool> _canPurchase{true};
    // The newest one's number.
    int _purchase = 0;
    Command<> _open;
    ReactiveOperation<ShopProductData, bool> _buyProduct;
    Disposables _disposables;
};

}  // namespace Quarro
