#pragma once

#include "game/content/items/MapPlaceableItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

NAMED_ENUM(MapObjectEnum, Decoration, Obstacle, Level, Gate, Ruin, Portal)

// An object on a world map. Templates only need this component if the player can interact with the object;
// otherwise it is added to the copy.
class MapObject : public ComponentOf<MapObject, ConfigurableSceneObjectOf<MapPlaceableItem>> {
public:
    static void Describe(Description<MapObject>& fields);

    // Each kind from `Level` on has its own class.
    virtual MapObjectEnum Kind() const;
    bool IsInteractive() const { return Kind() >= MapObjectEnum::Level; }
    // The cell that stands for the whole object: the first of `Cells`.
    Vector2Int Cell() const { return Cells().Value().front().Position(); }
    // Its scale when it is neither appearing nor disappearing.
    Vector2 FullScale() const {
        return ScaleRoot ? Vector2::One() : Transformations.Value().ScalePoint(Vector2::One());
    }

    // An area where it can be tapped besides its cell, relative to its position. For tall objects, which
    // cover the cells behind them; empty for most.
    Rect TapArea;
    bool IsTouched(Vector2 world) const { return TapArea.Contains(world - Position().Value().XY()); }

protected:
    void ConfigureInternal() override;
    Vector3 GridToWorld(Vector2 gridPosition) const override;

    // For the number that orders levels and the portal.
    static ObjectParameterConstraints IndexConstraints();
};

}  // namespace Quarro
