#include "game/map/camera/MapPelko.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/layers/LayerUtils.h"
#include "game/content/objects/MapObject.h"
#include "game/map/builder/MapBuilderModel.h"
#include "game/map/navigation/MapNavigationModel.h"

namespace Quarro {

REGISTER_COMPONENT(MapPelko, SortingGroup);

void MapPelko::Construct(MapNavigationModel& navigation, MapBuilderModel& builder) {
    navigation.InterestingCell
        .Subscribe([this, &builder](Vector2Int cell) {
            Ref<MapObject> object = builder.SelectableObjectAt(cell);
            if (object && object->Kind() == MapObjectEnum::Level && cell != _burrowCell) PopUpBeside(cell);
        })
        .AddTo(UntilDestroyed);
}

void MapPelko::PopUpBeside(Vector2Int burrowCell) {
    constexpr float Size = 0.46f;
    constexpr double HideSeconds = 0.15, ShowSeconds = 0.3;
    Sequence sequence;
    if (std::exchange(_burrowCell, burrowCell))
        sequence.Append(ScaleTo(Object(), 0, HideSeconds).Eased(Ease::InQuad));
    sequence.Call([this, burrowCell] {
        Object().SetPosition(Utils::CellUtils::IsometricSpaceToWorld(burrowCell) + Vector3(-0.47f, -0.22f));
        // In front of the burrow, but behind its board.
        Object().Need<SortingGroup>().SortingOrder = LayerUtils::MapCellToSortingOrder(burrowCell) +
                                                     static_cast<int>(MapGraphicsLayerEnum::DecorLayer2) - 2;
    });
    sequence.Append(ScaleTo(Object(), Size, ShowSeconds).Eased(Ease::OutBack));
    _moveAnimation = std::move(sequence);
}

}  // namespace Quarro
