/*
 * Keeps the lights in order of preference and picks those that the shader gets. Changes to lights
 * only set `_dirty`, so many changes between two calls of `Update` cost one selection.
 */
#include "game/level/fog/FogLights.h"

#include <algorithm>
#include <utility>

namespace Quarro {

FogLights::FogLights() {
    _lights.reserve(2 * MaxLights);
    _activeLights.reserve(MaxLights);
    _data.reserve(MaxLights);
}

Subscription FogLights::Register(const LightSpotSource& source) {
    // A later priority light goes ahead of earlier ones.
    _lights.insert(source.HasPriority ? _lights.begin() : _lights.end(), &source);
    _dirty = true;
    std::vector<Subscription> subscriptions;
    subscriptions.push_back(source.Updated().Subscribe([this] { _dirty = true; }));
    subscriptions.push_back(Subscription::OnEnd([this, light = &source] {
        std::erase(_lights, light);
        _dirty = true;
    }));
    return Subscription::Combine(std::move(subscriptions));
}

bool FogLights::Update(const Rect& view) {
    // The exchange comes first, so the flag is cleared even when the view has changed too.
    if (!std::exchange(_dirty, false) && view == _view) return false;
    _view = view;
    _activeLights.clear();
    _data.clear();
    for (const LightSpotSource* light : _lights) {
        if (_activeLights.size() == MaxLights) break;
        if (light->Radius() <= 0 || !light->Rect().Overlaps(view)) continue;
        _activeLights.push_back(light);
        // Added in step with `_activeLights`, so equal indices mean the same light.
        _data.push_back({light->Position().X, light->Position().Y, 0, light->Radius()});
    }
    return true;
}

}  // namespace Quarro
