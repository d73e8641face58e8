#include "game/level/fog/FogLights.h"

#include <algorithm>
#include <utility>

namespace Quarro {

FogLights::FogLights() {
    _lights.reserve(2 * MaxLights);
    _active.reserve(MaxLights);
    _data.reserve(MaxLights);
}

Subscription FogLights::Register(const LightSpotSource& source) {
    _lights.insert(source.AlwaysCounts ? _lights.begin() : _lights.end(), &source);
    _dirty = true;
    std::vector<Subscription> parts;
    parts.push_back(source.Updated().Subscribe([this] { _dirty = true; }));
    parts.push_back(Subscription::Of([this, light = &source] {
        std::erase(_lights, light);
        _dirty = true;
    }));
    return Subscription::Of(std::move(parts));
}

bool FogLights::Update(const Rect& seen) {
    if (!std::exchange(_dirty, false) && seen == _seen) return false;
    _seen = seen;
    _active.clear();
    _data.clear();
    for (const LightSpotSource* light : _lights) {
        if (_active.size() == MaxLights) break;
        if (light->Radius() <= 0 || !light->Rect().Overlaps(seen)) continue;
        _active.push_back(light);
        _data.push_back({light->Position().X, light->Position().Y, 0, light->Radius()});
    }
    return true;
}

}  // namespace Quarro
