#include "game/map/navigation/MapManualNavigationHelper.h"

#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/LatestLevel.h"
#include "game/map/navigation/MapNavigationModel.h"
#include "game/map/objects/MapLevelObject.h"

namespace Quarro {

void MapManualNavigationHelper::Construct(MapNavigationModel& model, MapBuilderModel& builder,
                                          ProgressModel& progress) {
    auto showLatest = [&model, &builder, &progress](const std::string& builtMap) {
        if (builtMap.empty()) return;
        if (Ref<MapLevelObject> level = FindLatestLevel(builder, progress))
            model.SelectInterestingCell.Execute({level->Cell()});
    };
    model.NavigationType
        .Subscribe([this, &builder, showLatest](MapNavigationTypeEnum type) {
            _untilOtherType.Clear();
            if (type == MapNavigationTypeEnum::Free)
                builder.LatestBuiltMap.Subscribe(showLatest).AddTo(_untilOtherType);
        })
        .AddTo(_disposables);
}

}  // namespace Quarro
