#pragma once

#include "engine/scene/ComponentType.h"
#include "game/content/layers/LayerSetterGroupSettings.h"

namespace Quarro {

// Sets the sorting orders of an object's sprites. `LayerGroups` says which sprites are in which layer.
template <class Self, class GroupSettings>
class LayerSetterBase : public ComponentOf<Self> {
public:
    static void Describe(Description<Self>& fields) { fields.Add("LayerGroups", &Self::LayerGroups); }

    std::vector<GroupSettings> LayerGroups;

    void ResetLayer() {
        for (GroupSettings& group : LayerGroups) group.ResetLayer();
    }

    void OnCreated() override {
        ConfigureInternal();
        ResetLayer();
    }
    void OnFieldsChanged() override { ResetLayer(); }

protected:
    virtual void ConfigureInternal() {}
};

class LevelLayerSetter : public LayerSetterBase<LevelLayerSetter, LevelLayerSetterGroupSettings> {};

class MapLayerSetter : public LayerSetterBase<MapLayerSetter, MapLayerSetterGroupSettings> {
public:
    // Sets the depth that is added to all sorting orders of this component.
    // `LayerUtils::MapCellToSortingOrder` returns the depth for a cell.
    void SetDepthOffset(int depth) {
        for (MapLayerSetterGroupSettings& group : LayerGroups) group.SetDepthOffset(depth);
    }
    // Updates the sorting orders after sprites have moved up or down within the object.
    void UpdateGroups() {
        for (MapLayerSetterGroupSettings& group : LayerGroups) {
            if (group.UpdateHeights()) group.ResetLayer();
        }
    }

protected:
    void ConfigureInternal() override {
        for (MapLayerSetterGroupSettings& group : LayerGroups) group.UpdateHeights();
    }
};

}  // namespace Quarro
