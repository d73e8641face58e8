#include "game/map/hud/HudBase.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/layers/LayerUtils.h"

namespace Quarro {

REGISTER_COMPONENT(HudBase, SortingGroup);

constexpr double ChangeSeconds = 0.2;

void HudBase::Place(Vector2Int cell) {
    Object().SetPosition(Utils::CellUtils::IsometricSpaceToWorld(cell));
    // Just in front of the objects on the same cell.
    Group().SortingOrder =
        LayerUtils::MapCellToSortingOrder(cell) + static_cast<int>(MapGraphicsLayerEnum::DecorLayer2) - 1;
}

void HudBase::Appear(bool skipAnimation, double delay) {
    _change = {};
    if (skipAnimation) {
        Group().Color.A = 1;
        Object().SetLocalScale({1, 1});
        return;
    }
    Group().Color.A = 0;
    Object().SetLocalScale({1.1f, 1.1f});
    Sequence appearing;
    appearing.Wait(delay);
    appearing.Append(FadeTo(Group(), 1, ChangeSeconds));
    appearing.Join(ScaleTo(Object(), 1, ChangeSeconds).Eased(Ease::InQuad));
    _change = std::move(appearing);
}

void HudBase::Remove() {
    _pulse = {};
    Sequence vanishing;
    vanishing.Append(FadeTo(Group(), 0, ChangeSeconds));
    vanishing.Join(ScaleTo(Object(), 1.2f, ChangeSeconds).Eased(Ease::OutQuad));
    _change = std::move(vanishing).OnEnd([this] { Object().Destroy(); });
}

void HudBase::Pulse(SceneObject& part) {
    if (_pulse.IsPlaying()) return;
    _pulse = ScaleTo(part, 1.15f, 0.9).Eased(Ease::InOutSine).Endless(LoopKind::Yoyo);
}

}  // namespace Quarro
