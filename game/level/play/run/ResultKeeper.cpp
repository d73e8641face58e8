/*
 * Turns the end of an attempt into stored progress, a paid reward and a result to show. `Store`
 * makes the result at once, then saves and pays it in a task that waits for the wallet and the
 * collections. `StoreLastFinds` and `Show` wait for the promise that this task sets, so `Store`
 * must be called before them. They share `_lastResult`, `_isLastResultStored` and
 * `_storedPromise`. `StoreLostAttempt` works apart from these and only counts the attempt.
 */
#include "game/level/play/run/ResultKeeper.h"

#include "game/app/StreamOperators.h"
#include "game/app/values/CurrencyEnum.h"
#include "game/content/catalogs/PlayerMade.h"
#include "game/content/items/StagesDatabase.h"
#include "game/input/InputModel.h"
#include "game/level/LevelManagerModel.h"
#include "game/level/play/run/LevelUiModel.h"
#include "game/level/rewards/DropModel.h"
#include "game/level/rewards/LevelResultModel.h"
#include "game/map/progress/ProgressModel.h"
#include "game/services/ads/AdsProxy.h"
#include "game/services/analytics/AnalyticsEvent.h"
#include "game/services/variables/RemoteVariablesCatalog.h"

namespace Quarro {

using Ads::AdsProxy;
using Corvane::Analytics::AnalyticsEvent;

void ResultKeeper::Construct(LevelManagerModel& model, LevelUiModel& uiModel, LevelResultModel& resultModel,
                             DropModel& dropModel, ProgressModel& progress, IWalletToolsetProvider& wallet,
                             ICollectionsToolsetProvider& collections,
                             RemoteVariables::Variables::RemoteVariablesCatalog& variables, InputModel& input,
                             TutorialSettingsPromise& tutorial) {
    _model = &model;
    _resultModel = &resultModel;
    _dropModel = &dropModel;
    _progress = &progress;
    _variables = &variables;
    _input = &input;
    _settingsPromise = tutorial;
    // Neither toolset has to be ready yet. The tasks below await these promises, so an attempt may
    // end before they are fulfilled.
    _walletPromise = wallet.GetToolsetAsync();
    _collectionsPromise = collections.GetToolsetAsync();
    Subscribe(*_extraRewardState, uiModel.ExtraRewardState).AddTo(_disposables);
    uiModel.GetExtraReward.Subscribe([this] { GetExtraReward(); }).AddTo(_disposables);
}

std::shared_ptr<LevelResult> ResultKeeper::MakeResult(LevelResultEnum outcome,
                                                      const LevelRewardContainer& reward) const {
    // Reads the drop state as it is now, so the result has to be made before that state changes
    // for another attempt.
    DropState::GoldData gold = _dropModel->DropState.GetGoldData(outcome == LevelResultEnum::Success);
    return std::make_shared<LevelResult>(outcome, reward, _dropModel->DropState, gold.PrevStars,
                                         gold.CurrStars);
}

// Removes the parts of the game's artifacts if the player has built the level himself.
static LevelRewardContainer WithoutArtifactsIfPlayerMade(LevelRewardContainer reward,
                                                         const LevelData& level) {
    if (!IsPlayerMade(level.Meta.Catalog.lock())) return reward;
    // `reward` is a copy, so the result on show still lists the parts that aren't paid. Erasing a
    // currency that it doesn't contain has no effect.
    for (const auto& stage : StagesDatabase::Instance()->All())
        reward.CurrencyReward.erase(stage->ArtifactCurrency);
    return reward;
}

void ResultKeeper::Store(LevelResultEnum outcome, const LevelRewardContainer& reward,
                         std::shared_ptr<const LevelData> level) {
    _lastResult = MakeResult(outcome, reward);
    // Progress is stored under the id in this metadata, which `StoreResult` and `StoreProgress`
    // dereference. Without metadata, the attempt is therefore treated like a test run.
    _isLastResultStored = !level->EditorMode && _resultModel->Meta.Value();
    // Must come before the task starts, because the task copies the promise. The promise of an
    // earlier attempt may already be set, and `Show` would then not wait for this one.
    _storedPromise = {};
    _disposables.Run(StoreAsync(_lastResult, std::move(level)), "storing a level's result");
}

void ResultKeeper::StoreLastFinds(const LevelRewardContainer& reward,
                                  std::shared_ptr<const LevelData> level) {
    const LevelRewardContainer& storedReward = _lastResult->Reward;
    // `reward` includes all that was stored before, so an equal number of objects means that
    // nothing was added.
    if (reward.ObjectsCollected.size() == storedReward.ObjectsCollected.size()) return;
    LevelRewardContainer more = reward;
    // Leaves only what hasn't been paid yet: with 120 gold in total and 100 stored, 20 remain. A
    // currency that hasn't grown stays in the list with an amount of 0.
    for (auto& [currency, amount] : more.CurrencyReward) amount.Amount -= storedReward.AmountOf(currency);
    for (const auto& [objectId, item] : storedReward.ObjectsCollected) more.ObjectsCollected.erase(objectId);
    // `storedReward` refers to the old result, so the differences must be worked out before that
    // result is replaced. The new one holds the totals, not the differences.
    _lastResult = MakeResult(LevelResultEnum::Success, reward);
    _disposables.Run(StoreLastFindsAsync(std::move(more), std::move(level)),
                     "storing the last finds of a level");
}

Task<> ResultKeeper::StoreAsync(std::shared_ptr<LevelResult> result, std::shared_ptr<const LevelData> level) {
    // Keeps the promise of this attempt. If `Store` runs again while this task waits, the field
    // already holds the promise of the next one.
    Promise<Unit> stored = _storedPromise;
    if (_isLastResultStored) {
        IWalletToolset* wallet = co_await _walletPromise;
        // Comes before the payment, so the energy reported to analytics is what the player had
        // without this reward.
        StoreResult(*result, *wallet);
        // Awaited before the first payment, so that no wait separates paying the wallet from
        // adding to the collections.
        ICollectionsToolset* collections = co_await _collectionsPromise;
        wallet->AddReward(WithoutArtifactsIfPlayerMade(result->Reward, *level));
        collections->AddReward(*level->World(), result->Reward);
        if (result->Result == LevelResultEnum::Success) _resultModel->WinStored.Next();
    }
    // Set even if nothing was stored, because `Show` waits for it after test runs too.
    stored.Set();
}

Task<> ResultKeeper::StoreLastFindsAsync(LevelRewardContainer more, std::shared_ptr<const LevelData> level) {
    co_await _storedPromise;
    if (!_isLastResultStored) co_return;
    // Progress gets the new totals, while only the difference is paid below. The attempt isn't
    // counted again, since `StoreAttempt` isn't called. Both toolsets can be read without waiting,
    // because `StoreAsync` awaited them before it set the promise.
    StoreProgress(*_lastResult);
    (*_walletPromise.TryGet())->AddReward(WithoutArtifactsIfPlayerMade(more, *level));
    (*_collectionsPromise.TryGet())->AddReward(*level->World(), more);
}

void ResultKeeper::Show() {
    // Set at once, so the level counts as finished even while storing its result still takes time.
    _model->State.Set(LevelStateEnum::Finished);
    _disposables.Run(ShowAsync(), "showing a level's result");
}

Task<> ResultKeeper::ShowAsync() {
    // Waits until the result is stored. Once it is shown, the player can leave the level, which would cancel
    // storing it.
    co_await _storedPromise;
    const bool hasGold = _isLastResultStored && _lastResult->Reward.AmountOf(CurrencyEnum::Gold) > 0;
    // Set before the result is published, so that whoever reacts to the result already finds the
    // right offer.
    _extraRewardState->Set(co_await ChooseExtraRewardState(hasGold));
    // `_lastResult` is read only after the waits, so finds added in the meantime are included.
    _resultModel->LastResult.Publish(_lastResult);
}

Task<ExtraRewardEnum> ResultKeeper::ChooseExtraRewardState(bool hasGold) const {
    const TutorialSettingsModel* tutorial = co_await _settingsPromise;
    if (!tutorial->TutorialCompleted.Value() || !hasGold || !AdsProxy::IsRewardedReady())
        co_return ExtraRewardEnum::Disabled;
    // Reached only if the tutorial is done, there is stored gold to double and a video is ready.
    // The result isn't shown until this variable has arrived.
    co_return co_await _variables->LevelResultAds.GetAsync();
}

void ResultKeeper::StoreLostAttempt(const LevelData& level) {
    if (!level.EditorMode) _disposables.Run(StoreLostAttemptAsync(level.Id()), "storing an attempt");
}

// Takes the id by value, because a reference to the level might no longer be valid once the wallet
// is ready.
Task<> ResultKeeper::StoreLostAttemptAsync(std::string levelId) {
    const IWalletToolset* wallet = co_await _walletPromise;
    StoreAttempt(levelId, false, *wallet);
}

std::optional<LevelProgressData> ResultKeeper::ProgressOnMap(const std::string& levelId) const {
    if (!_progress->IsProgressAvailable()) return std::nullopt;
    return _progress->GetLevelProgress(levelId, true);
}

void ResultKeeper::StoreAttempt(const std::string& levelId, bool isSuccess, const IWalletToolset& wallet) {
    std::optional<LevelProgressData> progress = ProgressOnMap(levelId);
    // Attempts are counted up to the first win. Later ones leave the count as it is.
    if (!progress || progress->Completed()) return;
    int attempts = progress->Attempts + 1;
    // Even a win is entered as not completed here. `StoreResult` calls `StoreProgress` right
    // afterwards, which adds the completed state and the stars.
    _progress->EnqueueProgress(LevelProgressData::CreatePlayedNonCompleted(levelId, attempts));
    int energy = wallet.GetCurrency(CurrencyEnum::Energy).Value().Amount;
    const InputDevicesMapData& devices = _input->DevicesMap.Value();
    AnalyticsEvent::LevelAttempt(levelId, energy, devices);
    // This is the first win, since a level completed earlier has already returned above. If it was
    // lost twice before, `attempts` is 3.
    if (isSuccess) AnalyticsEvent::LevelFirstCompletion(levelId, attempts, energy, devices);
}

void ResultKeeper::StoreProgress(const LevelResult& result) {
    const std::string& id = _resultModel->Meta.Value()->Id;
    if (!ProgressOnMap(id)) return;
    LevelProgressStateEnum state = result.Result == LevelResultEnum::Success
                                       ? LevelProgressStateEnum::Completed
                                       : LevelProgressStateEnum::NotCompleted;
    _progress->EnqueueProgress(
        LevelProgressData::CreateResult(id, state, result.CurrentStars, result.ItemsCompleted()));
}

void ResultKeeper::StoreResult(const LevelResult& result, const IWalletToolset& wallet) {
    const std::string& id = _resultModel->Meta.Value()->Id;
    bool isSuccess = result.Result == LevelResultEnum::Success;
    // Must come before `StoreProgress`. Otherwise the level might already count as completed, and
    // a first win would be neither counted nor reported as one.
    StoreAttempt(id, isSuccess, wallet);
    StoreProgress(result);
    int energy = wallet.GetCurrency(CurrencyEnum::Energy).Value().Amount;
    const InputDevicesMapData& devices = _input->DevicesMap.Value();
    if (isSuccess) {
        AnalyticsEvent::LevelSuccess(id, energy, devices);
    } else {
        AnalyticsEvent::LevelFailed(id, energy, devices);
    }
    AnalyticsEvent::LevelResult(id, isSuccess, energy, devices);
}

void ResultKeeper::GetExtraReward() {
    if (!_lastResult || !AdsProxy::IsRewardedReady()) return;
    // The player leaves the level while he watches, so the callback mustn't use `this`.
    auto pay = [wallet = _walletPromise, result = _lastResult,
                offerState = _extraRewardState](const Ads::RewardedVideoResult& video) {
        // Pays nothing if the video wasn't watched to a successful end, or if the wallet isn't
        // ready.
        if (video.Result != Ads::RewardedVideoResultEnum::Success || !wallet.TryGet()) return;
        // Withdraws the offer. While the level's scene exists, this also disables the command, so
        // the same gold can't be claimed again.
        offerState->Set(ExtraRewardEnum::Disabled);
        CurrencyAmount gold = CurrencyAmount::Gold(result->Reward.AmountOf(CurrencyEnum::Gold));
        LevelRewardContainer extraReward;
        extraReward.CurrencyReward[CurrencyEnum::Gold] = gold;
        (*wallet.TryGet())->AddReward(extraReward);
        // The published result is this same object, so it now holds the full sum. With 50 gold,
        // another 50 are paid and the result says 100.
        result->Reward.CurrencyReward[CurrencyEnum::Gold] = gold * 2;
        AnalyticsEvent::RewardedAd(RewardedPlacement::LevelRewardX2);
    };
    AdsProxy::ShowRewardedVideo(pay);
}

}  // namespace Quarro
