#include "game/map/scene/LevelSkip.h"

#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/economy/ReadOnlyCurrencyCollection.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapDeals.h"
#include "game/map/ui/MapUiModel.h"
#include "game/services/ads/AdsProxy.h"
#include "game/services/ads/RewardedVideo.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Quarro {

void LevelSkip::Construct(MapUiModel& ui, MapNavigationModel& navigation, MapDeals& deals,
                          ProgressModel& progress, Scenes::Model::CrossSceneDataHolder& dataHolder,
                          IWalletToolsetProvider& wallet,
                          RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    _ui = &ui;
    _navigation = &navigation;
    _deals = &deals;
    _progress = &progress;
    _dataHolder = &dataHolder;
    _walletPromise = wallet.GetToolsetAsync();
    _disposables.Run(Begin(variables), "offering to skip levels");
}

Task<> LevelSkip::Begin(RemoteVariables::Variables::RemoteVariablesCatalog& variables) {
    SkipLevelOptionEnum option = co_await variables.SkipLevelOption.GetAsync();
    _ui->SkipPrice.Set(CurrencyAmount::Crystal(co_await variables.SkipLevelCost.GetAsync()));
    IWalletToolset* wallet = co_await _walletPromise;
    BindSkipAvailability(option, *wallet);

    auto skipAndAnswer = [](Task<bool> skipTask, OperationContext<LevelMeta, bool> request) -> Task<> {
        // The map shows that a level was skipped, so only a refusal needs an answer.
        if (!co_await skipTask) request.Next(false);
        request.Complete();
    };
    _ui->SkipLevel
        .Subscribe([this, skipAndAnswer](const OperationContext<LevelMeta, bool>& request) {
            _disposables.Run(skipAndAnswer(Skip(request.Parameter), request), "skipping a level");
        })
        .AddTo(_disposables);
}

bool LevelSkip::CanBeSkipped(const std::shared_ptr<const LevelSelectionData>& level) const {
    return level && !IsCompleted(level->Meta.Id);
}

bool LevelSkip::IsCompleted(const std::string& levelId) const {
    std::optional<LevelProgressData> record = _progress->GetLevelProgress(levelId, true);
    return record && record->Completed();
}

void LevelSkip::BindSkipAvailability(SkipLevelOptionEnum option, IWalletToolset& wallet) {
    // Also follows the progress, since a level may stay selected after it was skipped.
    Stream<Unit> progress =
        _progress->Stage() | WhereNotNull() |
        Select([](const Held<MapProgressModel>& map) { return map->ObserveAnyChange(true); }) |
        SwitchLatest();
    auto selected =
        CombineLatest(_navigation->LatestSelectedLevel, progress) |
        Select([](const std::shared_ptr<const LevelSelectionData>& level, Unit) { return level; });
    CombineLatest(selected, Ads::AdsProxy::IsRewardedReadyProp())
        .Subscribe([this, option](const std::shared_ptr<const LevelSelectionData>& level, bool isVideoReady) {
            bool isOffered = (!level || CanBeSkipped(level)) &&
                             (option != SkipLevelOptionEnum::SkipForAds || isVideoReady);
            _ui->SkipLevelOptions.Set(isOffered ? option : SkipLevelOptionEnum::NoSkip);
        })
        .AddTo(_disposables);
    CombineLatest(selected, _ui->SkipLevelOptions, _ui->SkipPrice, wallet.Currencies())
        .Subscribe([this, &wallet](const std::shared_ptr<const LevelSelectionData>& level,
                                   SkipLevelOptionEnum offeredOption, const CurrencyAmount& price,
                                   const CurrencyLimitedAmount&) {
            bool isAffordable = offeredOption != SkipLevelOptionEnum::SkipForCurrency || wallet.Enough(price);
            _ui->CanSkip.Set(CanBeSkipped(level) && isAffordable);
        })
        .AddTo(_disposables);
}

Task<bool> LevelSkip::Skip(LevelMeta meta) {
    if (meta.Id.empty()) co_return false;
    std::shared_ptr<const LevelData> level = co_await _dataHolder->Catalog->LoadAsync(meta.Id, true);
    if (!level) co_return false;
    // A second press may come before the map has moved on: the player mustn't pay twice.
    if (IsCompleted(meta.Id) || !co_await Pay()) co_return false;
    _deals->Close(MapDealEnum::SkipLevel, meta.Id);
    co_return true;
}

Task<bool> LevelSkip::Pay() {
    if (_ui->SkipLevelOptions.Value() == SkipLevelOptionEnum::SkipForAds)
        co_return co_await Ads::WatchRewardedVideo();
    if (_ui->SkipLevelOptions.Value() != SkipLevelOptionEnum::SkipForCurrency) co_return false;
    IWalletToolset* wallet = co_await _walletPromise;
    co_return co_await First(wallet->ObservableWithdraw(_ui->SkipPrice.Value()));
}

}  // namespace Quarro
