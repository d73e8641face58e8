#include "game/map/camera/MapPointer.h"

#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/layers/LayerUtils.h"
#include "game/input/InputModel.h"
#include "game/input/touch/CScreenTouch.h"

namespace Quarro {

REGISTER_COMPONENT(MapPointer, SpriteRenderer);

void MapPointer::Describe(Description<MapPointer>& fields) { fields.Require("View", &MapPointer::View); }

void MapPointer::Construct(InputModel& input, CScreenTouch& touch) {
    input.Raw()
        .Subscribe([this](Vector2 push) { _isSeen.Set(_isSeen.Value() || push != Vector2()); })
        .AddTo(UntilDestroyed);
    touch.TouchCount.Subscribe([this](int touches) { _isSeen.Set(_isSeen.Value() && touches == 0); })
        .AddTo(UntilDestroyed);
    _isSeen.Subscribe([this](bool isSeen) { Object().Need<SpriteRenderer>().SetEnabled(isSeen); })
        .AddTo(UntilDestroyed);
}

void MapPointer::OnFrame() {
    if (!_isSeen.Value()) return;
    Vector2 place = View->Object().Position().XY() - View->Offset;
    Object().SetPosition(place);
    // Before what stands there, behind what is nearer.
    Object().Need<SpriteRenderer>().SortingOrder =
        LayerUtils::MapCellToSortingOrder(Utils::CellUtils::WorldToIsometricCell(place)) +
        static_cast<int>(MapGraphicsLayerEnum::DecorLayer2);
}

}  // namespace Quarro
