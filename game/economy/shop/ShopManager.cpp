/*
 * Keeps a list of offers, replaces it when its time is up, sells from it and saves it. `Begin`
 * loads the saved model, adapts it to the current settings and settles interrupted sales before it
 * accepts requests. After that, `RefreshList` does all restocking, whether a timer or `Begin`
 * calls it. A purchase runs from `HandleRequest` through `Buy` to `CompleteSale`, except that
 * goods paid with real money arrive through `Deliver`, which the purchase manager calls. `_model`
 * holds what is saved; `_usedTemplateIds` and `_nextRefreshTime` are worked out again at each
 * start.
 */
#include "game/economy/shop/ShopManager.h"

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/data/PropertyKind.h"
#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/economy/shop/IPurchaseManager.h"
#include "game/economy/shop/ShopSettings.h"
#include "game/services/ads/RewardedVideo.h"
#include "game/services/analytics/AnalyticsEvent.h"

#include <algorithm>

namespace Quarro {

// The time of the next refresh isn't saved. `BindTimes` derives it from `updated`, so a new
// `RefreshTime` setting also applies to offers that were saved earlier.
void ShopModel::Describe(Description<ShopModel>& fields) {
    fields.Add("segments", &ShopModel::Segments)
        .Add("updated", &ShopModel::LastRefreshTime)
        .Add("visited", &ShopModel::LastVisitTime);
}

void ShopManager::Construct(IWalletToolsetProvider& wallet, IPurchaseManager& purchaseManager,
                            InventoryManager& inventory, IEncryptedObjectStorage& storage, Device& device) {
    _walletPromise = wallet.GetToolsetAsync();
    _purchaseManager = &purchaseManager;
    _inventory = &inventory;
    _disposables.Run(Begin(storage, device), "opening the shop");
}

// The order of the steps matters. The saved model must be in place before `BindTimes` subscribes
// to its properties. Interrupted sales must be settled before `RefreshList`, which may replace the
// offers they refer to and drops their notes when it does. `RefreshList` needs the
// `_nextRefreshTime` that `BindTimes` sets. The store comes last, as it may deliver purchases at
// once, and `Deliver` needs both the wallet and the offers.
Task<> ShopManager::Begin(IEncryptedObjectStorage& storage, Device& device) {
    IWalletToolset* wallet = co_await _walletPromise;
    if (auto stored = co_await storage.ReadAsync<std::unique_ptr<ShopModel>>(SlotName))
        _model = std::move(stored);
    // Reads `_model` when the save runs, not now, so a delayed save includes later changes.
    // `storage` must outlive this manager.
    _delayedSave.emplace(device, [this, &storage] { return storage.WriteAsync(SlotName, *_model); });
    ReconcileOffers();
    FinishInterruptedSales();
    BindTimes();
    wallet->RequestExtraCrystals().Subscribe([this] { _open.Execute(); }).AddTo(_disposables);
    _buyProduct
        .Subscribe(
            [this](const auto& request) { _disposables.Run(HandleRequest(request), "selling something"); })
        .AddTo(_disposables);
    RefreshList();
    _purchaseManager->Begin([this](const InAppProduct& product) { return Deliver(product); });
}

void ShopManager::BindTimes() {
    constexpr double CheckIntervalSeconds = 60;
    _open
        .Subscribe([this] {
            // Must come before the visit is recorded. If the last refresh were stored as 15:00
            // while the clock says 14:00, a visit now would seem older than the offers, and the
            // reminder would stay.
            CorrectTimes();
            _model->LastVisitTime.Set(DateTime::UtcNow());
            _delayedSave->Request();
        })
        .AddTo(_disposables);
    // The timer below fixes its waiting time when it starts. This check reads the clock again each
    // minute, so it also notices when the clock has been moved past the refresh time.
    Interval(CheckIntervalSeconds, TimeKind::Real).Subscribe([this] { RefreshList(); }).AddTo(_disposables);
    auto period = TimeSpan::Seconds(ShopSettings::Instance()->RefreshTime);
    _model->LastRefreshTime
        .Subscribe([this, period](const DateTime& last) { _nextRefreshTime.Set(last + period); })
        .AddTo(_disposables);
    (_nextRefreshTime | Select([](const DateTime& next) {
         // An overdue refresh gives a wait of 0 instead of a negative one. `SwitchLatest` drops
         // the timer of the previous refresh time, so a restock, which sets a new time, leaves
         // just one timer running.
         return Timer(std::max(0.0, (next - DateTime::UtcNow()).TotalSeconds()), TimeKind::Real);
     }) |
     SwitchLatest())
        .Subscribe([this] { RefreshList(); })
        .AddTo(_disposables);
    CombineLatest(_model->LastRefreshTime, _model->LastVisitTime)
        .Subscribe([this](const DateTime& lastRefresh, const DateTime& lastVisit) {
            // The default `DateTime` means that the player has never opened the shop, so there is
            // no reminder. Otherwise, a refresh at 12:00 gives 1 after a visit at 11:00, and 0
            // after one at 12:30.
            _reminderCount.Set(lastVisit > DateTime() && lastVisit < lastRefresh);
        })
        .AddTo(_disposables);
}

// Pulls times that lie in the future back to now, as happens when the clock is set back. With a
// period of 8 hours, a refresh stored as 15:00 would otherwise keep the offers until 23:00, even
// if it is only 12:00 now.
void ShopManager::CorrectTimes() {
    const DateTime now = DateTime::UtcNow();
    for (Property<DateTime>* time : {&_model->LastRefreshTime, &_model->LastVisitTime}) {
        if (time->Value() <= now) continue;
        time->Set(now);
        _delayedSave->Request();
    }
}

// --- The offers ---

static constexpr std::string_view OfferDealPrefix = "Offer ";

// Recalculates the product's price. Returns false if it no longer has one.
static bool Reprice(ShopProductData& product, const ProductTemplateBase& productTemplate) {
    try {
        product.Price = productTemplate.GetPrice(product);
        return true;
    } catch (...) {
        // Turns the exception into a result, so that one offer without a price is dropped and the
        // rest of the shop still loads.
        Log::Exception("finding the price of " + product.TemplateId, std::current_exception());
        return false;
    }
}

// Drops saved segments and offers that the settings no longer contain. The remaining offers keep
// their reward and count, but get a new price. Also collects their template ids, as
// `_usedTemplateIds` isn't saved.
void ShopManager::ReconcileOffers() {
    auto settings = ShopSettings::Instance();
    std::vector<ShopSegmentData> segments(_model->Segments.begin(), _model->Segments.end());
    std::erase_if(segments, [&](const auto& segment) { return !settings->FindSegment(segment.SegmentId); });
    _model->Segments.Clear();
    for (ShopSegmentData& segment : segments) {
        std::erase_if(segment.Products, [&](ShopProductData& product) {
            const ProductTemplateBase* productTemplate = settings->FindTemplateById(product.TemplateId);
            if (!productTemplate || !Reprice(product, *productTemplate)) return true;
            _usedTemplateIds.insert(product.TemplateId);
            return false;
        });
        _model->Segments.Add(segment);
    }
}

void ShopManager::RefreshList() {
    constexpr double TimerToleranceSeconds = 1;
    CorrectTimes();
    // The tolerance accepts a timer that fires slightly early. If the refresh is due at 12:00:00
    // and the timer fires at 11:59:59.6, the offers still change now instead of at the next check.
    bool isDue = DateTime::UtcNow() + TimeSpan::Seconds(TimerToleranceSeconds) >= _nextRefreshTime.Value();
    // An empty shop, as on the first start, is stocked without waiting for the refresh time.
    if (!_model->Segments.IsEmpty() && !isDue) return;
    _model->Segments.Clear();
    _usedTemplateIds.clear();
    for (const auto& settings : ShopSettings::Instance()->Segments) {
        ShopSegmentData segment = GenerateSegment(*settings);
        if (!segment.Products.empty()) _model->Segments.Add(segment);
    }
    // Also starts the timer for the next refresh, and sets the reminder if the player has visited
    // before, through the subscriptions in `BindTimes`.
    _model->LastRefreshTime.Set(DateTime::UtcNow());
    _delayedSave->Request();
    // If an earlier attempt to save the shop failed, the inventory still has notes of old sales (see
    // `InventoryManager::OpenDeal`). Remove them, or the next start would mark new offers as sold.
    const std::set<std::string> openDeals = _inventory->Deals();
    for (const std::string& deal : openDeals) {
        if (deal.starts_with(OfferDealPrefix)) _inventory->FinishDeal(deal);
    }
}

ShopSegmentData ShopManager::GenerateSegment(const ShopSegmentSettings& settings) {
    ShopSegmentData segment{settings.ResourceId, {}};
    for (const ShopGroupSettings& group : settings.ProductGroups) {
        for (int i = 0; i < group.Count; ++i) {
            const ProductTemplateBase* productTemplate = GetRandomTemplate(group);
            // Each template is used at most once per restock, across all segments. A group with a
            // count of 3 but only two usable templates therefore gives two offers.
            if (!productTemplate) continue;
            // Marked before the offer is made, so a template that throws isn't drawn again in this
            // restock.
            _usedTemplateIds.insert(productTemplate->Id);
            try {
                segment.Products.push_back(productTemplate->GenerateData());
            } catch (...) {
                Log::Exception("offering " + productTemplate->Id, std::current_exception());
            }
        }
    }
    return segment;
}

// Picks a template with a chance proportional to its weight. With weights 2, 1 and 3, `remaining`
// is drawn from 0 to 5: 0 and 1 pick the first, 2 the second, and 3 to 5 the third. Templates that
// are unavailable or already used count as 0, so they can't bring `remaining` below zero. Returns
// null if nothing is left to choose from.
const ProductTemplateBase* ShopManager::GetRandomTemplate(const ShopGroupSettings& group) const {
    auto weightOf = [this](const ProductTemplateBase& candidate) {
        return candidate.IsAvailable() && !_usedTemplateIds.contains(candidate.Id) ? candidate.Weight : 0;
    };
    int total = 0;
    for (const auto& candidate : group.Products) total += weightOf(*candidate);
    if (total <= 0) return nullptr;
    int remaining = Random::Gameplay().Range(0, total);
    for (const auto& candidate : group.Products) {
        remaining -= weightOf(*candidate);
        if (remaining < 0) return candidate.get();
    }
    return nullptr;
}

Promise<bool> ShopManager::SetCountAndSave(const std::string& templateId, int count) {
    for (int i = 0; i < _model->Segments.Count(); ++i) {
        // Changes a copy and puts it back with `Replace`, so that the change goes through the
        // observable list.
        ShopSegmentData segment = _model->Segments[i];
        auto product = std::ranges::find(segment.Products, templateId, &ShopProductData::TemplateId);
        if (product == segment.Products.end()) continue;
        product->Count = count;
        _model->Segments.Replace(i, segment);
    }
    _delayedSave->Request();
    return _delayedSave->SaveNow();
}

// --- Buying ---

void ShopManager::FinishInterruptedSales() {
    // A deal that is still open means that the player got his reward, but the game ended before
    // the lower count was known to be saved.
    std::set<std::string> openDeals = _inventory->Deals();
    for (const std::string& deal : openDeals) {
        if (!deal.starts_with(OfferDealPrefix)) continue;
        // `CompleteSale` opened this deal, and only handles offers that can be bought once. So the offer is
        // sold out.
        _inventory->FinishDeal(deal, SetCountAndSave(deal.substr(OfferDealPrefix.size()), 0));
    }
}

// Answers each request: with false at once if another purchase blocks it, and otherwise when its
// own purchase has ended.
Task<> ShopManager::HandleRequest(OperationContext<ShopProductData, bool> request) {
    bool isBought = false;
    if (_canPurchase.Value()) {
        // Blocks further purchases until this one has ended, or until `AllowNextPurchaseAfterTimeout` allows
        // them.
        _canPurchase.Set(false);
        // Tells this purchase from a later one. If purchase 1 is a video that outlasts the
        // timeout, the player may start purchase 2. When 1 then ends, its number is no longer the
        // latest, so it doesn't lift the block that 2 has set.
        int purchaseNumber = ++_latestPurchaseNumber;
        try {
            isBought = co_await Buy(request.Parameter);
        } catch (...) {
            // Caught here so that the code below still runs. Otherwise the shop would stay
            // blocked, and the caller would get no answer.
            Log::Exception("selling " + request.Parameter.TemplateId, std::current_exception());
        }
        AllowNextPurchase(purchaseNumber);
    }
    request.Next(isBought);
    request.Complete();
}

void ShopManager::AllowNextPurchase(int purchaseNumber) {
    if (purchaseNumber == _latestPurchaseNumber) _canPurchase.Set(true);
}

void ShopManager::AllowNextPurchaseAfterTimeout() {
    constexpr double MaxWaitSeconds = 3;
    // Copies the number now, while it still belongs to the purchase that is starting. `Buy` must
    // therefore call this before it first waits.
    Timer(MaxWaitSeconds, TimeKind::Real)
        .Subscribe([this, number = _latestPurchaseNumber] { AllowNextPurchase(number); })
        .AddTo(_disposables);
}

Task<bool> ShopManager::Buy(ShopProductData product) {
    // Refuses sold-out offers, and rewards other than currency, such as boosts.
    if (!product.IsAvailable() || product.RewardType != RewardTypeEnum::Currency) co_return false;
    // The shop may be restocked while the player pays.
    const DateTime stockedAt = _model->LastRefreshTime.Value();
    if (product.Price.Type != PriceTypeEnum::Currency) AllowNextPurchaseAfterTimeout();
    if (product.Price.Type == PriceTypeEnum::Real) co_return co_await BuyForRealMoney(product);
    if (product.Price.Type == PriceTypeEnum::Video) {
        const bool isWatched = co_await Ads::WatchRewardedVideo();
        if (!isWatched) co_return false;
        CompleteSale(product, stockedAt);
        Corvane::Analytics::AnalyticsEvent::RewardedAd(RewardedPlacement::Shop);
        co_return true;
    }
    IWalletToolset* wallet = co_await _walletPromise;
    // The reward is given only after the withdrawal has succeeded, so a failed payment costs and
    // gives nothing.
    if (!co_await First(wallet->ObservableWithdraw(product.Price.Currencies))) co_return false;
    CompleteSale(product, stockedAt);
    // Gives the player time to see what he got before he can buy again.
    co_await Delay(0.5, TimeKind::Real);
    co_return true;
}

// Only reports the result. The reward comes through `Deliver`, which also handles purchases from
// earlier runs. `Delayed` counts as not bought here, because the player doesn't have the product
// yet.
Task<bool> ShopManager::BuyForRealMoney(ShopProductData product) {
    Promise<PurchaseResult> result;
    _purchaseManager->BuyProduct(*product.Price.Product,
                                 [result](PurchaseResult answer) mutable { result.Set(answer); });
    co_return co_await result == PurchaseResult::Success;
}

void ShopManager::CompleteSale(const ShopProductData& product, const DateTime& stockedAt) {
    // `_walletPromise` is set: `Begin` waits for it before the first sale.
    (*_walletPromise.TryGet())
        ->Add(CurrencyAmount{product.CurrencyReward.Currency, product.TotalReward()}, false);
    // If the shop was restocked meanwhile, this offer is gone. Its template may already have a new offer,
    // which mustn't be marked as sold, so leave the id empty.
    const std::string templateId = _model->LastRefreshTime.Value() == stockedAt ? product.TemplateId : "";
    std::string deal = std::string(OfferDealPrefix) + templateId;
    // The deal is noted before the save and finished with its result. If the game ends in between,
    // `FinishInterruptedSales` finds the note at the next start and marks the offer as sold out.
    _inventory->OpenDeal(deal);
    _inventory->FinishDeal(deal, SetCountAndSave(templateId, product.Bought().Count));
}

bool ShopManager::Deliver(const InAppProduct& product) {
    // The player gets what was offered, bonus included. If that offer is gone, he gets what a new one would
    // contain.
    std::optional<ShopProductData> soldOffer;
    for (const ShopSegmentData& segment : _model->Segments) {
        for (const ShopProductData& offer : segment.Products) {
            // Offers with other kinds of price have no `Product`, so the pointer is checked before
            // the ids are compared. The first match wins.
            if (!soldOffer && offer.Price.Product && offer.Price.Product->Id == product.Id) soldOffer = offer;
        }
    }
    if (!soldOffer) {
        Log::Error("Data for product not found, fallback to generated data: " + product.Id);
        if (const InAppTemplate* productTemplate = ShopSettings::Instance()->FindTemplateByInApp(product))
            soldOffer = productTemplate->GenerateData();
    }
    if (!soldOffer) {
        Log::Error("Template for product not found (Fatal): " + product.Id);
        // Tells the purchase manager that the product is unknown. The player's wallet hasn't been
        // changed at this point.
        return false;
    }
    (*_walletPromise.TryGet())
        ->Add(CurrencyAmount{soldOffer->CurrencyReward.Currency, soldOffer->TotalReward()}, false);
    return true;
}

}  // namespace Quarro
