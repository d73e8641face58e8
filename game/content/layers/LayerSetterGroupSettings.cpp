/*
 * Computes the sorting orders of an object's sprites from a layer name and offsets. `ResetLayer`
 * has the subclass turn the name into a number, then `SetLayer` writes an order to each target,
 * after `ModifySortingOrder` has adjusted it. On maps, that step uses heights which
 * `UpdateHeights` must have recorded before.
 */
#include "game/content/layers/LayerSetterGroupSettings.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/graphics/Sortable.h"
#include "engine/scene/RefField.h"
#include "game/content/layers/LayerUtils.h"

#include <algorithm>
#include <cmath>

namespace Quarro {

void TargetSettings::Describe(Description<TargetSettings>& fields) {
    fields.Add("Target", &TargetSettings::Target).Add("Increment", &TargetSettings::Increment);
}

void LayerSetterGroupSettings::Describe(Description<LayerSetterGroupSettings>& fields) {
    fields.Add("Layer", &LayerSetterGroupSettings::Layer)
        .Add("LayerOffset", &LayerSetterGroupSettings::LayerOffset)
        .Add("Targets", &LayerSetterGroupSettings::Targets);
}

void LayerSetterGroupSettings::ResetLayer() {
    if (Layer.empty()) return;
    std::optional<int> order = GetSortingOrderByLayer(Layer);
    if (!order) Log::Error("There is no layer " + Layer);
    // `FallbackOrder` is evaluated even when the layer was found, so the filter must match at
    // least one layer in any case.
    SetLayer(order.value_or(FallbackOrder()));
}

// With an empty layer name, the depth is stored but the sprites don't change.
void LayerSetterGroupSettings::SetDepthOffset(int depth) {
    _depthOffset = depth;
    ResetLayer();
}

void LayerSetterGroupSettings::SetLayer(int order) {
    const int offset = _depthOffset + std::clamp(LayerOffset, -ManualOffsetRange(), ManualOffsetRange());
    // In a level layer of 50 with a `LayerOffset` of 3 and no depth, three targets of which only
    // the first has `Increment` get 53, 54 and 54. A missing target is skipped before the
    // increment, so it doesn't raise the order.
    for (const TargetSettings& settings : Targets) {
        Sortable* target = settings.Target.Get();
        if (!target) continue;
        target->SortingOrder = ModifySortingOrder(order, *target) + offset;
        if (settings.Increment) ++order;
    }
}

void LevelLayerSetterGroupSettings::Describe(Description<LevelLayerSetterGroupSettings>& fields) {
    fields.Include<LayerSetterGroupSettings>().Add("Filter", &LevelLayerSetterGroupSettings::Filter);
}

std::optional<int> LevelLayerSetterGroupSettings::GetSortingOrderByLayer(const std::string& layer) const {
    auto found = ParseEnum<GraphicsLayerEnum>(layer);
    return found ? std::optional(static_cast<int>(*found)) : std::nullopt;
}

int LevelLayerSetterGroupSettings::FallbackOrder() const {
    return static_cast<int>(LayerUtils::GetFiltered(Filter).front());
}

void MapLayerSetterGroupSettings::Describe(Description<MapLayerSetterGroupSettings>& fields) {
    fields.Include<LayerSetterGroupSettings>()
        .Add("Filter", &MapLayerSetterGroupSettings::Filter)
        .Add("ModifyByLocalPos", &MapLayerSetterGroupSettings::ModifyByLocalPos);
}

// Names are looked up in the map's own enum: `DecorLayer2` is 300 here, but 50 in a level.
std::optional<int> MapLayerSetterGroupSettings::GetSortingOrderByLayer(const std::string& layer) const {
    auto found = ParseEnum<MapGraphicsLayerEnum>(layer);
    return found ? std::optional(static_cast<int>(*found)) : std::nullopt;
}

int MapLayerSetterGroupSettings::FallbackOrder() const {
    return static_cast<int>(LayerUtils::GetMapFiltered(Filter).front());
}

// In layer 200, a target recorded at height 0.25 gets 200 - 25 = 175, while one at 0 keeps 200. A
// target without a recorded height also keeps the layer's order.
int MapLayerSetterGroupSettings::ModifySortingOrder(int order, const Sortable& target) const {
    if (!ModifyByLocalPos) return order;
    auto height = std::ranges::find(_heights, target.Id(), &Height::TargetId);
    return height == _heights.end() ? order : order - static_cast<int>(std::lrint(height->Y * 100));
}

// Goes on after the first change, so that all heights are up to date. It doesn't touch the sorting
// orders: they follow at the next `ResetLayer`.
bool MapLayerSetterGroupSettings::UpdateHeights() {
    bool hasChanged = false;
    for (const TargetSettings& settings : Targets) {
        const Sortable* target = settings.Target.Get();
        if (!target) continue;
        const float y = target->Object().LocalPosition().Y;
        auto height = std::ranges::find(_heights, target->Id(), &Height::TargetId);
        if (height == _heights.end()) {
            _heights.push_back({target->Id(), y});
        } else if (height->Y == y) {
            continue;
        } else {
            height->Y = y;
        }
        hasChanged = true;
    }
    return hasChanged;
}

}  // namespace Quarro
