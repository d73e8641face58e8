#pragma once

#include "engine/flow/Disposables.h"
#include "engine/flow/Task.h"
#include "game/content/records/LevelData.h"
#include "game/economy/collections/ICollectionsToolset.h"
#include "game/economy/inventory/IWalletToolset.h"
#include "game/level/run/ExtraRewardEnum.h"
#include "game/level/run/LevelResult.h"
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

// What comes of a play: its stars, the player's progress, and what he is paid. A level that is tried out in
// the editor leaves nothing. One for each level scene.
class LevelResults {
public:
    void Construct(LevelManagerModel& model, LevelUiModel& uiModel, LevelResultModel& resultModel,
                   DropModel& dropModel, ProgressModel& progress, IWalletToolsetProvider& wallet,
                   ICollectionsToolsetProvider& collections,
                   RemoteVariables::Variables::RemoteVariablesCatalog& variables, InputModel& input,
                   TutorialSettingsPromise& tutorial);

    void Finish(LevelResultEnum outcome, const LevelRewardContainer& reward,
                std::shared_ptr<const LevelData> level);
    // He has left the level or begun it anew.
    void StoreLostAttempt(const LevelData& level);

private:
    Task<> FinishAsync(LevelResultEnum outcome, LevelRewardContainer reward,
                       std::shared_ptr<const LevelData> level);
    Task<ExtraRewardEnum> FindExtraReward(bool hasGold) const;
    Task<> StoreLostAttemptAsync(std::string levelId);
    void StoreResult(const LevelResult& result, const IWalletToolset& wallet);
    // Those of the tutorial are not.
    bool IsOnMap(const std::string& levelId) const;
    void StoreAttempt(const std::string& levelId, bool isSuccess, const IWalletToolset& wallet);
    void GetExtraReward();

    LevelManagerModel* _model = nullptr;
    LevelResultModel* _resultModel = nullptr;
    DropModel* _dropModel = nullptr;
    ProgressModel* _progress = nullptr;
    const RemoteVariables::Variables::RemoteVariablesCatalog* _variables = nullptr;
    const InputModel* _input = nullptr;
    Promise<IWalletToolset*> _wallet;
    Promise<ICollectionsToolset*> _collections;
    TutorialSettingsPromise _tutorial;

    std::shared_ptr<LevelResult> _lastResult;
    // Outlives the level with the video that is watched for it.
    std::shared_ptr<Property<ExtraRewardEnum>> _extraReward = std::make_shared<Property<ExtraRewardEnum>>();
    Disposables _disposables;
};

}  // namespace Quarro
