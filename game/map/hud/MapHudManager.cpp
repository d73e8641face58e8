/*
 * Turns the entries of the model into boards in the scene. `Construct` subscribes to the model's
 * lists and then shows what they already hold; after that, changes to the lists drive everything.
 * A board is stored under the address of its entry, which is how a removed or replaced entry leads
 * back to it. Gates go through a task, because their boards need the wallet, which may arrive
 * later.
 */
#include "game/map/hud/MapHudManager.h"

#include "engine/data/AssetField.h"
#include "engine/scene/RegisterComponent.h"
#include "engine/scene/Template.h"
#include "engine/scene/Wiring.h"

namespace Quarro {

REGISTER_COMPONENT(MapHudManager);

void MapHudManager::Describe(Description<MapHudManager>& fields) {
    fields.Add("UnlockCellTemplate", &MapHudManager::UnlockCellTemplate)
        .Add("LevelTemplate", &MapHudManager::LevelTemplate)
        .Add("GateTemplate", &MapHudManager::GateTemplate)
        .Add("RuinTemplate", &MapHudManager::RuinTemplate);
}

void MapHudManager::Construct(MapHudModel& model, IWalletToolsetProvider& wallet) {
    _model = &model;
    // Requested once here; the tasks of all gates await this same promise.
    _walletPromise = wallet.GetToolsetAsync();

    auto startShowingGate = [this](const Entry<GateHUDData>& gate) {
        UntilDestroyed.Run(ShowGate(gate), "showing a gate's stars");
    };
    model.UnlockableCells.Added()
        .Subscribe([this](const ListItem<Entry<CellHUDData>>& added) { ShowCell(added.Value); })
        .AddTo(UntilDestroyed);
    model.UnlockableCells.Removed()
        .Subscribe([this](const ListItem<Entry<CellHUDData>>& removed) { Remove(removed.Value.get()); })
        .AddTo(UntilDestroyed);
    model.Levels.Added()
        .Subscribe([this](const ListItem<Entry<LevelHUDData>>& added) { ShowLevel(added.Value); })
        .AddTo(UntilDestroyed);
    model.Levels.Removed()
        .Subscribe([this](const ListItem<Entry<LevelHUDData>>& removed) { Remove(removed.Value.get()); })
        .AddTo(UntilDestroyed);
    // Levels are the one list with a handler for replacements, since the model swaps levels in
    // place but removes and adds gates and ruins.
    model.Levels.Replaced()
        .Subscribe([this](const ListReplacement<Entry<LevelHUDData>>& change) {
            ReplaceLevel(change.Old, change.New);
        })
        .AddTo(UntilDestroyed);
    model.Gates.Added()
        .Subscribe(
            [startShowingGate](const ListItem<Entry<GateHUDData>>& added) { startShowingGate(added.Value); })
        .AddTo(UntilDestroyed);
    model.Gates.Removed()
        .Subscribe([this](const ListItem<Entry<GateHUDData>>& removed) { Remove(removed.Value.get()); })
        .AddTo(UntilDestroyed);
    model.Ruins.Added()
        .Subscribe([this](const ListItem<Entry<RuinHUDData>>& added) { ShowRuin(added.Value); })
        .AddTo(UntilDestroyed);
    model.Ruins.Removed()
        .Subscribe([this](const ListItem<Entry<RuinHUDData>>& removed) { Remove(removed.Value.get()); })
        .AddTo(UntilDestroyed);

    // Entries added before the subscriptions above were made are shown here.
    for (const Entry<CellHUDData>& cell : model.UnlockableCells) ShowCell(cell);
    for (const Entry<LevelHUDData>& level : model.Levels) ShowLevel(level);
    for (const Entry<GateHUDData>& gate : model.Gates) startShowingGate(gate);
    for (const Entry<RuinHUDData>& ruin : model.Ruins) ShowRuin(ruin);
}

template <class View>
View* MapHudManager::CreateView(const std::shared_ptr<const Template>& viewTemplate) {
    return viewTemplate ? &viewTemplate->Instantiate(Object(), Wiring::ContainerOf(Object())).Need<View>()
                        : nullptr;
}

void MapHudManager::ShowCell(const Entry<CellHUDData>& entry) {
    auto* view = CreateView<CellHud>(UnlockCellTemplate);
    if (!view) return;
    _views[entry.get()] = view;
    view->Setup(*entry);
}

void MapHudManager::ShowLevel(const Entry<LevelHUDData>& entry) {
    auto* view = CreateView<LevelHud>(LevelTemplate);
    if (!view) return;
    _views[entry.get()] = view;
    view->Setup(*entry, false);
}

// Hands the old entry's board over to the new entry, so that an update appears at once instead of
// fading one board out and another in. If the old entry has no board, or the board no longer
// exists, the new entry gets a fresh one.
void MapHudManager::ReplaceLevel(const Entry<LevelHUDData>& old, const Entry<LevelHUDData>& entry) {
    auto found = _views.find(old.get());
    if (found == _views.end() || !found->second) return ShowLevel(entry);
    // Copied first, because erasing invalidates `found`.
    Ref<HudBase> view = found->second;
    _views.erase(found);
    _views[entry.get()] = view;
    // The cast holds because level entries are stored only with a `LevelHud`, by `ShowLevel` or by
    // this function.
    static_cast<LevelHud&>(*view).Setup(*entry, true);
}

// Takes the entry by value: the coroutine goes on after a wait, when a reference from the caller
// may no longer be valid. A gate that is already unlocked gets no board.
Task<> MapHudManager::ShowGate(Entry<GateHUDData> entry) {
    if (entry->GateUnlocked) co_return;
    // If the entry is removed during this wait, `Remove` finds no board for it, as none is stored
    // yet. That is why the list is checked again afterwards.
    IWalletToolset* wallet = co_await _walletPromise;
    // The gate may have opened meanwhile.
    auto* view = _model->Gates.Contains(entry) ? CreateView<GateHud>(GateTemplate) : nullptr;
    if (!view) co_return;
    _views[entry.get()] = view;
    view->Setup(*entry, wallet->GetStageCurrency());
}

void MapHudManager::ShowRuin(const Entry<RuinHUDData>& entry) {
    // When a dig is completed, the model removes the old entry, which takes its board away, and
    // adds a new one, which stops here.
    if (entry->State == RuinProgressStateEnum::Completed) return;
    auto* view = CreateView<RuinHud>(RuinTemplate);
    if (!view) return;
    _views[entry.get()] = view;
    view->Setup(*entry);
}

// An entry without a board is normal here: an unlocked gate, a completed ruin, or a kind whose
// template isn't set. The key is dropped at once, while the board itself still fades out.
void MapHudManager::Remove(const void* entry) {
    auto found = _views.find(entry);
    if (found == _views.end()) return;
    if (found->second) found->second->Remove();
    _views.erase(found);
}

}  // namespace Quarro
