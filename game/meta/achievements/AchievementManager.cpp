/*
 * Runs achievements from loading to payment. Once the app's validation is done, the saved models
 * are read and handed out through promises, and subscriptions then connect them. A counter that
 * reaches its target moves the achievement to RewardReady, which triggers an announcement, a save
 * and a report to the games service. Collecting the reward moves it to Collected. The models
 * belong to this class, and other classes get plain pointers to them.
 */
#include "game/meta/achievements/AchievementManager.h"

#include "engine/data/PropertyKind.h"
#include "engine/data/TypeRegistry.h"
#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/economy/inventory/InventoryManager.h"
#include "game/meta/engagement/ISocialManager.h"
#include "game/services/analytics/AnalyticsEvent.h"

#include <algorithm>

namespace Quarro {

using Replacement = MapReplacement<std::string, AchievementLifecycleData>;

// Drops the task's result, for callers that don't need to know whether it worked.
static Task<> IgnoreResult(Task<bool> task) { co_await task; }

// The pointers are stored before Initialize starts, because it uses them. The objects behind them
// must outlive this manager.
void AchievementManager::Construct(IEncryptedObjectStorage& storage, ISocialManager& social,
                                   IWalletToolsetProvider& wallets, InventoryManager& inventory,
                                   IAppValidationModel& validation, Device& device) {
    _storage = &storage;
    _social = &social;
    _walletProvider = &wallets;
    _inventory = &inventory;
    _validation = &validation;
    _device = &device;
    _disposables.Run(Initialize(), "preparing the achievements");
}

// The order matters. States and Counters dereference the models, so CreateModels comes first.
// Saving and announcements are bound before WatchProgress, because a loaded counter may already
// have reached its target and complete an achievement as soon as it is watched.
Task<> AchievementManager::Initialize() {
    co_await _validation->ValidationPromise();
    co_await CreateModels();
    BindReset();
    BindSave(*_device);
    BindAnnouncements();
    WatchProgress();
    _social->IsAuthenticated()
        .Subscribe([this](bool isSignedIn) {
            if (isSignedIn && !_isReporting)
                _disposables.Run(ReportPendingAchievements(), "reporting achievements");
        })
        .AddTo(_disposables);
    CollectReward
        .Subscribe([this](const AchievementItem* achievement) {
            _disposables.Run(Collect(*achievement), "paying an achievement's reward");
        })
        .AddTo(_disposables);
}

Task<> AchievementManager::CreateModels() {
    _achievements = AchievementGroupDatabase::Instance();
    Task<decltype(_models)> readTask = _storage->ReadAsync<decltype(_models)>(StorageName);
    _models = co_await readTask;
    auto& [progress, events] = _models;
    // A model that the storage didn't provide, as on a first run, starts out fresh.
    if (!progress) progress = std::make_unique<AchievementProgressModel>();
    if (!events) events = std::make_unique<EventCounterModel>();
    // This gives every achievement in the database an entry. Without it, StateOf would throw in
    // CountReadyRewards below.
    progress->Validate(*_achievements);
    events->Validate();

    // Entries were added by Validate above, so from here on a state change is a replacement, and
    // that is enough to trigger a recount.
    auto rewards =
        progress->Progress().Replaced() | Select([this](const Replacement&) { return CountReadyRewards(); });
    _uiModel.emplace(rewards | ToProperty(CountReadyRewards()));
    // The promises are set last, so that whoever waits for them gets validated models.
    _uiPromise.Set(&*_uiModel);
    _eventsPromise.Set(events.get());
    _progressPromise.Set(progress.get());
}

// Goes through the database rather than the saved entries, so rewards of achievements that the
// game no longer has aren't counted.
int AchievementManager::CountReadyRewards() const {
    return static_cast<int>(
        std::ranges::count_if(_achievements->Levels(), [this](const AchievementItem* item) {
            return States().StateOf(*item) == AchievementStateEnum::RewardReady;
        }));
}

void AchievementManager::BindReset() {
    ResetAllAchievements
        .Subscribe([this] {
            // Reset the states last, or an achievement might be completed again: the counters go to 0 one by
            // one, and a sum of two counters may still be high enough when only the first is 0.
            Counters().Reset.Execute();
            States().ResetAllAchievements(*_achievements);
            _disposables.Run(IgnoreResult(_social->ResetAllAchievements()), "resetting the achievements");
        })
        .AddTo(_disposables);
}

void AchievementManager::BindSave(Device& device) {
    // The two streams carry different event types, and mapping both to Unit lets them be merged.
    auto toUnit = Select([](const auto&) { return Unit{}; });
    auto changes = Merge(States().Progress().Added() | toUnit, States().Progress().Replaced() | toUnit);
    // The flag is set at once, but the save below waits a frame, so a burst of changes, such as a
    // reset of all entries, leads to one write.
    changes.Subscribe([this] { _isDataDirty = true; }).AddTo(_disposables);
    (changes | Debounce(1, TimeKind::Frames)).Subscribe([this] { SaveProgress(false); }).AddTo(_disposables);
    // A changed counter only marks the data. It reaches the disk with the next state change, Save
    // command or request from the device.
    Counters().OnUpdate().Subscribe([this] { _isDataDirty = true; }).AddTo(_disposables);
    Counters().Save.Subscribe([this](bool force) { SaveProgress(force); }).AddTo(_disposables);
    device.SaveRequested.Subscribe([this] { SaveProgress(false); }).AddTo(_disposables);
}

// Until the models are loaded, the flag is false, so an unforced save can't overwrite the stored
// record with empty models.
void AchievementManager::SaveProgress(bool forceSave) {
    if (!forceSave && !_isDataDirty) return;
    _disposables.Run(IgnoreResult(WriteModels()), "saving the achievements");
}

Task<bool> AchievementManager::WriteModels() {
    // Cleared before the write rather than after it, so that a change made during the wait sets
    // the flag again and isn't lost.
    _isDataDirty = false;
    Promise<bool> writePromise = _storage->WriteAsync(StorageName, _models);
    bool isWritten = co_await writePromise;
    // After a failed write, the next save tries again.
    if (!isWritten) _isDataDirty = true;
    co_return isWritten;
}

void AchievementManager::BindAnnouncements() {
    States()
        .Progress()
        .Replaced()
        .Subscribe([this](const Replacement& change) {
            // Only leaving InProgress is announced. Marking an achievement as reported or
            // collected also replaces its entry, but its old state is then already past
            // InProgress.
            if (change.Old.State == AchievementStateEnum::InProgress && change.New.State > change.Old.State)
                _uiModel->ShowAchievement.Execute(change.Key);
        })
        .AddTo(_disposables);
}

void AchievementManager::WatchProgress() {
    for (const AchievementItem* achievement : _achievements->Levels()) {
        auto progress = achievement->Condition.CreateProgressObservable(Counters());
        _progressDict.emplace(achievement->ResourceId, progress);
        progress
            .Subscribe([this, achievement](const AchievementProgressData& data) {
                // Counters go on after the target: at 101 of 100, the achievement is no longer
                // InProgress and isn't completed a second time.
                bool isInProgress = States().StateOf(*achievement) == AchievementStateEnum::InProgress;
                if (data.IsComplete && isInProgress)
                    _disposables.Run(SetAchievementComplete(*achievement), "completing an achievement");
            })
            .AddTo(_disposables);
    }
}

Task<> AchievementManager::SetAchievementComplete(const AchievementItem& achievement) {
    // The state changes before the report is awaited, so the player gets the reward even if the
    // service can't be reached. IsReported then stays false, and ReportPendingAchievements tries
    // again after a sign-in.
    States().SetAchievementComplete(achievement);
    bool isAccepted = co_await _social->ReportAchievement(achievement);
    if (!isAccepted) co_return;
    States().SetAchievementReported(achievement);
    Corvane::Analytics::AnalyticsEvent::AchievementComplete(achievement.ResourceId);
}

Task<> AchievementManager::ReportPendingAchievements() {
    // Each report sets `IsAuthenticated`: a failure clears it, and the next success sets it again. That must
    // not start a second run.
    _isReporting = true;
    // The ids are gathered first, because SetAchievementReported changes the map, which must not
    // happen while the loop goes through it.
    std::vector<const AchievementItem*> pending;
    for (const auto& [id, data] : States().Progress()) {
        const AchievementItem* achievement = _achievements->GetLevelItem(id);
        // The lookup gives null for a saved achievement that the game no longer has.
        if (achievement && data.RequiresReport()) pending.push_back(achievement);
    }
    for (const AchievementItem* achievement : pending) {
        if (co_await _social->ReportAchievement(*achievement)) States().SetAchievementReported(*achievement);
    }
    _isReporting = false;
}

Task<> AchievementManager::Collect(const AchievementItem& achievement) {
    IWalletToolset* wallet = co_await _walletProvider->GetToolsetAsync();
    // Checked after the wait, as another Collect may have finished in the meantime. Nothing is
    // awaited between this check and SetRewardCollected, so two quick requests don't both pay.
    if (States().StateOf(achievement) != AchievementStateEnum::RewardReady) co_return;
    // If the game is killed before the achievement's new state is saved, the next run offers the reward
    // again. So that it isn't paid twice, the inventory saves a note, called a deal, with the payment: see
    // `InventoryManager::OpenDeal`.
    std::string deal = "Feat " + achievement.ResourceId;
    // An open deal means that the reward was paid before but the new state may not have been
    // saved. Only the state is then brought up to date.
    if (!_inventory->Deals().contains(deal)) {
        wallet->Add(achievement.Reward(), false);
        _inventory->OpenDeal(deal);
    }
    States().SetRewardCollected(achievement);
    // A player who takes the reward needs no announcement.
    _uiModel->OnAchievementShown.Execute(achievement.ResourceId);
    Task<bool> writeTask = WriteModels();
    // The deal may go only once the Collected state is on disk. After a failed write it stays
    // open, and still prevents a second payment in the next run.
    if (co_await writeTask) _inventory->FinishDeal(deal);
}

}  // namespace Quarro
