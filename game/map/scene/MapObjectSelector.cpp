#include "game/map/scene/MapObjectSelector.h"

#include "engine/base/Log.h"
#include "game/app/StreamOperators.h"
#include "game/app/scenes/CrossSceneDataHolder.h"
#include "game/content/catalogs/PlayerMade.h"
#include "game/content/items/RuinItem.h"
#include "game/content/items/StageItem.h"
#include "game/content/records/LevelDataUtils.h"
#include "game/economy/EnergySettings.h"
#include "game/level/play/run/LevelTranslationModel.h"
#include "game/level/rewards/DropState.h"
#include "game/map/hud/IRewardFlowView.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapGateObject.h"
#include "game/map/objects/MapLevelObject.h"
#include "game/map/objects/MapPortalObject.h"
#include "game/map/objects/MapRuinObject.h"
#include "game/map/progress/ProgressModel.h"
#include "game/map/scene/MapDeals.h"
#include "game/map/ui/MapUiModel.h"
#include "game/services/ads/AdsProxy.h"
#include "game/services/analytics/AnalyticsEvent.h"
#include "game/services/localization/TranslationManager.h"
#include "game/ui/events/ScreenMessageLogModel.h"

namespace Quarro {

using Corvane::Analytics::AnalyticsEvent;
using Corvane::SDK::Localization::TranslationManager;

constexpr const char* NotEnoughStarsKey = "map.gate.needstars";
constexpr const char* BrokenLevelKey = "map.level.broken";

void MapObjectSelector::Construct(MapNavigationModel& navigation, MapUiModel& ui, ProgressModel& progress,
                                  Scenes::Model::CrossSceneDataHolder& dataHolder,
                                  IWalletToolsetProvider& wallet, ICollectionsToolsetProvider& collections,
                                  EnergySettings& energy, LevelTranslationModel& levelTranslation,
                                  ScreenMessageLogModel& messages, IRewardFlowView& rewards,
                                  MapDeals& deals) {
    _deals = &deals;
    _navigation = &navigation;
    _ui = &ui;
    _progress = &progress;
    _dataHolder = &dataHolder;
    _walletPromise = wallet.GetToolsetAsync();
    _collectionsPromise = collections.GetToolsetAsync();
    _energySettings = &energy;
    _levelTranslation = &levelTranslation;
    _messages = &messages;
    _rewardView = &rewards;
    (navigation.LatestInteractiveClick | WhereNotNull())
        .Subscribe([this](const Ref<MapObject>& object) { Select(*object); })
        .AddTo(_disposables);
}

void MapObjectSelector::Select(MapObject& object) {
    switch (object.Kind()) {
        case MapObjectEnum::Level:
            _levelSelection.Clear();
            return _levelSelection.Run(SelectLevel(static_cast<MapLevelObject&>(object)), "choosing a level");
        case MapObjectEnum::Gate:
            return _disposables.Run(SelectGate(static_cast<MapGateObject&>(object)), "choosing a gate");
        case MapObjectEnum::Ruin:
            return _disposables.Run(SelectRuin(static_cast<MapRuinObject&>(object)), "choosing a ruin");
        case MapObjectEnum::Portal:
            return SelectPortal(static_cast<MapPortalObject&>(object));
        case MapObjectEnum::Decoration:
        case MapObjectEnum::Obstacle:
            return;
    }
}

const char* MapObjectSelector::ActionTextKeyFor(const MapObject& object) const {
    switch (object.Kind()) {
        case MapObjectEnum::Level:
            return "map.level.enter";
        case MapObjectEnum::Gate:
            return CanOpen(static_cast<const MapGateObject&>(object)) ? "map.gate.open" : nullptr;
        case MapObjectEnum::Ruin: {
            const std::string& id = static_cast<const MapRuinObject&>(object).RuinId();
            const MapProgressModel& map = *_progress->Stage().Value();
            if (!map.Stage->GetRuinItem(id)) return nullptr;
            const RuinProgressData* record = map.Ruins.Find(id);
            if (!record) return "map.look";
            if (record->State == RuinProgressStateEnum::Completed) return nullptr;
            return record->Collectable() ? "map.ruin.take" : "map.look";
        }
        case MapObjectEnum::Portal:
            return "map.look";
        case MapObjectEnum::Decoration:
        case MapObjectEnum::Obstacle:
            return nullptr;
    }
    return nullptr;
}

bool MapObjectSelector::CanOpen(const MapGateObject& gate) const {
    IWalletToolset* const* wallet = _walletPromise.TryGet();
    const MapProgressModel& map = *_progress->Stage().Value();
    const GateProgressData* record = map.Gates.Find(gate.ObjectId());
    CurrencyAmount stars{map.Stage->StarCurrency, gate.StarsRequired()};
    return !(record && record->Unlocked) && wallet && (*wallet)->Enough(stars);
}

Task<> MapObjectSelector::SelectLevel(Ref<MapLevelObject> level) {
    std::string id = level->LevelId();
    std::shared_ptr<const LevelData> data;
    // Don't log a missing level: the map's author may not have chosen one yet, or may have deleted it. If it
    // is one of the game's own, it was logged when the map was loaded.
    if (!id.empty()) data = co_await _dataHolder->Catalog->LoadAsync(id, false);
    // Levels made by players may lack a start. Such a level would only send the player back to the map.
    if (!data || (IsPlayerMade(_dataHolder->Catalog) && !HasGateway<StartItem>(*data))) {
        _messages->Log.Execute(TranslationManager::GetTranslation(BrokenLevelKey));
        co_return;
    }
    ICollectionsToolset* collections = co_await _collectionsPromise;
    if (!level) co_return;

    auto drops = std::make_shared<DropState>();
    const StageItem& stage = *_progress->Stage().Value()->Stage;
    drops->Populate(*collections, *data, stage.GetCollectablesDatabase());
    LevelSelectionData selection{.LevelObject = level,
                                 .Meta = data->Meta,
                                 .Progress = _progress->GetLevelProgress(id, true),
                                 .DropState = drops,
                                 .Price = {_energySettings->PlayLevelCost}};
    _levelTranslation->SetIndexedTranslation(data->Meta, level->IndexParameter->IntValue.Value());
    _navigation->LatestSelectedLevel.Publish(
        std::make_shared<const LevelSelectionData>(std::move(selection)));
}

Task<> MapObjectSelector::SelectGate(Ref<MapGateObject> gate) {
    std::string id = gate->ObjectId();
    GateProgressData progress = _progress->GetGateProgress(id);
    if (progress.Unlocked) co_return;
    CurrencyAmount stars{_progress->Stage().Value()->Stage->StarCurrency, gate->StarsRequired()};
    _navigation->LatestSelectedGate.Publish(
        std::make_shared<const GateSelectionData>(GateSelectionData{gate, progress}));
    IWalletToolset* wallet = co_await _walletPromise;
    if (wallet->Enough(stars)) {
        // Opening a gate doesn't use up the stars.
        _progress->MergeProgress(GateProgressData::CreateCompleted(id));
        AnalyticsEvent::GateOpened(id);
    } else {
        _messages->Log.Execute(TranslationManager::GetTranslation(NotEnoughStarsKey));
    }
}

Task<> MapObjectSelector::SelectRuin(Ref<MapRuinObject> ruin) {
    std::string id = ruin->RuinId();
    std::shared_ptr<const RuinItem> item = _progress->Stage().Value()->Stage->GetRuinItem(id);
    if (!item) {
        Log::Error("The stage has no ruin \"" + id + "\"");
        co_return;
    }
    RuinProgressData progress = _progress->GetRuinProgress(id);
    if (progress.Collectable()) {
        IWalletToolset* wallet = co_await _walletPromise;
        // An earlier tap may have collected the reward already.
        if (!_progress->GetRuinProgress(id).Collectable()) co_return;
        wallet->Add(item->Reward, false);
        _deals->Close(MapDealEnum::TakeRuin, id);
        if (ruin) _rewardView->Execute(item->Reward, ruin->Position().Value().XY());
    } else if (progress.State != RuinProgressStateEnum::Completed) {
        _ui->AdsAvailable.Set(Ads::AdsProxy::IsRewardedReady());
        _navigation->LatestSelectedRuin.Publish(
            std::make_shared<const RuinSelectionData>(RuinSelectionData{ruin, progress, item}));
    }
}

void MapObjectSelector::SelectPortal(MapPortalObject& portal) {
    _navigation->LatestSelectedPortal.Publish(std::make_shared<const PortalSelectionData>(
        PortalSelectionData{portal, _progress->GetPortalProgress()}));
}

}  // namespace Quarro
