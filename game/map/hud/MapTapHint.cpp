/*
 * Scales its object to zero when it is enabled and back up once the map accepts taps; disabling it
 * ends the wait.
 */
#include "game/map/hud/MapTapHint.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/map/scene/MapManager.h"

namespace Quarro {

REGISTER_COMPONENT(MapTapHint);

void MapTapHint::Construct(MapManager* map) {
    _map = map;
    // Has to be read before `OnEnabled` sets the scale to zero, or the hint would grow to nothing.
    _fullScale = Object().LocalScale();
}

void MapTapHint::OnEnabled() {
    if (!_map) return;
    constexpr double GrowSeconds = 0.25;
    Object().SetLocalScale({});
    (_map->AcceptsTaps() | Where([](bool acceptsTaps) { return acceptsTaps; }) | First())
        .Subscribe(
            [this] { _growAnimation = ScaleTo(Object(), _fullScale, GrowSeconds).Eased(Ease::OutBack); })
        .AddTo(UntilDisabled);
}

}  // namespace Quarro
