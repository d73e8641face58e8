/*
 * Places a board over a map cell and animates it in and out. Fades change the alpha of the sorting
 * group and the scale of the whole object, and share one tween member, so a removal takes over
 * from an appearance. The pulse has a tween of its own and can run during a fade.
 */
#include "game/map/hud/HudBase.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/scene/RegisterComponent.h"
#include "game/app/tools/CellUtils.h"
#include "game/content/layers/LayerUtils.h"

namespace Quarro {

REGISTER_COMPONENT(HudBase, SortingGroup);

constexpr double FadeSeconds = 0.2;

void HudBase::Place(Vector2Int cell) {
    Object().SetPosition(Utils::CellUtils::IsometricSpaceToWorld(cell));
    // Just in front of the objects on the same cell.
    Group().SortingOrder =
        LayerUtils::MapCellToSortingOrder(cell) + static_cast<int>(MapGraphicsLayerEnum::DecorLayer2) - 1;
}

void HudBase::Appear(bool skipAnimation, double delay) {
    // Lets go of an earlier fade before the alpha and scale are set directly.
    _fadeAnimation = {};
    if (skipAnimation) {
        Group().Color.A = 1;
        Object().SetLocalScale({1, 1});
        return;
    }
    Group().Color.A = 0;
    Object().SetLocalScale({1.1f, 1.1f});
    Sequence sequence;
    sequence.Wait(delay);
    sequence.Append(FadeTo(Group(), 1, FadeSeconds));
    sequence.Join(ScaleTo(Object(), 1, FadeSeconds).Eased(Ease::InQuad));
    _fadeAnimation = std::move(sequence);
}

void HudBase::Remove() {
    _pulse = {};
    Sequence sequence;
    sequence.Append(FadeTo(Group(), 0, FadeSeconds));
    sequence.Join(ScaleTo(Object(), 1.2f, FadeSeconds).Eased(Ease::OutQuad));
    // Destroys the object only after the fade, so the board stays in the scene for another 0.2
    // seconds.
    _fadeAnimation = std::move(sequence).OnEnd([this] { Object().Destroy(); });
}

void HudBase::Pulse(SceneObject& part) {
    // Repeated calls, such as one for each change in the stars, would otherwise restart the pulse.
    if (_pulse.IsPlaying()) return;
    _pulse = ScaleTo(part, 1.15f, 0.9).Eased(Ease::InOutSine).Endless(LoopKind::Yoyo);
}

}  // namespace Quarro
