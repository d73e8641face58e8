/*
 * Picks a cutscene for an event in the game, plays it through a loader and records the progress in
 * a saved model. `Construct` starts the reading of the save and of the remote switches in the
 * background. Until the save is read, `TryPlay` chooses nothing, whereas `Play` waits for it.
 * Without a loader, the cutscene is only marked as active and the scene is changed;
 * `CutscenePlayerScene` then finds it in the model and calls `Play` again with a loader of its
 * own.
 */
#include "game/story/cutscenes/CutsceneManager.h"

#include "engine/base/Random.h"
#include "engine/data/TypeRegistry.h"
#include "engine/flow/Operators.h"
#include "game/app/AppModel.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/app/storage/IAppValidationModel.h"
#include "game/app/storage/IEncryptedObjectStorage.h"
#include "game/content/catalogs/PlayerMade.h"
#include "game/services/analytics/AnalyticsEvent.h"
#include "game/services/variables/RemoteVariablesCatalog.h"
#include "game/story/cutscenes/CutsceneLoader.h"

namespace Quarro {

void CutsceneManager::Construct(AppModel& app, RemoteVariables::Variables::RemoteVariablesCatalog& variables,
                                IEncryptedObjectStorage& storage, IAppValidationModel& validation,
                                const Scenes::Model::CrossSceneDataHolder& dataHolder) {
    _app = &app;
    _dataHolder = &dataHolder;
    _database = CutsceneDatabase::Instance();
    // Each cutscene is checked by its own task, and counts as enabled until its answer arrives.
    for (const CutscenePointer& cutscene : _database->All())
        _disposables.Run(RecordIfDisabled(cutscene, &variables), "checking whether a cutscene is disabled");
    _disposables.Run(Load(&storage, &validation), "reading which cutscenes were seen");
}

Task<> CutsceneManager::RecordIfDisabled(CutscenePointer cutscene,
                                         RemoteVariables::Variables::RemoteVariablesCatalog* variables) {
    // A cutscene with the id `intro` gets the suffix `_intro`, and so has a switch of its own.
    auto skip = variables->SkipCutscene.WithSuffix("_" + cutscene->ResourceId);
    bool isDisabled = co_await skip.GetAsync();
    if (isDisabled) _disabledCutscenes.insert(cutscene->ResourceId);
}

Task<> CutsceneManager::Load(IEncryptedObjectStorage* storage, IAppValidationModel* validation) {
    co_await validation->ValidationPromise();
    auto readTask = storage->ReadAsync<std::unique_ptr<CutsceneModel>>(StorageName);
    _model = co_await readTask;
    // Code that runs after `_modelPromise` uses the model without a null check, so a null result
    // becomes an empty model.
    if (!_model) _model = std::make_unique<CutsceneModel>();
    // `Skip(1)` drops the first value of `ActiveCutscene`, the one just read, so that loading
    // alone doesn't cause a write. `SetFinished` can change both the list and the active id; the
    // debounce turns such a burst into one write.
    auto toUnit = Select([](const auto&) { return Unit{}; });
    (Merge(_model->ActiveCutscene | Skip(1) | toUnit, _model->FinishedCutscenes.CountChanged() | toUnit) |
     Debounce(1, TimeKind::Frames))
        .Subscribe([this, storage] { storage->WriteAsync(StorageName, *_model); })
        .AddTo(_disposables);
    // Set last, so that whoever was waiting can't change the model before its changes are being
    // saved.
    _modelPromise.Set(_model.get());
}

// True means that a cutscene was chosen, not that it could be loaded. A failed load only shows in
// `_failedCutscenes`, which keeps later requests from choosing the cutscene.
bool CutsceneManager::TryPlay(const ICutsceneRequest& request, CutsceneLoader* loader) {
    CutscenePointer cutscene = ChooseCutsceneFor(request);
    Play(cutscene.get(), loader);
    return cutscene != nullptr;
}

CutsceneManager::CutscenePointer CutsceneManager::ChooseCutsceneFor(const ICutsceneRequest& request) const {
    if (!_model || IsPlayerMade(_dataHolder->Catalog)) return nullptr;
    // When the app starts, bindings and weights play no part: the only candidate is the cutscene
    // that was interrupted.
    if (dynamic_cast<const AppStartCutsceneRequest*>(&request)) {
        CutscenePointer interrupted = _model->GetInterrupted();
        return interrupted && !_failedCutscenes.contains(interrupted->ResourceId) ? interrupted : nullptr;
    }
    const bool skipsRepeatable = dynamic_cast<const MissedLevelCutsceneRequest*>(&request) != nullptr;
    std::vector<CutscenePointer> candidates;
    for (const CutscenePointer& cutscene : _database->All()) {
        if (skipsRepeatable && cutscene->CanRepeat()) continue;
        // `SetFinished` lists repeatable cutscenes too, so being finished only rules out those
        // that can't repeat.
        bool isUsedUp = !cutscene->CanRepeat() && _model->CheckFinished(*cutscene);
        bool isUnavailable = _disabledCutscenes.contains(cutscene->ResourceId) ||
                             _failedCutscenes.contains(cutscene->ResourceId);
        if (!isUsedUp && !isUnavailable && cutscene->Check(&request)) candidates.push_back(cutscene);
    }
    return DrawByWeight(candidates);
}

// Draws a point on a line made of the weights laid end to end, and returns the cutscene on whose
// stretch it falls. With weights 1 and 3, the draw is from 0 to 4. A draw of 0.5 leaves -0.5 after
// the first, which is chosen; a draw of 2.5 leaves 1.5 and then -1.5, so the second is chosen.
CutsceneManager::CutscenePointer CutsceneManager::DrawByWeight(
    const std::vector<CutscenePointer>& candidates) const {
    if (candidates.empty()) return nullptr;
    float total = 0;
    for (const CutscenePointer& cutscene : candidates) total += cutscene->Weight;
    float remaining = Random::Gameplay().Range(0.0f, total);
    for (const CutscenePointer& cutscene : candidates) {
        remaining -= cutscene->Weight;
        if (remaining <= 0) return cutscene;
    }
    // Rounding in the subtractions can leave a tiny positive rest after the last weight.
    return candidates.back();
}

void CutsceneManager::Play(const CutsceneItem* cutscene, CutsceneLoader* loader) {
    // `TryPlay` passes null if nothing was chosen. The task gets a copy of the id and looks the
    // cutscene up again, so it doesn't depend on the caller's pointer while it waits.
    if (cutscene) _disposables.Run(PlayAsync(cutscene->ResourceId, loader), "playing a cutscene");
}

Task<> CutsceneManager::PlayAsync(std::string cutsceneId, CutsceneLoader* loader) {
    CutscenePointer cutscene = _database->GetItem(cutsceneId);
    co_await _modelPromise;
    // Must come before the scene change, as `CutscenePlayerScene` asks the model for the active
    // cutscene. The id is also what a later start of the app finds if the cutscene is interrupted.
    _model->SetActive(*cutscene);
    if (!loader) {
        _app->CurrentScene.Value()->ChangeScene(GameSceneEnum::CutscenePlayerScene);
        co_return;
    }
    CutscenePlayer* player = loader->LoadCutscene(*cutscene);
    if (!player) {
        // Don't choose this cutscene again in this run, as it would only fail again.
        _failedCutscenes.insert(cutsceneId);
        co_return;
    }
    (player->State | Where([](CutsceneStateEnum state) { return state == CutsceneStateEnum::Complete; }))
        .Subscribe([this, cutscene] {
            Corvane::Analytics::AnalyticsEvent::CutsceneComplete(cutscene->ResourceId);
            _model->SetFinished(*cutscene);
        })
        .AddTo(_disposables);
    // Started only after subscribing, so that the end isn't missed however soon it comes.
    player->Play();
}

}  // namespace Quarro
