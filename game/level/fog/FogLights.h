#pragma once

#include "engine/base/Vector4.h"
#include "game/level/fog/LightSpotSource.h"

#include <vector>

namespace Quarro {

// The lights of a level, and those of them that open its fog.
class FogLights {
public:
    // The fog's shader has room for so many.
    static constexpr std::size_t Most = 24;

    FogLights();

    // It counts until the subscription ends.
    Subscription Register(const LightSpotSource& source);
    // Chooses anew those that are in the picture: first what always counts, then the oldest. False if no
    // light has changed, and the picture neither.
    bool Update(const Rect& seen);

    const std::vector<const LightSpotSource*>& Active() const { return _active; }
    // Of each its place and, last, its radius.
    const std::vector<Vector4>& Data() const { return _data; }

private:
    std::vector<const LightSpotSource*> _lights;
    std::vector<const LightSpotSource*> _active;
    std::vector<Vector4> _data;
    Rect _seen;
    bool _dirty = true;
};

}  // namespace Quarro
