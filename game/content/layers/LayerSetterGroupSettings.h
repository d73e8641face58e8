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

    // A picture, or a sorting group.
    Ref<Sortable> Target;
    // What follows lies one before it.
    bool Increment = false;
};

// Parts of an object that lie in one layer.
class LayerSetterGroupSettings {
public:
    static void Describe(Description<LayerSetterGroupSettings>& fields);
    virtual ~LayerSetterGroupSettings() = default;

    // None leaves everything as the template has it.
    std::string Layer;
    // Moves them within the layer.
    int LayerOffset = 0;
    std::vector<TargetSettings> Targets;

    void ResetLayer();
    void SetDepthOffset(int depth);
    // Gives each target its order, from this one on.
    void SetLayer(int order);

    virtual int ManualOffsetRange() const = 0;

protected:
    // The order of a layer, or none if there is no such layer; and that of the one that stands in for it.
    virtual std::optional<int> GetSortingOrderByLayer(const std::string& layer) const = 0;
    virtual int DefaultOrder() const = 0;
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
    int DefaultOrder() const override;
};

class MapLayerSetterGroupSettings : public LayerSetterGroupSettings {
public:
    static void Describe(Description<MapLayerSetterGroupSettings>& fields);

    MapLayerFilterEnum Filter = MapLayerFilterEnum::Any;
    // What stands higher in the picture lies behind what stands lower.
    bool ModifyByLocalPos = true;

    int ManualOffsetRange() const override { return 99; }
    // Notes how high each target stands; true if one has moved.
    bool NoteHeights();

protected:
    std::optional<int> GetSortingOrderByLayer(const std::string& layer) const override;
    int DefaultOrder() const override;
    int ModifySortingOrder(int order, const Sortable& target) const override;

private:
    struct Height {
        std::uint64_t Target;
        float Y;
    };
    std::vector<Height> _heights;
};

}  // namespace Quarro
