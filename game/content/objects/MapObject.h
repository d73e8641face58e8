#pragma once

#include "game/content/items/MapPlaceableItem.h"
#include "game/content/objects/ConfigurableSceneObject.h"

namespace Quarro {

NAMED_ENUM(MapObjectEnum, Decoration, Obstacle, Level, Gate, Ruin, Portal)

// An object on a world map. The templates of levels, gates, ruins and portals contain a subclass of this
// component. All other objects get this one when they are created.
class MapObject : public ComponentOf<MapObject, ConfigurableSceneObjectOf<MapPlaceableItem>> {
public:
    static void Describe(Description<MapObject>& fields);

    // Each kind from `Level` on has its own subclass.
    virtual MapObjectEnum Kind() const;
    bool IsInteractive() const { return Kind() >= MapObjectEnum::Level; }
    // The cell that stands for the whole object: the first of `Cells`.
    Vector2Int Cell() const { return Cells().Value().front().Position(); }
    // The object's scale when it isn't being animated. This is 1 if there is a `ScaleRoot`, since that child
    // is scaled instead.
    Vector2 FullScale() const {
        return ScaleRoot ? Vector2::One() : Transformations.Value().ScaleAndFlip(Vector2::One());
    }

    // Taps in this area go to the object instead of the cells behind it. In world units, relative to the
    // object's position. Empty for objects that don't need one.
    Rect TapArea;
    bool IsInTapArea(Vector2 worldPoint) const {
        return TapArea.Contains(worldPoint - Position().Value().XY());
    }

protected:
    void ConfigureInternal() override;
    Vector3 GridToWorld(Vector2 gridPosition) const override;

    // Returns the constraints of the parameter "Index": the number of a level or, for the portal, of the
    // level that it follows.
    static ObjectParameterConstraints IndexConstraints();
};

}  // namespace Quarro
