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
    _wallet = wallet.GetToolsetAsync();

    auto showGate = [this](const Entry<GateHUDData>& gate) {
        UntilDestroyed.Run(ShowGate(gate), "showing a gate's stars");
    };
    model.UnlockableCells.Added()
        .Subscribe([this](const ListItem<Entry<CellHUDData>>& added) { ShowCell(added.Value); })
        .AddTo(UntilDestroyed);
    model.UnlockableCells.Removed()
        .Subscribe([this](const ListItem<Entry<CellHUDData>>& gone) { Remove(gone.Value.get()); })
        .AddTo(UntilDestroyed);
    model.Levels.Added()
        .Subscribe([this](const ListItem<Entry<LevelHUDData>>& added) { ShowLevel(added.Value); })
        .AddTo(UntilDestroyed);
    model.Levels.Removed()
        .Subscribe([this](const ListItem<Entry<LevelHUDData>>& gone) { Remove(gone.Value.get()); })
        .AddTo(UntilDestroyed);
    model.Levels.Replaced()
        .Subscribe([this](const ListReplacement<Entry<LevelHUDData>>& change) {
            ReplaceLevel(change.Old, change.New);
        })
        .AddTo(UntilDestroyed);
    model.Gates.Added()
        .Subscribe([showGate](const ListItem<Entry<GateHUDData>>& added) { showGate(added.Value); })
        .AddTo(UntilDestroyed);
    model.Gates.Removed()
        .Subscribe([this](const ListItem<Entry<GateHUDData>>& gone) { Remove(gone.Value.get()); })
        .AddTo(UntilDestroyed);
    model.Ruins.Added()
        .Subscribe([this](const ListItem<Entry<RuinHUDData>>& added) { ShowRuin(added.Value); })
        .AddTo(UntilDestroyed);
    model.Ruins.Removed()
        .Subscribe([this](const ListItem<Entry<RuinHUDData>>& gone) { Remove(gone.Value.get()); })
        .AddTo(UntilDestroyed);

    for (const Entry<CellHUDData>& cell : model.UnlockableCells) ShowCell(cell);
    for (const Entry<LevelHUDData>& level : model.Levels) ShowLevel(level);
    for (const Entry<GateHUDData>& gate : model.Gates) showGate(gate);
    for (const Entry<RuinHUDData>& ruin : model.Ruins) ShowRuin(ruin);
}

template <class View>
View* MapHudManager::Make(const std::shared_ptr<const Template>& pattern) {
    return pattern ? &pattern->Instantiate(Object(), Wiring::Of(Object())).Need<View>() : nullptr;
}

void MapHudManager::ShowCell(const Entry<CellHUDData>& entry) {
    auto* view = Make<CellHud>(UnlockCellTemplate);
    if (!view) return;
    _views[entry.get()] = view;
    view->Setup(*entry);
}

void MapHudManager::ShowLevel(const Entry<LevelHUDData>& entry) {
    auto* view = Make<LevelHud>(LevelTemplate);
    if (!view) return;
    _views[entry.get()] = view;
    view->Setup(*entry, false);
}

void MapHudManager::ReplaceLevel(const Entry<LevelHUDData>& old, const Entry<LevelHUDData>& entry) {
    auto known = _views.find(old.get());
    if (known == _views.end() || !known->second) return ShowLevel(entry);
    Ref<HudBase> view = known->second;
    _views.erase(known);
    _views[entry.get()] = view;
    static_cast<LevelHud&>(*view).Setup(*entry, true);
}

Task<> MapHudManager::ShowGate(Entry<GateHUDData> entry) {
    if (entry->GateUnlocked) co_return;
    IWalletToolset* wallet = co_await _wallet;
    // The gate may have opened meanwhile.
    auto* view = _model->Gates.Contains(entry) ? Make<GateHud>(GateTemplate) : nullptr;
    if (!view) co_return;
    _views[entry.get()] = view;
    view->Setup(*entry, wallet->GetStageCurrency());
}

void MapHudManager::ShowRuin(const Entry<RuinHUDData>& entry) {
    if (entry->State == RuinProgressStateEnum::Completed) return;
    auto* view = Make<RuinHud>(RuinTemplate);
    if (!view) return;
    _views[entry.get()] = view;
    view->Setup(*entry);
}

void MapHudManager::Remove(const void* entry) {
    auto known = _views.find(entry);
    if (known == _views.end()) return;
    if (known->second) known->second->Remove();
    _views.erase(known);
}

}  // namespace Quarro
