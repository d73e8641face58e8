#pragma once

#include "engine/base/Vector2.h"
#include "engine/flow/Property.h"
#include "game/Namespaces.h"

#include <vector>

namespace Quarro {

// Shifts the view of a map: normally to show more land and, while a window covers part of the screen, to keep
// the camera's target visible. If there are several overrides, the latest applies.
class WorldCameraOffsetModel {
    Property<Vector2> _offset;

public:
    // From the camera's target to the middle of the view.
    const ReadOnlyProperty<Vector2> Offset = _offset.AsReadOnly();

    // The override lasts until the subscription ends.
    Subscription OverrideOffset(Vector2 offset);
    // The resting offset applies while there are no overrides.
    void SetRestingOffset(Vector2 offset);

private:
    struct Override {
        Vector2 Offset;
        int Token;
    };

    void UpdateOffset() { _offset.Set(_offsets.empty() ? _restingOffset : _offsets.back().Offset); }

    Vector2 _restingOffset;
    std::vector<Override> _offsets;
    int _lastToken = 0;
};

}  // namespace Quarro
