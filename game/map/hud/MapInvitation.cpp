/*
 * Shrinks its object to nothing when it is enabled, then lets it grow with a slight overshoot at
 * the first moment the map accepts taps. Disabling the object ends the wait.
 */
#include "game/map/hud/MapInvitation.h"

#include "engine/animation/ObjectTweens.h"
#include "engine/flow/Operators.h"
#include "engine/scene/RegisterComponent.h"
#include "game/map/scene/MapManager.h"

namespace Quarro {

REGISTER_COMPONENT(MapInvitation);

void MapInvitation::Construct(MapManager* map) {
    _map = map;
    _fullScale = Object().LocalScale();
}

void MapInvitation::OnEnabled() {
    if (!_map) return;
    constexpr double Seconds = 0.25;
    Object().SetLocalScale({});
    (_map->AcceptsTaps() | Where([](bool acceptsTaps) { return acceptsTaps; }) | First())
        .Subscribe([this] { _growing = ScaleTo(Object(), _fullScale, Seconds).Eased(Ease::OutBack); })
        .AddTo(UntilDisabled);
}

}  // namespace Quarro
