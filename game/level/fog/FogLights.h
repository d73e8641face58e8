#pragma once

#include "engine/base/Vector4.h"
#include "game/level/fog/LightSpotSource.h"

#include <vector>

namespace Quarro {

// The lights of a level, and those among them that currently clear its fog.
class FogLights {
public:
    // The fog's shader has room for this many.
    static constexpr std::size_t MaxLights = 24;

    FogLights();

    // Keeps the light until the subscription ends. `source` must live at least that long.
    Subscription Register(const LightSpotSource& source);
    // Chooses up to `MaxLights` lights that are in view: first those with `HasPriority`, then the others in
    // the order of registration. Returns false if neither a light nor the view has changed.
    bool Update(const Rect& view);

    const std::vector<const LightSpotSource*>& ActiveLights() const { return _activeLights; }
    // For each active light, its position and, as the last component, its radius.
    const std::vector<Vector4>& Data() const { return _data; }

private:
    std::vector<const LightSpotSource*> _lights;
    std::vector<const LightSpotSource*> _activeLights;
    std::vector<Vector4> _data;
    Rect _view;
    bool _dirty = true;
};

}  // namespace Quarro
