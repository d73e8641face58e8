#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class MapManager;

// For an arrow or light that invites the player to tap something on the map. Hides it until the map accepts
// taps, then lets it grow into view.
class MapTapHint : public ComponentOf<MapTapHint> {
public:
    // `map` is null in the editor, where the hint is visible at once.
    void Construct(MapManager* map);

    void OnEnabled() override;

private:
    const MapManager* _map = nullptr;
    Vector2 _fullScale;
    Tween _growAnimation;
};

}  // namespace Quarro
