#pragma once

#include "engine/animation/Tween.h"
#include "engine/scene/ComponentType.h"
#include "game/Namespaces.h"

namespace Quarro {

class MapManager;

// Invites the player to tap the object that it is part of. So it only appears once the map accepts taps. Then
// it stays.
class MapInvitation : public ComponentOf<MapInvitation> {
public:
    // `map` is null in the editor, where the invitation is visible at once.
    void Construct(MapManager* map);

    void OnEnabled() override;

private:
    const MapManager* _map = nullptr;
    Vector2 _size;
    Tween _growing;
};

}  // namespace Quarro
