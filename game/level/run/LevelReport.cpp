/*
 * Registers a text summary of the level with the world's state report, written afresh from the
 * models on each request.
 */
#include "game/level/run/LevelReport.h"

#include "engine/base/Format.h"
#include "engine/scene/StateReport.h"
#include "game/level/drops/DropModel.h"
#include "game/level/run/LevelManager.h"
#include "game/level/run/LevelUiModel.h"

namespace Quarro {

void LevelReport::Construct(World& world, const LevelManager& manager, const LevelUiModel& uiModel,
                            const DropModel& dropModel) {
    _manager = &manager;
    _uiModel = &uiModel;
    _dropModel = &dropModel;
    // The lambda uses `this`, so its registration is tied to `_disposables`, which this object
    // owns.
    world.System<StateReport>().Add([this] { return Describe(); }).AddTo(_disposables);
}

std::string LevelReport::Describe() const {
    // Without level data there is no label to read below, so the report is empty.
    if (!_uiModel->Data.Value()) return "";
    DropState::GoldData gold = _dropModel->DropState.GetGoldData(true);
    return Format("level {0}\ngold {1} of {2}\noutcome {3}\nstars {4}\nrestarts {5}",
                  _uiModel->Data.Value()->Meta.Label, gold.CollectedGold, gold.TotalGold, _manager->Outcome(),
                  gold.CurrStars, _manager->Restarts());
}

}  // namespace Quarro
