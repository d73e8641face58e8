#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/app/values/ExtraRewardEnum.h"
#include "game/content/progress/LevelProgressData.h"
#include "game/content/records/LevelData.h"
#include "game/economy/collections/ICollectionsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/level/rewards/LevelResult.h"
#include "game/ui/settings/TutorialSettingsModel.h"

namespace RemoteVariables::Variables {
class RemoteVariablesCatalog;
}

namespace Quarro {

class DropModel;
class InputModel;
class LevelManagerModel;
class LevelResultModel;
class LevelUiModel;
class ProgressModel;

// Stores the result of each attempt (the player's progress and his reward), and shows it. Test runs from the
// editor are shown, but not stored. One per level scene.
class ResultKeeper {
public:
    void Construct(LevelManagerModel& model, LevelUiModel& uiModel, LevelResultModel& resultModel,
                   DropModel& dropModel, ProgressModel& progress, IWalletToolsetProvider& wallet,
                   ICollectionsToolsetProvider& collections,
                   RemoteVariables::Variables::RemoteVariablesCatalog& variables, InputModel& input,
                   TutorialSettingsPromise& tutorial);

    // Stores the result and pays the reward.
    void Store(LevelResultEnum outcome, const LevelRewardContainer& reward,
               std::shared_ptr<const LevelData> level);
    // Adds what Pelko picked up on the rope to the result that `Store` has stored. `reward` is everything
    // from this attempt.
    void StoreLastFinds(const LevelRewardContainer& reward, std::shared_ptr<const LevelData> level);
    // Shows the result that was stored last.
    void Show();
    // Counts a lost attempt, unless the level has been won before. Call this when the level is left or
    // restarted.
    void StoreLostAttempt(const LevelData& level);

private:
    std::shared_ptr<LevelResult> MakeResult(LevelResultEnum outcome,
                                            const LevelRewardContainer& reward) const;
    Task<> StoreAsync(std::shared_ptr<LevelResult> result, std::shared_ptr<const LevelData> level);
    Task<> StoreLastFindsAsync(LevelRewardContainer more, std::shared_ptr<const LevelData> level);
    Task<> ShowAsync();
    Task<ExtraRewardEnum> ChooseExtraRewardState(bool hasGold) const;
    Task<> StoreLostAttemptAsync(std::string levelId);
    void StoreResult(const LevelResult& result, const IWalletToolset& wallet);
    void StoreProgress(const LevelResult& result);
    // Returns nothing for levels that aren't on a map, such as the tutorial's.
    std::optional<LevelProgressData> ProgressOnMap(const std::string& levelId) const;
    void StoreAttempt(const std::string& levelId, bool isSuccess, const IWalletToolset& wallet);
    void GetExtraReward();

    LevelManagerModel* _model = nullptr;
    LevelResultModel* _resultModel = nullptr;
    DropModel* _dropModel = nullptr;
    ProgressModel* _progress = nullptr;
    const RemoteVariables::Variables::RemoteVariablesCatalog* _variables = nullptr;
    const InputModel* _input = nullptr;
    Promise<IWalletToolset*> _walletPromise;
    Promise<ICollectionsToolset*> _collectionsPromise;
    TutorialSettingsPromise _settingsPromise;

    std::shared_ptr<LevelResult> _lastResult;
    // Whether `_lastResult` is stored and its reward paid. False for test runs from the editor.
    bool _isLastResultStored = false;
    Promise<Unit> _storedPromise;
    // Shared with the callback that pays for a watched video: by then, the player has left the level.
    std::shared_ptr<Property<ExtraRewardEnum>> _extraRewardState =
        std::make_shared<Property<ExtraRewardEnum>>();
    Disposables _disposables;
};

}  // namespace Quarro
