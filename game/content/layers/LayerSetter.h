#pragma once

#include "engine/scene/ComponentType.h"
#include "game/content/layers/LayerSetterGroupSettings.h"

namespace Quarro {

// Gives the parts of an object their place between all others, by the layers that they lie in.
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
    // Moves all of it. Maps do so by the cell that it stands in: `LayerUtils::MapCellToSortingOrder`.
    void SetDepthOffset(int depth) {
        for (MapLayerSetterGroupSettings& group : LayerGroups) group.SetDepthOffset(depth);
    }
    // Looks whether parts have moved up or down.
    void UpdateGroups() {
        for (MapLayerSetterGroupSettings& group : LayerGroups) {
            if (group.NoteHeights()) group.ResetLayer();
        }
    }

protected:
    void ConfigureInternal() override {
        for (MapLayerSetterGroupSettings& group : LayerGroups) group.NoteHeights();
    }
};

}  // namespace Quarro
