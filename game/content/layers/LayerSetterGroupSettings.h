#pragma once

#include "engine/data/Description.h"
#include "engine/scene/Ref.h"
#include "game/content/layers/GraphicsLayerEnum.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {
class Sortable;
}

namespace Quarro {

struct TargetSettings {
    static void Describe(Description<TargetSettings>& fields);

    // A renderer, or a sorting group.
    Ref<Sortable> Target;
    // Whether the targets after this one are drawn in front of it.
    bool Increment = false;
};

// One layer, and the parts of an object that are drawn in it: the `Targets`.
class LayerSetterGroupSettings {
public:
    static void Describe(Description<LayerSetterGroupSettings>& fields);
    virtual ~LayerSetterGroupSettings() = default;

    // The layer's name. If empty, the sorting orders stay as in the template.
    std::string Layer;
    // Added to the sorting orders, to move the targets within the layer.
    int LayerOffset = 0;
    std::vector<TargetSettings> Targets;

    void ResetLayer();
    void SetDepthOffset(int depth);
    // Sets the sorting orders of all targets. `order` is the layer's own; the offsets are added to it.
    void SetLayer(int order);

    // How far `LayerOffset` can move the targets, either way.
    virtual int ManualOffsetRange() const = 0;

protected:
    // None if there is no such layer.
    virtual std::optional<int> GetSortingOrderByLayer(const std::string& layer) const = 0;
    // The sorting order to use if the layer doesn't exist: that of the first layer covered by the subclass's
    // `Filter`.
    virtual int FallbackOrder() const = 0;
    virtual int ModifySortingOrder(int order, const Sortable&) const { return order; }

private:
    int _depthOffset = 0;
};

class LevelLayerSetterGroupSettings : public LayerSetterGroupSettings {
public:
    static void Describe(Description<LevelLayerSetterGroupSettings>& fields);

    LayerFilterEnum Filter = LayerFilterEnum::Any;

    int ManualOffsetRange() const override { return 9; }

protected:
    std::optional<int> GetSortingOrderByLayer(const std::string& layer) const override;
    int FallbackOrder() const override;
};

class MapLayerSetterGroupSettings : public LayerSetterGroupSettings {
public:
    static void Describe(Description<MapLayerSetterGroupSettings>& fields);

    MapLayerFilterEnum Filter = MapLayerFilterEnum::Any;
    // Whether targets that are higher up are drawn behind lower ones.
    bool ModifyByLocalPos = true;

    int ManualOffsetRange() const override { return 99; }
    // Updates the recorded height of each target. Returns whether any height is new or has changed.
    bool UpdateHeights();

protected:
    std::optional<int> GetSortingOrderByLayer(const std::string& layer) const override;
    int FallbackOrder() const override;
    int ModifySortingOrder(int order, const Sortable& target) const override;

private:
    struct Height {
        std::uint64_t TargetId;
        float Y;
    };
    std::vector<Height> _heights;
};

}  // namespace Quarro
