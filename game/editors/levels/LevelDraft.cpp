#include "game/editors/levels/LevelDraft.h"

#include "engine/device/Device.h"
#include "engine/flow/Operators.h"
#include "game/app/StreamOperators.h"
#include "game/app/scenes/SceneModel.h"
#include "game/content/catalogs/PersistentCatalog.h"
#include "game/editors/catalog/CatalogEditorModel.h"
#include "game/editors/levels/EditorMemory.h"
#include "game/editors/levels/LevelEditorModel.h"
#include "game/level/build/LevelBuilderModel.h"
#include "game/level/run/SceneToLevelModel.h"
#include "game/ui/confirmation/ConfirmationDialogModel.h"

namespace Quarro {

void LevelDraft::Construct(const Device& device, LevelEditorModel& editor, LevelBuilderModel& level,
                           SceneToLevelModel& toLevel, CatalogEditorModel& catalog,
                           const EditorMemory& memory, ConfirmationDialogModel& confirmation,
                           Scenes::SceneModel& scene) {
    constexpr double Seconds = 2;
    _drafts = std::make_shared<PersistentCatalog>("Drafts", false, device.DataFolder() + "/Drafts");
    _editor = &editor;
    _level = &level;
    _toLevel = &toLevel;
    _catalog = &catalog;
    _memory = &memory;
    _confirmation = &confirmation;
    _scene = &scene;
    Interval(Seconds).Subscribe([this] { Keep(); }).AddTo(_disposables);
    toLevel.PlayTemp
        .Subscribe([this](const LevelPointer& tried) {
            if (tried->IsChanged) _disposables.Run(Write(tried), "keeping a draft");
        })
        .AddTo(_disposables);
    auto forget = [this] { _disposables.Run(Forget(), "forgetting a draft"); };
    (editor.IsChanged | PairWithPrevious())
        .Subscribe([forget](const Pair<bool>& change) {
            if (change.Previous && !change.Current) forget();
        })
        .AddTo(_disposables);
    toLevel.Exit.Subscribe(forget).AddTo(_disposables);
    editor.State
        .Subscribe([this](EditorStateEnum state) { _isOffered |= state != EditorStateEnum::Inactive; })
        .AddTo(_disposables);
    catalog.UiState
        .Subscribe([this](CatalogEditorModel::StateEnum state) {
            if (state != CatalogEditorModel::StateEnum::Catalog || std::exchange(_isOffered, true)) return;
            _disposables.Run(Offer(), "offering a draft");
        })
        .AddTo(_disposables);
}

void LevelDraft::Keep() {
    const std::shared_ptr<ILevelCatalog> home = _editor->Meta.Value().Catalog.lock();
    const LevelPointer lastStep = _memory->Past.empty() ? nullptr : _memory->Past.back();
    if (!_editor->CanPick.Value() || !_editor->IsChanged.Value() || lastStep == _lastStep) return;
    if (!home || !CanWrite(home->Options())) return;
    _lastStep = lastStep;
    // It answers at once.
    const Subscription asking = _level->Dump.Execute().Subscribe(
        [this](const LevelPointer& level) { _disposables.Run(Write(level), "keeping a draft"); });
}

Task<> LevelDraft::Write(LevelPointer level) const { co_await _drafts->SaveAsync(level); }

Task<> LevelDraft::Forget() const {
    const std::vector<LevelMeta> kept = co_await _drafts->GetListAsync();
    for (const LevelMeta& level : kept) {
        const std::string id = level.Id;
        co_await _drafts->DeleteAsync(id);
    }
}

Task<> LevelDraft::Offer() const {
    const std::shared_ptr<ILevelCatalog> home = _catalog->ActiveCatalog.Value();
    if (!home || !CanWrite(home->Options())) co_return;
    const std::vector<LevelMeta> kept = co_await _drafts->GetListAsync();
    if (kept.empty()) co_return;
    // Before, there is no window to ask with.
    co_await First(_scene->Initialized | Where([](bool isInitialized) { return isInitialized; }));
    // The list opens first, and lies below.
    constexpr double Opening = 0.6;
    co_await Delay(Opening, TimeKind::Real);
    const std::string id = kept.front().Id;
    const LevelPointer level = co_await _drafts->LoadAsync(id, true);
    if (!level) co_return;
    const ConfirmationSettings question =
        ConfirmationSettings::YesNo("The level that you made last was never saved. Go on with it?", false);
    const ConfirmationResult answer = co_await Last(_confirmation->Confirm.Execute(question));
    if (answer == ConfirmationResult::Cancel) co_await Forget();
    if (answer != ConfirmationResult::Ok) co_return;
    auto draft = std::make_shared<LevelData>(*level);
    draft->Validate(home.get());
    draft->IsChanged = true;
    _catalog->UiState.Set(CatalogEditorModel::StateEnum::None);
    _toLevel->LoadFromData.Execute(draft);
}

}  // namespace Quarro
