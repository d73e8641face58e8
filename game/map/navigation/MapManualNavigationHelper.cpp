/*
 * Selects the cell of the latest level when a map has been built, as long as navigation is free. A
 * change of the navigation type first drops the subscription to built maps, and free navigation
 * then makes a new one.
 */
#include "game/map/navigation/MapManualNavigationHelper.h"

#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/LatestLevel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"

namespace Quarro {

void MapManualNavigationHelper::Construct(MapNavigationModel& model, MapBuilderModel& builder,
                                          ProgressModel& progress) {
    // Holds references to all three models, so they must outlive the subscriptions.
    auto selectLatestLevel = [&model, &builder, &progress](const std::string& stageId) {
        if (stageId.empty()) return;
        if (Ref<MapLevelObject> level = FindLatestLevel(builder, progress))
            model.SelectInterestingCell.Execute({level->Cell()});
    };
    model.NavigationType
        .Subscribe([this, &builder, selectLatestLevel](MapNavigationTypeEnum type) {
            _untilTypeChanges.Clear();
            if (type == MapNavigationTypeEnum::Free)
                builder.LatestBuiltMap.Subscribe(selectLatestLevel).AddTo(_untilTypeChanges);
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
