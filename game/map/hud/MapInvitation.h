#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class MapManager;

// Invites the player to tap what it belongs to. So it grows only when the map listens to taps, and then
// stays.
class MapInvitation : public ComponentOf<MapInvitation> {
public:
    // In the editor, where there is none, it is there at once.
    void Construct(MapManager* map);

    void OnEnabled() override;

private:
    const MapManager* _map = nullptr;
    Vector2 _size;
    Tween _growing;
};

}  // namespace Quarro
